#include "game/garage/equipment/equipment_sheet.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <span>

#include "engine/core/enum_names.h"
#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/data/tables/equipment.h"
#include "game/garage/equipment/label_substats.h"
#include "game/profile/inventory/equipment_resource.h"
#include "game/services/analytics/analytics.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/widgets/children.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

static const engine::Registered<EquipmentSheet> registered;

void EquipmentSheet::Fields(engine::FieldList& f) {
  f("original", original)("parentAttribulte", parentAttribulte)("iconEquipment", iconEquipment)("suffix", suffix);
  f("labelEquipmentName", labelEquipmentName)("labelEquipmentDesc", labelEquipmentDesc);
  f("labelEquipmentRarity", labelEquipmentRarity);
}

std::string RarityMarkup(ERarity rarity, std::string_view suffix) {
  const engine::Color& color = GameManager::Instance->GetRarity(rarity);
  auto part = [](float value) { return static_cast<unsigned>(std::lround(std::clamp(value, 0.0f, 1.0f) * 255)); };
  char tag[16];
  std::snprintf(tag, sizeof tag, "<color=#%02X%02X%02X>", part(color.r), part(color.g), part(color.b));
  return tag + engine::Translate("rarity_" + std::string(engine::NameOf(rarity))) + std::string(suffix) + "</color>";
}

void EquipmentSheet::Show(const EquipmentResource& item) {
  if (item.Name().empty() || item.Desc().empty()) engine::LogError("key false " + item.BaseId);
  labelEquipmentName->SetText(item.Name());
  labelEquipmentName->style.color = GameManager::Instance->GetRarity(item.Rarity);
  labelEquipmentDesc->SetText(item.Desc());
  labelEquipmentRarity->SetMarkup(RarityMarkup(item.Rarity));
  SetAttributeEquipment(item);
  ShowLevel(item);
}

void EquipmentSheet::ShowLevel(const EquipmentResource& item) {
  iconEquipment->InitEquipment(item);
  lstAttribute.at(0)->SetDesc(item.GetBase()->DescAttributeEquipment(item.Level, item.Rarity, true, item.Type()));
}

void EquipmentSheet::SetAttributeEquipment(const EquipmentResource& item) {
  DestroyChildren(*parentAttribulte);
  lstAttribute.clear();
  AddLine("", false);
  const std::vector<std::string> substats = item.GetBase()->DescSubstatsAttribute();
  const std::span<const std::string> records = item.GetBase()->subStats;
  const int rarity = static_cast<int>(item.Rarity);
  for (int r = 0; r <= rarity + !item.IsMaxRarity(); ++r) {
    if (r >= std::ssize(substats)) {
      Analytics::LogNonFatals(engine::Format("Error: {0} | index : {1}", item.BaseId, r + 1));
    } else if (substats[r] != "None" &&
               (r >= rarity || !SubstatsHelper::IsReplaced(records[r], records.subspan(r + 1, rarity - r)))) {
      const char* color = r > rarity ? "<color=#8E8E8E>" : "<color=#FFFFFF>";
      AddLine(RarityMarkup(static_cast<ERarity>(r), suffix) + color + substats[r] + "</color>", r > rarity);
    }
  }
}

void EquipmentSheet::AddLine(std::string_view markup, bool isLock) {
  auto& line = object.world.Copy(*original, parentAttribulte.Get()).Need<LabelSubstats>();
  line.SetDesc(markup);
  line.SetLock(isLock);
  lstAttribute.emplace_back(line);
}

}  // namespace ZD
