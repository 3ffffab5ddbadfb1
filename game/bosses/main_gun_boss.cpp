/*
 * Fires a group in bursts with fresh aiming between them, and drives the body at its target. The
 * gun turns in a routine of its own beside the attack, and one handle keeps it, whether it follows
 * the target or returns to the body's direction.
 */
#include "game/bosses/main_gun_boss.h"

#include "engine/time/clock.h"
#include "game/bosses/haste.h"
#include "game/core/utils/turning.h"

namespace ZD {

constexpr int BURSTS = 3;

void MainGunBoss::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f("MainGun", MainGun)("goreSpeed", goreSpeed);
}

engine::Attempt MainGunBoss::FireBursts(int group) {
  return engine::Attempt([&](bool& firedAll) { return Burst(group, firedAll); });
}

engine::Routine MainGunBoss::Burst(int group, bool& firedAll) {
  BossAttacker& guns = Attackers.at(group);
  guns.Active(true);
  for (int burst = 0; burst < BURSTS; ++burst) {
    // Leaving here keeps firedAll unset, which is how the attempt learns that it failed.
    if (!co_await Volleys(group)) co_return;
    guns.Active(false);
    // Aims for just as long as the rest that follows.
    KeepAiming(6, guns.Rest);
    co_await Rest(group);
  }
  firedAll = true;
}

engine::Routine MainGunBoss::GorePlayer() {
  MainGunReturnDirection();
  const double end = engine::GameTime() + GoreTime();
  // Lives in the routine, so the usual speed returns however the chase ends.
  const Haste haste(*Mover, goreSpeed);
  while (LivingTarget() && (Target->transform.Position() - transform.Position()).Length() > 1 &&
         engine::GameTime() < end) {
    Mover->Go(Target->transform.Position());
    co_await engine::NextFrame();
  }
}

void MainGunBoss::KeepAiming(float speed, float seconds) {
  rotateGunCoroutine = Run(Helper::FollowPlayerTime(Target, MainGun, speed * RotateSpeed, seconds));
}

void MainGunBoss::MainGunReturnDirection() {
  rotateGunCoroutine.Stop();
  rotateGunCoroutine = Run(Helper::FollowParent(object, MainGun, 3 * RotateSpeed));
}

}  // namespace ZD
