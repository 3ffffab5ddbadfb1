// Passives that mend the vehicle after a hit, a kill or a wound, with some luck.
#include "game/vehicle/passives/base_tank_action.h"
#include "game/vehicle/passives/installers.h"

namespace ZD {
namespace {

using Record = Helper::SubStats;
using SubstatsHelper::Number;
using SubstatsHelper::Share;

// The trigger decides when and with what luck; this adds only the amount. A field that the record
// lacks stays 0, so either may come alone. With 500 full hit points, 5 percent and 25 points mend
// 50.
template <class Trigger>
class AddHp : public Trigger {
 public:
  void Setup(const Record& r) {
    Trigger::Setup(r);
    if (r.Has("Percent")) share = Share(r, "Percent");
    if (r.Has("Value")) points = Number(r, "Value");
  }

 protected:
  void ExecuteOn(GameUnit* /*unit*/) override { this->tank->AddCurrentHp(this->tank->HP() * share + points); }
  float share = 0, points = 0;  // of its full hit points, and more
};

struct AddHp_Conditional_KillEnemy : AddHp<ConditionalKillEnemy> {};
struct AddHp_Conditional_ReceiveDamage : AddHp<ConditionalReceiveDamage> {};

// Its record calls the share PercentHp, so it goes straight to the trigger's Setup and reads the
// share itself.
struct AddHp_Conditional_AttackEnemy : AddHp<ConditionalAttackUnit> {
  void Setup(const Record& r) {
    ConditionalAttackUnit::Setup(r);
    share = Share(r, "PercentHp");
  }
};

// The amount is in PercentHpAdded here, and the trigger is told to accept the border itself as
// low.
struct AddHp_Conditional_HpLesser_And_ReceiveDamage : AddHp<Conditional_HpLesser_And_ReceiveDamage> {
  void Setup(const Record& r) {
    Conditional_HpLesser_And_ReceiveDamage::Setup(r, ECompare::Lesser_Or_Equal);
    share = Share(r, "PercentHpAdded");
  }
};

// Each substat adds a passive of its own, so two of one type both mend.
const SubstatEffect SUBSTATS[] = {
    {{"ADD_HP_CONDITION_ATTACK_ENEMY"}, NewPassive<AddHp_Conditional_AttackEnemy>},
    {{"ADD_HP_CONDITIONAL_KILL_ENEMY"}, NewPassive<AddHp_Conditional_KillEnemy>},
    {{"ADD_HP_CONDITIONAL_RECEIVE_DAMAGE"}, NewPassive<AddHp_Conditional_ReceiveDamage>},
    {{"ADD_HP_CONDITIONAL_HP_LESSER_AND_RECEIVE_DAMAGE"}, NewPassive<AddHp_Conditional_HpLesser_And_ReceiveDamage>},
};

}  // namespace
}  // namespace ZD
