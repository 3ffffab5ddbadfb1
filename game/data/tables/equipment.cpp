/*
 * Binds equipment definitions to their named fields and turns them into the numbers and texts that
 * players see. A stat comes from the curve asset that the definition points to, chosen by rarity
 * and level, while names and descriptions are translated under keys built from the id. The entries
 * of subStats are found by position, with the rarity's number as the index. The tables for each
 * kind are defined at the end.
 */
#include "game/data/tables/equipment.h"

#include "engine/anim/skeleton_data.h"
#include "engine/language/language.h"
#include "engine/render/picture.h"
#include "engine/time/format.h"
#include "game/core/utils/amount_text.h"
#include "game/data/items/substat_texts.h"

namespace ZD::Data {

void BaseEquipment::Fields(engine::FieldList& f) {
  f("id", id)("spriteRefrence", spriteRefrence)("stats", stats)("subStats", subStats);
}
void BaseWeapon::Fields(engine::FieldList& f) {
  // The base's fields have to be bound explicitly, because this method hides the one it inherits;
  // without the call a weapon would have no id, stats or substats.
  BaseEquipment::Fields(f);
  f("BulletSpeed", BulletSpeed)("AttackSpeed", AttackSpeed)("AttackRange", AttackRange)("dataWeapon", dataWeapon);
  f("dataAsset", dataAsset)("dataAsset34", dataAsset34);
}
void BaseDrone::Fields(engine::FieldList& f) {
  BaseEquipment::Fields(f);
  f("BulletSpeed", BulletSpeed)("AttackSpeed", AttackSpeed)("AttackRange", AttackRange)("prefDrone", prefDrone);
  f("dataDrones", dataDrones)("dataAsset", dataAsset)("dataAsset34", dataAsset34);
}

// A definition without a curve has the value 0 and the maximum level 0, so it never shows an
// upgrade.
float BaseEquipment::GetStatsValue(int level, ERarity rarity) const {
  return stats ? stats->GetValue(level, rarity) : 0;
}
int BaseEquipment::MaxLevel(ERarity rarity) const { return stats ? stats->GetMaxLevel(rarity) : 0; }

namespace {

// One drone's texts stand under a name with a single blank.
std::string TextKey(const char* prefix, const std::string& id) {
  // Only the key for the text changes. The id itself keeps its two blanks, and a lookup in the
  // table still needs them.
  return prefix + (id == "Light  Gun Drone ship" ? "Light Gun Drone ship" : id);
}

}  // namespace

std::string BaseEquipment::Name() const { return std::string(engine::Translate(TextKey("name_", id))); }
std::string BaseEquipment::Desc() const { return std::string(engine::Translate(TextKey("desc_", id))); }

// The title follows the main stat of the definition; the type matters only for drone chips.
std::string BaseEquipment::DescAttributeEquipment(int level, ERarity rarity, bool canShowUpgrade,
                                                  EEquipment type) const {
  const BaseAttribute main = GetAttribute(level, rarity);
  std::string text(engine::Translate(main.type == EAttribute::Hp ? "title_hp" : "title_damage"));
  // The translated stat goes into the drone title as its argument, so the order of words is left
  // to the translation.
  if (type == EEquipment::DroneChip) text = engine::Translate("title_drone", text);
  text += ": " + AmountText(main.value, "#,0.##");
  // Since the level is below the maximum, level + 1 still lies on the curve. Past its end the
  // value would be 0 and the difference negative. With 120 at level 3 and 128 at level 4, this
  // adds "(+8)".
  if (canShowUpgrade && MaxLevel(rarity) > level)
    text += engine::Format(" <color=#00ff00ff>(+{0:0.##})</color>", GetStatsValue(level + 1, rarity) - main.value);
  return text;
}

std::vector<std::string> BaseEquipment::GetDataSubStats(ERarity rarity) const {
  std::vector<std::string> unlocked;
  // The rarity's number is the last index wanted, so rarity 2 needs three entries. A shorter list
  // gives nothing at all, not the part that it has.
  const size_t count = static_cast<size_t>(rarity) + 1;
  if (count > subStats.size()) return unlocked;
  for (size_t i = 0; i < count; ++i)
    if (!subStats[i].empty() && !subStats[i].starts_with("None")) unlocked.push_back(subStats[i]);
  return unlocked;
}

std::string BaseEquipment::SingleSubstatsAttribute(ERarity rarity) const {
  const size_t place = static_cast<size_t>(rarity);
  // The empty answer for a missing entry is what DescSubstatsAttribute turns into "None".
  if (place >= subStats.size() || subStats[place].empty() || subStats[place] == "None") return {};
  return SubstatsHelper::GetLocalizationSubstats(subStats[place]);
}
std::vector<std::string> BaseEquipment::DescSubstatsAttribute() const {
  std::vector<std::string> texts;
  // One text is added for each entry, even an empty one, so that the position in the result
  // remains the rarity.
  for (size_t rarity = 0; rarity < subStats.size(); ++rarity) {
    texts.push_back(SingleSubstatsAttribute(static_cast<ERarity>(rarity)));
    if (texts.back().empty()) texts.back() = "None";
  }
  return texts;
}

}  // namespace ZD::Data

namespace ZD {

Table<DatabaseWeapon> Tables::Weapon("Weapon");
Table<Database<Data::BaseArmor>> Tables::Armor("Armor");
Table<Database<Data::BaseModuleChip>> Tables::ModuleChip("ModuleChip");
Table<Database<Data::BaseDrone>> Tables::databaseDrones("databaseDrones");
Table<Database<Data::BaseEnegine>> Tables::Enegine("Enegine");
Table<Database<Data::BaseBattery>> Tables::Battery("Battery");
Table<Database<Data::BaseCaptain>> Tables::Captains("Captains");

void DatabaseWeapon::Fields(engine::FieldList& f) {
  // Binds the inherited list first; without it the table would have its default guns but no
  // weapons.
  Database::Fields(f);
  f("dataAssetDefaulGun", dataAssetDefaulGun)("dataAsset34DefaulGun", dataAsset34DefaulGun);
}

}  // namespace ZD
