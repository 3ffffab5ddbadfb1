// Decor that breaks, and hit boxes that pass on what they take.
#pragma once

#include "game/units/game_unit.h"

namespace ZD {

struct ObstacleStats;

// Whole again each time it is switched on.
class UnitDecore : public GameUnit {
 public:
  engine::Asset<ObstacleStats> stats;  // none: 100 hit points
  UnitHpChangedEvent OnHpChanged;
  engine::Event<> OnDie;
  bool DestroyWhenDie = true;  // else it is only switched off

  using GameUnit::TakeDamage;
  void Init() override;
  void TakeDamage(float value, bool needCalculateReduceDamage = true) override;
  void Die() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { Init(); }
  void OnDisabled() override;

 protected:
  bool died = false;
};

// Its owner takes the damage: all of it, a part, or the same for each hit.
class QuorrEnemyCustomTakeDamage : public GameUnit {
 public:
  engine::Ref<GameUnit> owner;
  bool LockHPDamage = false, reduceDamage = false;
  float HPLock = 1, reducePercent = 0.5f;

  using GameUnit::TakeDamage;
  void TakeDamage(float value, bool needCalculateReduceDamage = true) override;
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
