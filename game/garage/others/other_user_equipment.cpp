/*
 * Shows what another player wears in one slot, and opens a window with the details on a tap.
 * SetEquipment keeps a copy of the slot's piece for that later tap. Both views turn the piece into
 * an ordinary EquipmentResource, so they can share the icon and the sheet that the garage uses for
 * the player's own equipment.
 */
#include "game/garage/others/other_user_equipment.h"

#include "engine/core/enum_names.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "game/data/data_system.h"
#include "game/garage/equipment/equip_icon_effect.h"
#include "game/garage/equipment/equipment_sheet.h"
#include "game/profile/inventory/equipment_resource.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

// Only base id, rarity and level go into the likeness; the piece's own id stays behind, and the
// likeness is not put into the inventory.
static std::shared_ptr<EquipmentResource> LikenessOf(const OtherUserEquipments& piece) {
  return EquipmentResource::GetEquipment(piece.BaseID, piece.Rarity, piece.Level);
}

// A piece of another player's equipment from near.
class UIOtherUserEquipmentInfo : public UIBase {
 public:
  void Show(const OtherUserEquipments& equipment) {
    UIBase::Show();
    const auto item = LikenessOf(equipment);
    object.Need<EquipmentSheet>().Show(*item);
    labelEquipmentLevel->SetKey("profile_level_of", item->Level, item->MaxLevel());
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("labelEquipmentLevel", labelEquipmentLevel);
  }

 private:
  engine::Ref<engine::Label> labelEquipmentLevel;
};

static void Sample() {
  // The first weapon of the tables serves, so the sample needs no fixed id.
  const std::string gun = DataSystem::GetListEquipment(EEquipment::Weapon).at(0);
  Open<UIOtherUserEquipmentInfo>(OtherUserEquipments{"id", gun, 12, ERarity::Epic});
}

static const RegisteredWindow<UIOtherUserEquipmentInfo> registeredWindow{"UI/Player/Equipment", {.sample = Sample}};
static const engine::Registered<UIOtherUserEquipmentItem> registeredItem;

void UIOtherUserEquipmentItem::Fields(engine::FieldList& f) {
  f("slot", slot)("type", type)("iconDefault", iconDefault)("txtDefault", txtDefault)("iconEquipment", iconEquipment);
  f("effectByRarity", effectByRarity)("SelectEquipment", &UIOtherUserEquipmentItem::SelectEquipment);
}

void UIOtherUserEquipmentItem::SetEquipment(const WornEquipment& worn) {
  cachedEquipment = worn.at(slot);
  iconDefault->picture = Utils::GetIconThumbEquipment(type);
  txtDefault->SetKey("garage_slot_" + std::string(engine::NameOf(type)));
  iconDefault->object.SetActive(!cachedEquipment);
  iconEquipment->object.SetActive(cachedEquipment.has_value());
  // Cleared before the return for an empty slot, or the effect of the piece shown before would
  // stay there.
  effectByRarity->ResetData();
  if (!cachedEquipment) return;
  // The icon is switched on above before it is filled. The likeness is a temporary and lives only
  // to the end of this line.
  iconEquipment->InitEquipment(*LikenessOf(*cachedEquipment));
  effectByRarity->SetEffect(cachedEquipment->Rarity);
}

// A tap on an empty slot does nothing.
void UIOtherUserEquipmentItem::SelectEquipment() {
  if (cachedEquipment) Open<UIOtherUserEquipmentInfo>(*cachedEquipment);
}

}  // namespace ZD
