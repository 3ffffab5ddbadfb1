// A shield with hit points of its own. It stays around its owner and takes the hits until it breaks.
#pragma once

#include "game/units/game_unit.h"

namespace ZD {

class BaseEffect;

class ShieldHpTank : public GameUnit {
 public:
  void InitOnwer(GameUnit& unit, float hp);
  void SetHp(float hp);  // full and current
  void Die() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  engine::Ref<GameUnit> owner;
  engine::Ref<engine::SortingGroup> ownerSortGroup, sorting;
  engine::Ref<BaseEffect> effectDie;
};

}  // namespace ZD
