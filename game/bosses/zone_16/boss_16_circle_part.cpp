/*
 * Turns a ring of guns and fires them in rounds, with three flags to keep the routines apart:
 * shoting halts the turning, while attacking and playAnim hold the countdown to the next round.
 * IEAttack is the main loop and starts IEShot for each round. Changes of health come in through
 * OnHpChangedHandler, which sets the share lost, and with it the turning speed and the interval,
 * and starts the changes of phase.
 */
#include "game/bosses/zone_16/boss_16_circle_part.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/no_weapon_enemy_bullet.h"
#include "game/units/boss/boss_part.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<Boss16CirclePart> registered;

using engine::Routine;
using engine::Seconds;

static constexpr float PHASE_CHANGE = 2;  // seconds without a new round

void Boss16CirclePart::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  winding.Fields(f);
  f.Required("parentPart", parentPart).Required("bulletPrefabs", bulletPrefabs)("Weapons", Weapons);
  f("muzzleFX", muzzleFX)("gunSfx", gunSfx)("bulletSpeed", bulletSpeed)("maxDistance", maxDistance);
  f("stayWhenAttack", stayWhenAttack);
  f("startInterval", startInterval)("maxInterval", maxInterval)("openAnimDelay", openAnimDelay);
  f("gunDelay", gunDelay)("warningTime", warningTime)("bulletTime", bulletTime);
  f("phase1HpConfig", phase1HpConfig)("phase2HpConfig", phase2HpConfig)("anim", anim)("animIntTrigger", animIntTrigger);
  f("OnHpChangedHandler", &Boss16CirclePart::OnHpChangedHandler);
}

void Boss16CirclePart::Play() {
  // A second call while the loop runs does nothing; two loops would turn the ring twice in a
  // frame.
  if (turning.IsDone()) turning = Run(IEAttack());
}

void Boss16CirclePart::Stop() {
  StopRoutines();
  // The routines are cut off before they can clear their own flags. Left set, these would hold up
  // the countdown or the turning after the next Play.
  playAnim = attacking = shoting = false;
}

void Boss16CirclePart::Kill() {
  Stop();
  BaseSkillAction::Kill();
}

Routine Boss16CirclePart::IEAttack() {
  co_await Seconds(openAnimDelay);
  for (float t = 0; parentPart->IsAlive();) {
    if (!shoting) {
      transform.Turn(winding.Sign() * winding.Speed() * engine::DeltaTime());
      if (!attacking && !playAnim) t += engine::DeltaTime();
    }
    // The interval shrinks with the health lost: from 2 seconds towards 0.5, it is 1.25 when half
    // is gone.
    if (t > Interval()) {
      Run(IEShot());
      // Waiting here also keeps the ring from turning, since the turn is made in this same loop.
      if (stayWhenAttack) co_await engine::Until([this] { return AttackDone(); });
      t = 0;
    }
    co_await engine::NextFrame();
  }
}

Routine Boss16CirclePart::IEShot() {
  attacking = true;
  for (const auto& gun : Weapons) {
    // The flash is a child of its gun and so is carried along as the ring turns.
    if (muzzleFX) Utils::Spawn(*muzzleFX, gun->transform.Position(), 0, gun.Get()).transform.SetLocalAngle(0);
    if (gunDelay > 0) co_await Seconds(gunDelay);
  }
  co_await Seconds(warningTime);
  shoting = true;
  co_await Seconds(bulletTime);
  shoting = false;
  engine::PlayOnce(gunSfx);
  for (const auto& gun : Weapons) {
    // Place and angle are read at the moment of each shot, because the ring may already be turning
    // again and move the later guns on.
    ShotBullet(gun->transform.Position(), gun->transform.Angle());
    if (gunDelay > 0) co_await Seconds(gunDelay);
  }
  attacking = false;
}

void Boss16CirclePart::ShotBullet(const engine::Vec3& position, float angle) {
  // The bullet's own angle lies 90 degrees behind its flight: one fired at 90 is spawned at 0.
  NoWeaponEnemyBullet& bullet = Utils::Spawn(*bulletPrefabs, position, angle - 90);
  bullet.Setup(Owner.Get(), maxDistance, position, Damage, bulletSpeed);
  engine::MoveTo(bullet.transform, position + engine::Direction(angle) * maxDistance,
                 FlightTime(maxDistance, bulletSpeed))
      .Ease(engine::EEase::Linear)
      .OnComplete({&bullet, [&bullet] { bullet.OnFar(); }});
}

// A call starts one change of phase at most, even if the health falls below both shares at once.
// With 40 of 100 left, the share lost is 0.6.
void Boss16CirclePart::OnHpChangedHandler(float currentHp, float Hp) {
  if (!object.IsActiveInScene()) return;
  winding.lost = (Hp - currentHp) / Hp;
  if (currentPhase == 1 && currentHp < phase1HpConfig * Hp)
    Run(IEChangePhase(2));
  else if (currentPhase == 2 && currentHp < phase2HpConfig * Hp)
    Run(IEChangePhase(3));
}

Routine Boss16CirclePart::IEChangePhase(int phase) {
  // A ring that stands while it fires finishes its round first, so the change does not cut into
  // it.
  if (stayWhenAttack)
    co_await engine::Until([this] { return AttackDone(); });
  else
    co_await engine::NextFrame();
  // Holds back new rounds for PHASE_CHANGE seconds while the ring goes on turning.
  playAnim = true;
  currentPhase = phase;
  if (anim) anim->Set(animIntTrigger, static_cast<float>(phase));
  co_await Seconds(PHASE_CHANGE);
  playAnim = false;
}

}  // namespace ZD
