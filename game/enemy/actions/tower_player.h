// Lets a tower answer each bullet of the player that hits it with a volley as strong and as fast.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace ZD {

class BaseSkillAction;
class Enemy;
class GameUnit;
class NWaySimple;

class TowerPlayer : public engine::Component {
 public:
  engine::Ref<Enemy> Owner;
  engine::Ref<BaseSkillAction> Skill;  // fires the volley...
  engine::Ref<NWaySimple> NWay;        // ...by this
  engine::Ref<engine::Object> GunContainer;
  engine::Ref<engine::Object> GunMid;  // the muzzle in it: turned as the bullet was, and as far aside
  float DameMultiplier = 1, BulletSpeedMultiplier = 1;
  float OffsetAngle = 90;
  bool ShotInOnePoint = false;  // the muzzle stays in the middle

  // How far a point lies to the right of a line.
  static float DistanceToLine2(engine::Vec2 root, engine::Vec2 direction, engine::Vec2 point);

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnEnter(engine::Collider& other) override;

 private:
  void OnHurt(float damage, GameUnit& tower);
  void AimBackAlong(const engine::Transform& bullet);

  std::vector<engine::LifeRef<engine::Object>> answered;  // bullets that still fly
};

}  // namespace ZD
