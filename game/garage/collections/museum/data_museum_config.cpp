/*
 * Reads the museum's table and turns its rows into texts, looks and slices by zone. Init numbers
 * the rows, and everything else that needs a kind, from translation keys to zones, goes by that
 * number, so it has to run before the relics are used.
 */
#include "game/garage/collections/museum/data_museum_config.h"

#include "engine/language/language.h"
#include "engine/render/picture.h"
#include "game/data/tables/vehicle_skins.h"
#include "game/ui/rewards/reward_look.h"

namespace ZD {

Table<DataMuseumConfig> Tables::dataMuseum("dataMuseum");

void DataItemMuseumElement::Fields(engine::FieldList& f) {
  f.Required("Icon", Icon)("DropRate", DropRate)("statsSub", statsSub);
}
void DataMuseumConfig::Fields(engine::FieldList& f) { f("dataItemMuseum", dataItemMuseum); }

std::string DataItemMuseumElement::Name() const { return engine::Translate("name_Museum_" + std::to_string(Type)); }
std::string DataItemMuseumElement::Desc() const {
  return " " + engine::Translate("desc_Museum_" + std::to_string(Type));
}

std::string DataItemMuseumElement::StatsBuff() const {
  std::string lines = SkinBonusText(statsSub);
  // Drops the last character, so the text doesn't end in an empty line. The check is needed
  // because pop_back on an empty string is undefined.
  if (!lines.empty()) lines.pop_back();
  return lines;
}

RewardLook DataItemMuseumElement::Look() const {
  return {.icon = Icon, .background = 3, .label = Utils::QuantityLabel(1), .name = Name(), .description = Desc()};
}

void DataMuseumConfig::Init() {
  // Saves count by this number, so putting a row in the middle of the table would shift the owned
  // relics after it.
  for (size_t kind = 0; kind < dataItemMuseum.size(); ++kind) dataItemMuseum[kind].Type = kind;
}

std::span<const DataItemMuseumElement> DataMuseumConfig::GetListDataWithZone(int zone) const {
  // Zone 2 gives the relics 3, 4 and 5. The check matters because subspan doesn't test its range.
  // CountZone rounds down, so an unfinished zone at the end isn't handed out.
  if (zone < 1 || zone > CountZone()) return {};
  return std::span(dataItemMuseum).subspan((zone - 1) * RELICS_OF_ZONE, RELICS_OF_ZONE);
}

}  // namespace ZD
