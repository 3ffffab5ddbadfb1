/*
 * Walks a person to a point with a tween and tells the caller on arrival, or watches each frame
 * until a target is close. Both report through callbacks, which is how the crate and the landing
 * pad string their steps together.
 */
#include "game/battle/rescue/human.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"
#include "engine/time/tween.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<Human> registered;

void Human::Fields(engine::FieldList& f) {
  BaseEffect::Fields(f);
  f("moveSpeed", moveSpeed)("animator", animator);
}

void Human::Move(Vec2 target, std::function<void()> arrived) {
  const Vec2 way = target - Vec2(transform.Position());
  // So short a way gives no useful direction, and the person keeps facing as before.
  if (way.Length() > 0.01f) transform.SetUp(way);
  PlayAnimationRun();
  // An earlier walk would pull towards its own target alongside the new one.
  engine::KillTweens(object);
  MoveTo(transform, target, engine::AtSpeed(moveSpeed))
      .Ease(engine::EEase::Linear)
      .OnComplete({this, [this, arrived = std::move(arrived)] {
                     transform.SetAngle(0);
                     PlayAnimationIdle();
                     if (arrived) arrived();
                   }});
}

void Human::PlayAnimationIdle() { animator->Play("Human_Idle"); }
void Human::PlayAnimationRun() { animator->Play("Human_RunFront"); }

// Any tween on the object counts, not just the walk.
bool Human::IsMoving() const { return engine::HasTweens(object); }

void Human::NearesTarget(const engine::Object& target, float distance, std::function<void()> near) {
  watching = engine::EachFrame(
      {this, [this, target = engine::Ref(&target), distance, near = std::move(near)] {
         if (!target || (Vec2(target->transform.Position()) - Vec2(transform.Position())).Length() > distance) return;
         // Stopped first, because the callback may switch this person off or set a new watch.
         watching.Stop();
         near();
       }});
}

void Human::OnDisabled() {
  // The object can be spawned again from the pool, and an old watch must not fire for its next
  // user.
  watching.Stop();
  BaseEffect::OnDisabled();
}

}  // namespace ZD
