// Planes that keep the vehicle at one spot beside them: ever faster while it is away, slowing down once it is back.
#include <algorithm>
#include <string>

#include "engine/anim/animator.h"
#include "engine/time/clock.h"
#include "game/enemy/ai/movers/flying_mover.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

using engine::Vec2;

class StaticPlaneChasingMover : public FlyingMover {
 public:
  engine::Ref<engine::Animator> anim;
  std::string animFloatName;  // gets its sideways step
  bool usingShadowAnim = false;
  bool staticDebug = false;        // it stays where it is
  float moveSpeedMultiple = 0.1f;  // its least speed, and what it gains a second
  float slowTime = 1;
  Vec2 midscreenPoint;        // where it wants the target, from itself
  Vec2 bottomLeft, topRight;  // where it lets the target be
  float middleDetectRange = 0;

  void Fields(engine::FieldList& f) override {
    FlyingMover::Fields(f);
    f("anim", anim)("animFloatName", animFloatName)("usingShadowAnim", usingShadowAnim)("staticDebug", staticDebug);
    f("moveSpeedMultiple", moveSpeedMultiple)("slowTime", slowTime)("midscreenPoint", midscreenPoint);
    f("bottomLeft", bottomLeft)("topRight", topRight)("middleDetectRange", middleDetectRange);
  }
  void OnEnabled() override {
    FlyingMover::OnEnabled();
    actived = false;
    lastX = transform.Position().x;
  }
  void Go(const engine::Vec3& /*position*/) override {
    actived = true;
    currentSpeed = moveSpeedMultiple;
  }
  void OnStep() override {
    if (!actived || staticDebug || !owner || !owner->Target || owner->IsPausing) return;
    ShowDrift();
    const Vec2 target = owner->Target->transform.Position() - transform.Position();
    owner->IsMoving ? Chase(target - midscreenPoint, engine::DeltaTime()) : Hold(target, engine::DeltaTime());
  }

 protected:
  float currentSpeed = 0;

 private:
  static constexpr float FARTHEST = 100;

  void ShowDrift() {
    const float drift = transform.Position().x - lastX;
    lastX = transform.Position().x;
    if (anim) anim->Set(animFloatName, drift);
    if (auto* shade = usingShadowAnim && shadow ? shadow->Get<engine::Animator>() : nullptr) shade->Set("Speed", drift);
  }
  void Hold(Vec2 target, float seconds) {
    if (currentSpeed > moveSpeedMultiple) {
      currentSpeed -= (savedSpeed - moveSpeedMultiple) * seconds / std::max(slowTime, seconds);
      transform.Move(savedDir * (currentSpeed * seconds));
    } else {
      currentSpeed = moveSpeedMultiple;
    }
    const bool isOut =
        target.x < bottomLeft.x || target.x > topRight.x || target.y < bottomLeft.y || target.y > topRight.y;
    owner->IsMoving = isOut && target.Length() <= FARTHEST;
  }
  void Chase(Vec2 way, float seconds) {
    savedSpeed = currentSpeed += seconds * moveSpeedMultiple;
    savedDir = way.Normalized();
    const Vec2 step = savedDir * (currentSpeed * seconds);
    transform.Move(step);
    if ((way - step).Length() > middleDetectRange) return;
    owner->IsMoving = false;
    engine::KillTweens(object);
  }

  bool actived = false;
  float savedSpeed = 0, lastX = 0;
  Vec2 savedDir;
};
const engine::Registered<StaticPlaneChasingMover> registered;

// The same with a top speed, and only while the vehicle is near the place where it appeared.
class MovingChaseStaticQuorr : public StaticPlaneChasingMover {
 public:
  float maxSpeed = 0.5f, MaxDistanceChasingPlayer = 20;

  void Fields(engine::FieldList& f) override {
    StaticPlaneChasingMover::Fields(f);
    f("maxSpeed", maxSpeed)("MaxDistanceChasingPlayer", MaxDistanceChasingPlayer);
  }
  void OnStep() override {
    if (!owner || !owner->Target) return;
    if (Vec2(owner->Target->transform.Position() - originalPos).Length() > MaxDistanceChasingPlayer) return;
    currentSpeed = std::min(currentSpeed, maxSpeed);
    StaticPlaneChasingMover::OnStep();
  }
};
const engine::Registered<MovingChaseStaticQuorr> registeredLeashed;

}  // namespace
}  // namespace ZD
