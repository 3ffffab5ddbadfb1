// Each further shot at the same target is stronger than the last.
#include <algorithm>

#include "game/vehicle/passives/base_tank_action.h"
#include "game/vehicle/passives/installers.h"

namespace ZD {
namespace {

// Keeps its own tally beside the vehicle's bonus, so that the limit applies to what this passive
// has added. A shot at the same target raises both by one step, and the reset event clears both.
class DamageOverrideSameTarget_Conditional_AttackEnemy : public BaseTankAction {
  using Self = DamageOverrideSameTarget_Conditional_AttackEnemy;

 public:
  void Setup(const Record& r) {
    percentDamageInterval = SubstatsHelper::Share(r, "PerDamageIncrease");
    maxDamagePercent = SubstatsHelper::Share(r, "MaxPercentDamage");
  }
  void OnInit() override {
    BaseTankAction::OnInit();
    tank->StartShootUnitSameTarget.Add(this, &Self::Tank_StartShootUnitSameTarget);
    tank->ResetEventShootUnitSameTarget.Add(this, &Self::Tank_ResetEventShootUnitSameTarget);
  }

 private:
  void Tank_StartShootUnitSameTarget() {
    if (tmpDamagePercent >= maxDamagePercent) return;
    // The last step is cut to what is left: with steps of 10 and a limit of 25 the shots add 10,
    // 10 and 5, and after that the check above ends it.
    const float step = std::min(percentDamageInterval, maxDamagePercent - tmpDamagePercent);
    tmpDamagePercent += step;
    tank->percentDamageOveridePerShot += step;
  }
  // Both go back to zero together; if the tally stayed, the next target would start partway to the
  // limit.
  void Tank_ResetEventShootUnitSameTarget() { tmpDamagePercent = tank->percentDamageOveridePerShot = 0; }

  float percentDamageInterval = 0, maxDamagePercent = 0, tmpDamagePercent = 0;
};

const SubstatEffect substat({"DAMAGE_OVERRIDE_SAME_TARGET_PERSHOT"},
                            NewPassive<DamageOverrideSameTarget_Conditional_AttackEnemy>);

}  // namespace
}  // namespace ZD
