/*
 * Binds the vehicles' definitions to field names and answers lookups in them. A lookup walks the
 * list from the front and returns a pointer into it, so that pointer holds only as long as the
 * list isn't changed. Texts aren't stored: their keys are built from the enum's name and
 * translated at each call.
 */
#include "game/data/tables/vehicles.h"

#include <algorithm>

#include "engine/anim/skeleton_data.h"
#include "engine/core/enum_names.h"
#include "engine/language/language.h"
#include "engine/render/picture.h"

namespace ZD {

Table<DatabaseTank> Tables::Tanks("Tanks");

void UnlockVehicleCondition::Fields(engine::FieldList& f) {
  f("fragments", fragments)("currency", currency)("purchaseMoney", purchaseMoney)("zoneCondition", zoneCondition);
}

namespace Data {

void BaseTank::Fields(engine::FieldList& f) {
  f("Id", Id)("VehicleId", VehicleId)("Hp", Hp)("Atk", Atk)("hpPerlevel", hpPerlevel)("atkPerlevel", atkPerlevel);
  f("MoveSpeed", MoveSpeed)("iconSprite", iconSprite)("maxLevel", maxLevel)("unlockConditions", unlockConditions);
  f("attributes", attributes)("dataAsset", dataAsset)("dataAsset34", dataAsset34);
}

std::vector<BaseAttribute> BaseTank::GetAttribute(int level) const {
  // Both values grow in a straight line from level 1: an Atk of 10 with 2 per level gives 10 + 2 *
  // 4 = 18 at level 5. The level is taken as given, without a clamp to maxLevel.
  return {{GetAtk(level), EAttribute::Damage}, {GetHp(level), EAttribute::Hp}};
}
// Renaming a value of the enum changes this key too, so the language's texts have to follow.
std::string BaseTank::NameCode() const { return "vehicle_name_" + std::string(engine::NameOf(VehicleId)); }
std::string BaseTank::DescCode() const { return "vehicle_desc_" + std::string(engine::NameOf(VehicleId)); }
std::string BaseTank::Name() const { return std::string(engine::Translate(NameCode())); }
std::string BaseTank::Desc() const { return std::string(engine::Translate(DescCode())); }

}  // namespace Data

void DatabaseTank::Fields(engine::FieldList& f) { f("tanks", tanks); }

const Data::BaseTank* DatabaseTank::GetBaseTank(std::string_view id) const {
  auto found = std::ranges::find(tanks, id, &Data::BaseTank::Id);
  return found == tanks.end() ? nullptr : &*found;
}
const Data::BaseTank* DatabaseTank::GetBaseTank(EVehicleId id) const {
  auto found = std::ranges::find(tanks, id, &Data::BaseTank::VehicleId);
  return found == tanks.end() ? nullptr : &*found;
}

}  // namespace ZD
