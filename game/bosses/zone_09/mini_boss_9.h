// A rig that charges with its drill and spins its flames in turn. When its body breaks, drill and burner go on apart.
#pragma once

#include "game/bosses/offspring.h"
#include "game/bosses/zone_09/drill_rig.h"

namespace ZD {

// The drill half.
class MiniBoss9A : public Offspring<DrillRig> {
 public:
  MiniBoss9A();
  void SetDrillDamage(float damage) { drilling.damage = damage; }
  std::vector<int> PossibleAttacks() const override { return {0}; }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack(int level) override;
  engine::Routine Dying() override;
};

// The burner half.
class MiniBoss9B : public Offspring<DrillRig> {
 public:
  MiniBoss9B();
  void SetFlameDamage(float damage) { flaming.damage = damage; }
  std::vector<int> PossibleAttacks() const override { return {0}; }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack(int level) override;
  engine::Routine Dying() override;
};

class MiniBoss9 : public DrillRig {
 public:
  enum EAttack { DRILL, FLAMES };

  engine::Ref<MiniBoss9A> miniBoss9A;
  engine::Ref<MiniBoss9B> miniBoss9B;
  engine::Ref<engine::Object> MiscContainer, Attack2_Container;  // hidden when the split begins, and when it ends
  engine::Ref<engine::Object> FxToPhase2Prefab;
  float TimeFromAttack2ToAttack1 = 2;

  MiniBoss9();
  std::vector<int> PossibleAttacks() const override { return {DRILL, FLAMES}; }
  void Init() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack(int level) override;
  engine::Routine Dying() override { return GoToPhase2(); }
  engine::Routine GoToPhase2();
  void Grow(Boss& half, const engine::Vec3& place) const;
};

}  // namespace ZD
