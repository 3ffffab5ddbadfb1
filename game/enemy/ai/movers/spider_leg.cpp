/*
 * Drags a bone after parentJoint: once that has shifted by more than 0.01, the bone turns by the
 * angle the joint swept as seen from it, within limits, and is set back at its fixed distance from
 * the joint.
 */
#include "game/enemy/ai/movers/spider_leg.h"

#include <algorithm>

namespace ZD {

static const engine::Registered<SpiderLeg> registered;

void SpiderLeg::Fields(engine::FieldList& f) {
  f.Required("parentJoint", parentJoint).Required("childrenJoint", childrenJoint);
  f("minAngle", minAngle)("maxAngle", maxAngle)("connectFoot", connectFoot);
}

void SpiderLeg::OnStarted() {
  place = transform.Position();
  parentLastPoint = parentJoint->transform.Position();
  jointDistance = (place - childrenJoint->transform.Position()).Length();
}

void SpiderLeg::OnFrame() {
  const engine::Vec2 joint = parentJoint->transform.Position();
  if ((joint - parentLastPoint).Length() <= 0.01f) return;
  if (!connectFoot) {
    const engine::Vec2 before = parentLastPoint - place, now = joint - place;
    angle = engine::Degrees(std::atan2(before.Cross(now), before.Dot(now)));
    parentLastPoint = joint;
  }
  // The limits count from +x but the transform's angle belongs to its top, hence the 90 less: a
  // maxAngle of 120 becomes 30.
  const float most = engine::Angle360(maxAngle - 90), least = engine::Angle360(minAngle - 90);
  transform.SetAngle(std::max(std::min(engine::Angle360(transform.Angle() + angle), most), least));
  place = joint + transform.Up() * jointDistance;
  transform.SetPosition(place);
}

}  // namespace ZD
