#include "game/garage/equipment/ui_sell_equipment.h"

#include "game/core/sound/sound_manager.h"
#include "game/garage/equipment/equipment_sale.h"
#include "game/garage/messages.h"
#include "game/profile/inventory/equipment_inventory.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/window.h"

namespace ZD {

static void Sample() { Open<UISellEquipment>(EquipmentResource::GetEquipment("BarnDoor", ERarity::Rare, 3), nullptr); }
static const RegisteredWindow<UISellEquipment> registered{"UI/UI Sell Equipment", {.sample = Sample}};

void UISellEquipment::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("iconEquipment", iconEquipment)("iconMaterial", iconMaterial)("iconCurrency", iconCurrency);
  f("Sell", &UISellEquipment::Sell);
}

void UISellEquipment::Show(const std::shared_ptr<EquipmentResource>& equipment, std::function<void()> onSold) {
  cachedEquipment = equipment;
  actionSellSuccess = std::move(onSold);
  const PackageList price = EquipmentSale::PriceOf(*equipment);
  iconEquipment->InitEquipment(*equipment);
  iconMaterial->Init(*price.at(0));
  iconCurrency->Init(*price.at(1));
  UIBase::Show();
}

void UISellEquipment::Sell() {
  const PackageList paid = EquipmentSale::Sell(*cachedEquipment);
  Hide();
  if (paid.empty()) return;
  SoundManager::PlaySoundFx(SoundData::sound_Dismantle);
  Messages::Remove_Equipment.Send(*cachedEquipment);
  if (actionSellSuccess) actionSellSuccess();
  Utils::ShowRewardBasePackage(paid, {.isShowAnim = false, .timeOn = 0.4f});
}

}  // namespace ZD
