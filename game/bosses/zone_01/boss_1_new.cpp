/*
 * Performs four attacks, two with the main gun and two with mounts that open and close by
 * animation. Perform first turns the main gun, to the target for its own attacks and back in line
 * with the body for the others, and only then fires. Circles and rockets open, wait for the
 * animation, fire and close. The salvo shoots and aims by turns.
 */
#include "game/bosses/zone_01/boss_1_new.h"

#include "engine/anim/animator.h"
#include "engine/time/tween.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/turning.h"

namespace ZD {

static const engine::Registered<Boss_1_new> registered;

constexpr int ROUNDS = 3;

void Boss_1_new::Fields(engine::FieldList& f) {
  MainGunBoss::Fields(f);
  f("Anim", Anim)("CircleGunLeftAnim", CircleGunLeftAnim)("CircleGunRightAnim", CircleGunRightAnim);
  f("RocketAnim", RocketAnim)("soundAttackRocket", soundAttackRocket);
  f("attack_2_1_Transform", attack_2_1_Transform)("attack_2_2_Transform", attack_2_2_Transform);
}

// The main gun first turns to the target, as near as 3 s bring it, or out of the way of the others.
engine::Routine Boss_1_new::Perform(int attack) {
  if (attack == BURSTS || attack == SALVO) {
    co_await Helper::FollowPlayer(Target, MainGun, 4 * RotateSpeed);
    if (attack == BURSTS)
      co_await FireBursts(BURSTS);
    else
      co_await FireSalvo();
  } else {
    co_await Helper::FollowParent(object, MainGun, 4 * RotateSpeed);
    co_await (attack == CIRCLES ? FireCircles() : FireRockets());
  }
}

engine::Routine Boss_1_new::FireCircles() {
  BossAttacker& guns = Attackers.at(CIRCLES);
  for (const auto& anim : {CircleGunLeftAnim, CircleGunRightAnim}) anim->Trigger("Open");
  // The mounts get 0.4 s to open before their guns are switched on.
  co_await engine::Seconds(0.4f);
  guns.Active(true);
  for (int round = 0; round < ROUNDS; ++round) {
    if (!co_await Volleys(CIRCLES)) co_return;
    guns.Active(false);
    // The mounts turn during the rest that follows, for just as long, so each round starts 15
    // degrees further on; three rounds add up to 45.
    for (const auto& mount : {attack_2_1_Transform, attack_2_2_Transform})
      engine::TurnBy(mount->transform, 15, guns.Rest);
    co_await Rest(CIRCLES);
  }
  co_await Rest(CIRCLES);
  for (const auto& anim : {CircleGunLeftAnim, CircleGunRightAnim}) anim->Trigger("Close");
}

engine::Routine Boss_1_new::FireRockets() {
  if (soundAttackRocket) SoundManager::PlaySoundFx(soundAttackRocket);
  RocketAnim->Trigger("Open");
  co_await engine::Seconds(0.4f);
  Attackers.at(ROCKETS).Active(true);
  if (!co_await Volleys(ROCKETS)) co_return;
  co_await Rest(ROCKETS);
  RocketAnim->Trigger("Close");
  Attackers.at(ROCKETS).Active(false);
}

engine::Routine Boss_1_new::FireSalvo() {
  BossAttacker& cannon = Attackers.at(SALVO);
  cannon.Active(true);
  // Looked at before each shot. If the cannon falls, the loop ends and it is still switched off
  // below.
  for (int i = 0; i < cannon.Loops && cannon.CanAttack(); ++i) {
    Anim->Trigger("Attack");
    cannon.Attack();
    co_await engine::Seconds(0.3f * cannon.Rate);
    // Not waited for: it runs beside the wait below, which lasts as long. With a Rate of 2 the gun
    // holds still for 0.6 s after a shot, then aims for 1.4 s.
    KeepAiming(3, 0.7f * cannon.Rate);
    co_await engine::Seconds(0.7f * cannon.Rate);
  }
  cannon.Active(false);
}

void Boss_1_new::MainGunReturnDirection() {
  MainGunBoss::MainGunReturnDirection();
  // FireRockets leaves without closing when its volleys are broken off, so the launcher is shut
  // here as well.
  RocketAnim->Trigger("Close");
}

}  // namespace ZD
