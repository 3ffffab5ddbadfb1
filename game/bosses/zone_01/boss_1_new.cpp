#include "game/bosses/zone_01/boss_1_new.h"

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "engine/time/tween.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/turning.h"
#include "game/enemy/ai/base_mover.h"

namespace ZD {

static const engine::Registered<Boss_1_new> registered;

constexpr int ROUNDS = 3;

void Boss_1_new::Fields(engine::FieldList& f) {
  TimedBoss::Fields(f);
  f("Anim", Anim)("CircleGunLeftAnim", CircleGunLeftAnim)("CircleGunRightAnim", CircleGunRightAnim);
  f("RocketAnim", RocketAnim)("MainGun", MainGun)("soundAttackRocket", soundAttackRocket)("goreSpeed", goreSpeed);
  f("attack_2_1_Transform", attack_2_1_Transform)("attack_2_2_Transform", attack_2_2_Transform);
}

void Boss_1_new::OnStarted() {
  TimedBoss::OnStarted();
  for (int group : {SALVO, ROCKETS, CIRCLES}) Attackers.at(group).SetCanHit(false);
}

void Boss_1_new::SetPartDied(int count) {
  TimedBoss::SetPartDied(count);
  const int groups = static_cast<int>(Attackers.size());
  if (!CanAttack(BURSTS))
    for (int group : {CIRCLES, ROCKETS}) Attackers.at(group).SetCanHit(true);
  if (count == groups - 1) Attackers.at(SALVO).SetCanHit(true);
  if (count == groups) FallApart();
}

// --- The main gun

void Boss_1_new::AimGun(std::function<void()> then) {
  rotateGunCoroutine = Run(Helper::FollowPlayer(Target.Get(), MainGun, 4 * RotateSpeed, then, then, 3, 1, 0));
}
void Boss_1_new::AlignGun(std::function<void()> then) {
  rotateGunCoroutine = Run(Helper::FollowParent(object, MainGun, 4 * RotateSpeed, std::move(then), 0));
}
void Boss_1_new::KeepAiming(float speed, float seconds) {
  rotateGunCoroutine = Run(Helper::FollowPlayerTime(Target.Get(), MainGun, speed * RotateSpeed, seconds, 0));
}

void Boss_1_new::MainGunReturnDirection() {
  rotateGunCoroutine.Stop();
  rotateGunCoroutine = Run(Helper::FollowParent(object, MainGun, 3 * RotateSpeed, nullptr, 0));
  RocketAnim->Trigger("Close");
}

// --- Attacks

void Boss_1_new::Begin(int attack, Answer done) {
  switch (attack) {
    case BURSTS:
      return AimGun([this, done] { Run(FireBursts(done)); });
    case CIRCLES:
      return AlignGun([this, done] { Run(FireCircles(done)); });
    case ROCKETS:
      return AlignGun([this, done] { Run(FireRockets(done)); });
    case SALVO:
      return AimGun([this, done] { Run(FireSalvo(done)); });
  }
}

engine::Routine Boss_1_new::FireBursts(Answer done) {
  BossAttacker& guns = Attackers.at(BURSTS);
  IsAttacking = true;
  guns.Active(true);
  for (int round = 0; round < ROUNDS; ++round) {
    co_await Volleys(BURSTS);
    if (groupFell) break;
    guns.Active(false);
    KeepAiming(6, guns.Rest);
    co_await engine::Seconds(guns.Rest);
  }
  End(done);
}

engine::Routine Boss_1_new::FireCircles(Answer done) {
  BossAttacker& guns = Attackers.at(CIRCLES);
  for (const auto& anim : {CircleGunLeftAnim, CircleGunRightAnim}) anim->Trigger("Open");
  co_await engine::Seconds(0.4f);
  IsAttacking = true;
  guns.Active(true);
  for (int round = 0; round < ROUNDS; ++round) {
    co_await Volleys(CIRCLES);
    if (groupFell) co_return End(done);
    guns.Active(false);
    for (const auto& mount : {attack_2_1_Transform, attack_2_2_Transform})
      engine::TurnBy(mount->transform, 15, guns.Rest);
    co_await engine::Seconds(guns.Rest);
  }
  co_await engine::Seconds(guns.Rest);
  for (const auto& anim : {CircleGunLeftAnim, CircleGunRightAnim}) anim->Trigger("Close");
  End(done);
}

engine::Routine Boss_1_new::FireRockets(Answer done) {
  BossAttacker& pod = Attackers.at(ROCKETS);
  if (soundAttackRocket) SoundManager::PlaySoundFx(soundAttackRocket);
  RocketAnim->Trigger("Open");
  co_await engine::Seconds(0.4f);
  IsAttacking = true;
  pod.Active(true);
  co_await Volleys(ROCKETS);
  if (groupFell) co_return End(done);
  co_await engine::Seconds(pod.Rest);
  RocketAnim->Trigger("Close");
  pod.Active(false);
  End(done);
}

engine::Routine Boss_1_new::FireSalvo(Answer done) {
  BossAttacker& cannon = Attackers.at(SALVO);
  IsAttacking = true;
  cannon.Active(true);
  for (int i = 0; i < cannon.Loops && cannon.CanAttack(); ++i) {
    Anim->Trigger("Attack");
    cannon.Attack();
    co_await engine::Seconds(0.3f * cannon.Rate);
    KeepAiming(3, 0.7f * cannon.Rate);
    co_await engine::Seconds(0.7f * cannon.Rate);
  }
  cannon.Active(false);
  End(done);
}

engine::Routine Boss_1_new::GorePlayer(Answer done) {
  MainGunReturnDirection();
  const double end = engine::GameTime() + 4;
  const float speed = Mover->MoveSpeed();
  Mover->SetMoveSpeed(goreSpeed);
  while ((Target->transform.Position() - transform.Position()).Length() > 1 && engine::GameTime() < end) {
    Mover->Go(Target->transform.Position());
    co_await engine::NextFrame();
  }
  Mover->SetMoveSpeed(speed);
  if (done) done();
}

}  // namespace ZD
