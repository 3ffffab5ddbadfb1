#include "game/garage/equipment/ui_fuse_success.h"

#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "game/core/utils/amount_text.h"
#include "game/data/tables/equipment.h"
#include "game/garage/equipment/equipment_sheet.h"
#include "game/profile/inventory/equipment_resource.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() { Open<UIFuseSuccess>(*EquipmentResource::GetEquipment("Stapler", ERarity::Epic, 12), nullptr); }
static const RegisteredWindow<UIFuseSuccess> registered{"Garage/Fuse/Success", {.sample = Sample}};

void UIFuseSuccess::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("itemFuse", itemFuse)("equipmentRarity", equipmentRarity)("labelSubstats", labelSubstats);
  f("previoussLevelRarity", previoussLevelRarity)("currentLevelRarity", currentLevelRarity);
  f("labelProperty", labelProperty)("previousProperty", previousProperty)("currentProperty", currentProperty);
}

void UIFuseSuccess::Show(const EquipmentResource& equipment, std::function<void()> actionClose) {
  const Data::BaseEquipment& base = *equipment.GetBase();
  const ERarity now = equipment.Rarity, before = static_cast<ERarity>(static_cast<int>(now) - 1);
  itemFuse->InitEquipment(equipment);
  equipmentRarity->SetMarkup(RarityMarkup(now));
  previoussLevelRarity->SetText(std::to_string(base.MaxLevel(before)));
  currentLevelRarity->SetText(std::to_string(base.MaxLevel(now)));
  labelProperty->SetText(equipment.Prefix_MainStats());
  previousProperty->SetText(AmountText(base.GetStatsValue(equipment.Level, before), "#,0.##"));
  currentProperty->SetText(AmountText(equipment.GetStats(), "#,0.##"));
  const std::string substat = base.SingleSubstatsAttribute(now);
  labelSubstats->SetMarkup(substat.empty() ? "" : RarityMarkup(now) + ": " + substat);
  if (actionClose) OnStartAnimationClose.Add(this, std::move(actionClose));
  UIBase::Show();
}

}  // namespace ZD
