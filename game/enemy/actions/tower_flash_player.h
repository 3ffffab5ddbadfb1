// Answers each of the vehicle's bullets that enters its collider with a volley as strong and as fast.
#pragma once

#include "engine/core/object.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class BaseSkillAction;
class Enemy;
class NWaySimple;

class TowerFlashPlayer : public engine::Component {
 public:
  engine::Ref<Enemy> Owner;
  engine::Ref<BaseSkillAction> Skill;
  engine::Ref<NWaySimple> NWay;
  engine::Ref<engine::Object> GunContainer;  // turns to the target
  engine::Ref<engine::Object> GunMid;        // lies where the bullet came in
  float DameMultiplier = 1, BulletSpeedMultiplier = 1;
  float OffsetAngle = 90;
  engine::Ref<engine::Animator> Ani;  // "Spon"

  // To the right of the line, or below 0 to its left.
  static float DistanceToLine2(engine::Vec2 root, engine::Vec2 direction, engine::Vec2 point) {
    return direction.y * (point.x - root.x) - direction.x * (point.y - root.y);
  }

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 private:
  void Face(const engine::Transform& bullet);
};

}  // namespace ZD
