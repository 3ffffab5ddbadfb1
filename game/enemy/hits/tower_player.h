// Towers that answer each of the vehicle's bullets with a volley as strong and as fast.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace engine {
class Animator;
}

namespace ZD {

class BaseBullet;
class BaseSkillAction;
class Enemy;
class GameUnit;
class NWaySimple;

class AnsweringTower : public engine::Component {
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

 protected:
  void Answer(const BaseBullet& bullet);

 private:
  void AimBackAlong(const engine::Transform& bullet);
};

// Those that hit it.
class TowerPlayer : public AnsweringTower {
 public:
  void OnEnabled() override;
  void OnDisabled() override;
  void OnEnter(engine::Collider& other) override;

 private:
  void OnHurt(float damage, GameUnit& tower);

  std::vector<engine::LifeRef<engine::Object>> answered;  // bullets that still fly
};

// Those that enter its collider, but lightning.
class TowerFlashPlayer : public AnsweringTower {
 public:
  engine::Ref<engine::Animator> Ani;  // "Spon"

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
};

}  // namespace ZD
