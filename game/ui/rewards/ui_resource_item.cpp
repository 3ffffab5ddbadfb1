#include "game/ui/rewards/ui_resource_item.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/inventory/equipment_inventory.h"
#include "game/ui/rewards/reward_look.h"

namespace ZD {

static const engine::Registered<UIResourceItem> registered;

void UIResourceItem::Fields(engine::FieldList& f) {
  f("background", background)("iconLogo", iconLogo)("iconThumb", iconThumb)("txtDesc", txtDesc)("txtTop", txtTop);
}

void UIResourceItem::Init(const BasePackage& shown) {
  reward = shown.Copy();
  const RewardLook look = Utils::LookOf(shown);
  const auto rarity = static_cast<ERarity>(look.background);
  const bool isGolden = rarity > ERarity::Transcended_0;
  background->Show(isGolden ? "kit/cell_frame_gold" : "kit/cell_frame");
  background->color = isGolden ? engine::Color() : GameManager::Instance->GetRarity(rarity);
  iconLogo->picture = look.icon;
  iconThumb->picture = look.thumb;
  iconThumb->object.SetActive(static_cast<bool>(look.thumb));
  txtDesc->SetText(look.label);
  txtTop->SetText(look.badge);
}

void UIResourceItem::InitEquipment(const EquipmentResource& equipment) {
  EquipmentPacakge shown;
  shown.baseEquipment = equipment.BaseId;
  shown.startLevel = equipment.Level;
  shown.startRarity = equipment.Rarity;
  shown.type = equipment.Type();
  Init(shown);
}

}  // namespace ZD
