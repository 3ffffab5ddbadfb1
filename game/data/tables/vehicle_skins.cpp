/*
 * Finds the skins of a vehicle and words the bonuses that they give. Lookups go in two steps,
 * first to the vehicle's set and then to the skin within it, and both return pointers into the
 * loaded table, null if nothing matches.
 */
#include "game/data/tables/vehicle_skins.h"

#include <algorithm>

#include "engine/anim/skeleton_data.h"
#include "engine/language/language.h"
#include "engine/render/picture.h"
#include "game/core/utils/brace_text.h"

namespace ZD {

Table<DataSkinTank> Tables::dataTankSkin("dataTankSkin");

void SkinVehicle::DataInfoSkin::Fields(engine::FieldList& f) {
  f("skin", skin)("avatar", avatar)("conditional", conditional)("lstAttribute", lstAttribute);
}
void SkinVehicle::Fields(engine::FieldList& f) {
  f("eVehicle", eVehicle)("skinDefault", skinDefault)("avatarDefault", avatarDefault)("infoSkins", infoSkins);
  f("dataAsset", dataAsset)("dataAsset34", dataAsset34);
}

// Each attribute is a brace text with a Type and a Value; one that lacks either, or has another
// type than these two, adds nothing. A Value of 10 is shown as +10. Every line ends with a line
// break, the last one too.
std::string SkinBonusText(const std::vector<std::string>& lstAttribute) {
  std::string lines;
  for (const std::string& attribute : lstAttribute) {
    if (attribute == "None") continue;
    const Helper::SubStats stats = Helper::GetSubStats(attribute);
    const std::string *type = stats.Find("Type"), *value = stats.Find("Value");
    if (!type || !value) continue;
    if (*type == "INCREASE_ATK") lines += engine::Translate("txt_add_max_atk", "+" + *value) + "\n";
    if (*type == "INCREASE_MAX_HP") lines += engine::Translate("txt_add_max_hp", "+" + *value) + "\n";
  }
  return lines;
}

void DataSkinTank::Fields(engine::FieldList& f) { f("skinVehicle", skinVehicle); }

const SkinVehicle* DataSkinTank::GetDataSkinVehicle(EVehicleId vehicle) const {
  auto found = std::ranges::find(skinVehicle, vehicle, &SkinVehicle::eVehicle);
  return found == skinVehicle.end() ? nullptr : &*found;
}
const SkinVehicle::DataInfoSkin* DataSkinTank::GetDataSkin(EVehicleId vehicle, ESkinVehicle skin) const {
  const SkinVehicle* set = GetDataSkinVehicle(vehicle);
  if (!set) return nullptr;
  auto found = std::ranges::find(set->infoSkins, skin, &SkinVehicle::DataInfoSkin::skin);
  return found == set->infoSkins.end() ? nullptr : &*found;
}
// A skin without a row of its own, such as the default one, shows the vehicle's default avatar. An
// unknown vehicle gives an empty asset.
engine::Asset<engine::Picture> DataSkinTank::GetSprite(EVehicleId vehicle, ESkinVehicle skin) const {
  if (const SkinVehicle::DataInfoSkin* info = GetDataSkin(vehicle, skin)) return info->avatar;
  const SkinVehicle* set = GetDataSkinVehicle(vehicle);
  return set ? set->avatarDefault : engine::Asset<engine::Picture>();
}

}  // namespace ZD
