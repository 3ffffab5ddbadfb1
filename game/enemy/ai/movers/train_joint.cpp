/*
 * Pulls a link along behind parentJoint: OnFrame checks how far that has come since
 * parentLastPoint, and Moving then turns the link and sets it back at jointDistance.
 */
#include "game/enemy/ai/movers/train_joint.h"

#include "engine/anim/animator.h"
#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<TrainJoint> registered;

void TrainJoint::Fields(engine::FieldList& f) {
  f.Required("parentJoint", parentJoint).Required("childrenJoint", childrenJoint)("roatateSpeed", roatateSpeed);
  f("useAnim", useAnim)("anim", anim)("animBoolTrigger", animBoolTrigger);
}

void TrainJoint::OnStarted() {
  // Out of the hierarchy, it is no longer carried along by a parent, which would add to what
  // Moving does.
  object.SetParent(nullptr);
  jointDistance = (childrenJoint->transform.Position() - transform.Position()).Length();
  parentLastPoint = parentJoint->transform.Position();
}

void TrainJoint::OnFrame() {
  if (!parentJoint) return object.Destroy();  // it has left its template, and so would outlive that
  // Slow creeping isn't lost: parentLastPoint advances only in Moving, so tiny shifts add up until
  // they pass 0.01.
  const bool isPulled = (parentJoint->transform.Position() - parentLastPoint).Length() > 0.01f;
  if (isPulled) Moving();
  if (useAnim) anim->Set(animBoolTrigger, isPulled);
}

void TrainJoint::Moving() {
  const engine::Vec3 front = parentJoint->transform.Position();
  const engine::Vec2 now = front - transform.Position(), before = parentLastPoint - transform.Position();
  // A vector of almost no length has no direction to measure; the link then keeps its angle and is
  // only moved.
  if (now.Length() * before.Length() >= 1e-15f)
    transform.Turn(engine::AngleBetween(engine::AngleOf(before), engine::AngleOf(now)) * roatateSpeed);
  parentLastPoint = front;
  transform.SetPosition(front + engine::Vec3(transform.Up()) * jointDistance);
}

}  // namespace ZD
