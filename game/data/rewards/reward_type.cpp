/*
 * Turns a numbered reward type and a quantity into the package that gives it. GetBasePackage picks
 * the class and its enum value in one switch and leaves equipment to AnyOf, which asks for a
 * random piece. The two Fields methods name the members under which the zones' progress is stored.
 */
#include "game/data/rewards/reward_type.h"

#include "game/data/rewards/reward_kinds.h"

namespace ZD {

void ZoneProgressReward::Fields(engine::FieldList& f) { f("rewardType", rewardType)("quantity", quantity); }

void ZoneProgressRewardSet::Fields(engine::FieldList& f) { f("waveId", waveId)("rewardSet", rewardSet); }

// Equipment has no quantity, so the number that came with the type is dropped: a quantity of 3
// still makes one package.
static std::shared_ptr<BasePackage> AnyOf(EEquipment type) {
  auto reward = std::make_shared<EquipmentPacakge>();
  reward->random = true;
  reward->type = type;
  return reward;
}

std::shared_ptr<BasePackage> GetBasePackage(ERewardType type, int quantity) {
  using enum ERewardType;
  switch (type) {
    case Coin:
      return std::make_shared<CurrencyPackage>(EMoney::Coin, quantity);
    // Experience becomes whole points here, not a CommonPackage or an ExpPackage.
    case Xp:
      return std::make_shared<PointPackage>(EPoint::EXP, quantity);
    case Weapon_Scroll:
      return std::make_shared<ScrollPackage>(EScroll::Weapon, quantity);
    case Amor_Scroll:
      return std::make_shared<ScrollPackage>(EScroll::Armor, quantity);
    case ModuleChip_Scroll:
      return std::make_shared<ScrollPackage>(EScroll::ModuleChip, quantity);
    case DroneShip_Scroll:
      return std::make_shared<ScrollPackage>(EScroll::DroneChip, quantity);
    case Equipment_ModuleChip:
      return AnyOf(EEquipment::ModuleChip);
    case Equipment_DroneChip:
      return AnyOf(EEquipment::DroneChip);
    case Cash:
      return std::make_shared<CurrencyPackage>(EMoney::Cash, quantity);
    case Gas:
      return std::make_shared<EnegyPackage>(quantity);
    case Silver_Key:
      return std::make_shared<KeyPackage>(EKey::SliverKey, quantity);
    case Golden_Key:
      return std::make_shared<KeyPackage>(EKey::GoldenKey, quantity);
    case Daily_Quest_Point:
      return std::make_shared<PointPackage>(EPoint::DAILY_QUEST_POINT, quantity);
    case Equipment_Armor:
      return AnyOf(EEquipment::Armor);
    case Equipment_Weapon:
      return AnyOf(EEquipment::Weapon);
    case Titanium:
      return std::make_shared<TitaniumPackage>(quantity);
  }
  // Reached when the number matches no enumerator, so callers have to check for null. With no
  // default label above, a compiler can warn about an enumerator left out.
  return nullptr;
}

}  // namespace ZD
