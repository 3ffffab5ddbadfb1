// A missile that steers its body at the target: the nearer it is and the longer it flies, the harder it turns.
#include "engine/physics/body.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/turning.h"
#include "game/enemy/ai/movers/enemy_mover.h"
#include "game/enemy/ai/movers/steering.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

using engine::Vec2;

class HomingMissleMover : public EnemyMover {
 public:
  float FollowTime = -1;  // seconds until it keeps to the last point; 0 and less: never
  Vec2 TargetOffset;
  float StopDistance = 0.1f;
  bool ShowShadow = false;
  engine::Ref<engine::Object> shadowPrefab;
  engine::Vec3 shadowOffset{0, -0.2f};
  float RotateAcceleration = 0.1f, StartRotateAcceleration = 0;  // gained with each unit flown, and at first

  void Fields(engine::FieldList& f) override {
    EnemyMover::Fields(f);
    f("FollowTime", FollowTime)("TargetOffset", TargetOffset)("StopDistance", StopDistance);
    f("ShowShadow", ShowShadow)("shadowPrefab", shadowPrefab)("shadowOffset", shadowOffset);
    f("RotateAcceleration", RotateAcceleration)("StartRotateAcceleration", StartRotateAcceleration);
  }
  void OnEnabled() override {
    age = 0;
    steering = {StartRotateAcceleration};
    if (ShowShadow && shadowPrefab) shadow = Utils::Spawn(*shadowPrefab, transform.Position() + shadowOffset);
  }
  void OnDisabled() override {
    flies = isPlaying = false;
    Utils::Despawn(shadow.Get());
    shadow = nullptr;
  }
  void Go(const engine::Vec3& /*position*/) override {
    flies = isPlaying = enableRotation = true;
    if (!owner->LivingTarget()) ToPosition = transform.Position();  // it has nowhere to go
    OnStart.Raise(*Owner);
    SetMoving(true);
  }
  void Stop() override {
    Pause();
    isPlaying = false;
    OnDone.Raise(*Owner);
  }
  void Pause() override {
    flies = false;
    Velocity() = {};
  }
  void Resume() override {
    flies = isPlaying;
    if (flies) Velocity() = transform.Up() * moveSpeed;
  }
  void OnFrame() override {
    age += engine::DeltaTime();
    if (!flies || !owner) return;
    if ((FollowTime <= 0 || age < FollowTime) && owner->LivingTarget())
      ToPosition = owner->Target->transform.Position() + TargetOffset;
    const float distance = Vec2(ToPosition - transform.Position()).Length();
    if (distance <= StopDistance) return Stop();
    if (enableRotation) Steer(distance, engine::DeltaTime() * PACE);
    Velocity() = transform.Up() * moveSpeed;
    if (!shadow) return;
    shadow->transform.SetPosition(transform.Position() + shadowOffset);
    shadow->transform.SetAngle(transform.Angle());
  }

 private:
  static constexpr float PACE = 0.02f * 60;  // of its steering: a physics step in each of 60 frames, at any frame rate

  Vec2& Velocity() { return object.Need<engine::Body>().velocity; }
  void Steer(float distance, float seconds) {
    steering.Grow(RotateAcceleration, moveSpeed, seconds);
    Helper::TurnTowards(transform, ToPosition, steering.Most(moveSpeed, distance, seconds));
  }

  engine::LifeRef<engine::Object> shadow;
  float age = 0;
  Steering steering;
  bool flies = false, isPlaying = false;
};
const engine::Registered<HomingMissleMover> registered;

}  // namespace
}  // namespace ZD
