// Marks places around the target and lets a rocket come down on each, one after another.
#pragma once

#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

class RocketRain : public Weapon {
 public:
  engine::Ref<engine::Object> Icon;  // what is seen of them before they fly
  engine::Ref<engine::Object> AttackWarningPrefab, fxBulletExplosion;
  bool AutoTurnoffWarning = true;
  int NumRockets = 2;                        // the first of them hits the target's place
  engine::Box AttackArea{{-2, -2}, {2, 2}};  // where the others come down
  bool FollowTarget = false;                 // the area lies around the target, else in the world
  float StartOffsetY = 12;                   // how high they begin
  bool StartAtSameY = true;                  // above the launcher, else above each place
  float StepDelay = 0.1f;
  int TargtResolution = 2;  // places lie on a grid with so many steps a unit
  engine::Event<> OnRocketDestroyed;

  using Weapon::Attack;
  void Attack() override;
  void AttackWarning(bool show) override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  void ChoosePlaces();
  engine::Routine Rain(std::vector<engine::Vec2> places);
  void Drop(int index, engine::Vec2 place);
  void Land(int index, const engine::Vec3& place);
  std::vector<engine::Vec2> targetPosList;  // of the last warning
  std::vector<Mark> warningSigns;
};

}  // namespace ZD
