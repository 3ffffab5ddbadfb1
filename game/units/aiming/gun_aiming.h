// Point a soldier's gun straight at his target, mirror it when it points left, and draw it behind him when it points up
// the screen. Directions are degrees counter-clockwise from +x; pictures look up, so it is the up axis that points.
#pragma once

#include <string>

#include "game/units/ground_enemy.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

// What the kinds share.
class GunAiming : public engine::Component {
 public:
  engine::Ref<engine::Object> rootTransform;  // what turns; its own object unless said
  engine::Ref<engine::Object> gunRenderer;    // whose order changes; the root unless said
  int GunSortingOrderFront = 1, GunSortingOrderBack = -1;
  bool useEulerAngle = false;  // until he is alert he carries the gun in one of these directions:
  float neutralAngleFront = 0, neutralAngleBack = 0;

  virtual void Neutral();  // at rest

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 protected:
  void Aim(float direction, bool flips = true);
  void Mirror(bool on);
  void OrderBy(float y);  // of where he looks
  void CarryBy(float y);
  void Rest(float y);
};

// Once he is alert he turns with his gun.
class SoldierGunAimingController : public GunAiming {
 public:
  engine::Ref<GroundEnemy> unit;  // the nearest above unless said
  engine::Ref<engine::Animator> gunAnimator;

  void Neutral() override;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;  // after his walk has turned him, and before he fires

 protected:
  virtual void Follow();  // in each frame in which he has a target and isn't paused
  void CarryOrAim();
  void TurnBodyBack();
  virtual engine::Vec2 WayToTarget() const { return unit->Target->transform.Position() - unit->transform.Position(); }
};

// The same with a blade.
class EnemyKnifeNew : public SoldierGunAimingController {};

// Shows his gun only while he is alert.
class NewSoldierGunAimingController : public SoldierGunAimingController {
 public:
  void Neutral() override;

 protected:
  void Follow() override;
};

// His gun has the states "Front" and "Back", by the side that the target is on.
class AimingNewStatic : public SoldierGunAimingController {
 protected:
  void Follow() override;
};

// Also aims while he warns of his shot, and tells his gun's animator the "Direction" of his walk.
class SoldierShotGunAimingController : public SoldierGunAimingController {
 public:
  engine::Ref<engine::Animator> enemyAnimator;
  std::string preAttactTrigger = "PreAttack", normalTrigger = "Normal";
  engine::Ref<engine::Object> gAlert;  // the warning's mark
  float angleOffset = 0;
  bool isAutoFlip = true, isAutoFlipAimDirection = false;  // mirrored by its aim; by his walk

  void ShowAttackWarning(bool show);
  void SetAnimAttackWarning();
  void SetAnimNormmal();
  void Neutral() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { ShowAttackWarning(false); }

 protected:
  void Follow() override;

 private:
  bool attactWarning = false;
};

// For any enemy, also a car's gun or one at a window: the unit itself doesn't turn.
class HumanGunAimingController : public GunAiming {
 public:
  engine::Ref<Enemy> unit;  // the nearest above unless said
  bool CanFlip = true, UseSortingOrder = true;

  void Neutral() override;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override { motion.StandAt(transform.Position()); }
  void OnLateFrame() override;

 private:
  Motion motion;
};

// For any unit; aims all the time.
class QuorrAimingSoldier : public GunAiming {
 public:
  engine::Ref<GameUnit> unit;  // the nearest above unless said

  void Neutral() override;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;
};

// Turns a gun that has an animator of its own, all the time.
class SoldierShotGunAimingControllerV3 : public engine::Component {
 public:
  engine::Ref<GroundEnemy> unit;
  engine::Ref<engine::Animator> gunAnimator;

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;
};

}  // namespace ZD
