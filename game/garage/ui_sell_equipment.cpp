/*
 * Works out what a piece of equipment sells for, shows it and carries out the sale. Open finds the
 * popup and passes on the item with a callback; Show fixes the totals, and Sell pays out those
 * same totals. Closing without selling drops the item and the callback and changes nothing.
 */
#include "game/garage/ui_sell_equipment.h"

#include <utility>

#include "game/core/sound/sound_manager.h"
#include "game/data/items/sell_prices.h"
#include "game/data/rewards/package.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/level_tables.h"
#include "game/profile/player.h"
#include "game/ui/rewards/ui_resource_item.h"
#include "game/ui/rewards/ui_show_reward.h"
#include "game/ui/ui_manager.h"

namespace ZD {

static const engine::Registered<UISellEquipment> registered;

void UISellEquipment::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("iconEquipment", iconEquipment)("iconMaterial", iconMaterial)("iconCurrency", iconCurrency);
  f("Sell", &UISellEquipment::Sell);
}

void UISellEquipment::Open(const std::shared_ptr<EquipmentResource>& equipment,
                           std::function<void()> actionSellSuccess) {
  // Without the popup, nothing opens and the callback is never run.
  if (auto* popup = UIManager::Current()->GetUI<UISellEquipment>("Garage/SellEquipment"))
    popup->Show(equipment, std::move(actionSellSuccess));
}

void UISellEquipment::Show(const std::shared_ptr<EquipmentResource>& equipment, std::function<void()> onSold) {
  cachedEquipment = equipment;
  actionSellSuccess = std::move(onSold);
  total_scroll = Helper::GetScrollSellEquipment(equipment->Rarity);
  total_coin = Helper::GetCoinSellEquipment(equipment->Rarity);
  // Starts at 2 because level 1 cost nothing to reach. An item at level 3 adds rows 2 and 3 to the
  // price for its rarity; one at level 1 brings that price alone.
  for (int level = 2; level <= equipment->Level; ++level)
    if (const CostUpgradeEquipment* cost = Tables::costUpgradeEquipment->GetCostUpgrade(level)) {
      total_scroll += cost->scroll;
      total_coin += cost->gold;
    }
  iconEquipment->InitEquipment(*equipment);
  iconMaterial->Init(ScrollPackage(static_cast<EScroll>(equipment->Type()), total_scroll));
  iconCurrency->Init(CurrencyPackage(EMoney::Coin, total_coin));
  Show();
}

void UISellEquipment::Sell() {
  // Empties the cached item first, so a second tap before the popup closes returns below and can't
  // pay twice. The local pointer keeps the item alive after it leaves the inventory.
  const auto sold = std::exchange(cachedEquipment, nullptr);
  if (!sold) return;
  Player& player = *Player::Instance;
  SoundManager::PlaySoundFx(SoundData::sound_Dismantle);
  player.RemoveEquipment(sold->Id);
  player.AddCoin(total_coin, PlacementLog::Sell_Equipment);
  player.AddScroll(static_cast<EScroll>(sold->Type()), total_scroll, PlacementLog::Sell_Equipment);
  player.UpdateTotalPlayerStat();
  // Runs once the item is gone and paid for, and before the reward popup opens.
  if (actionSellSuccess) actionSellSuccess();
  if (auto* popup = UIManager::Current()->GetUI<UIShowReward>("UI/ShowReward")) {
    popup->Append(*iconMaterial->Reward());
    popup->Append(*iconCurrency->Reward());
    popup->ShowRewards(0.4f, false);
  }
  Hide();
}

void UISellEquipment::OnDisabled() {
  UIBase::OnDisabled();
  cachedEquipment = nullptr;
  actionSellSuccess = nullptr;
}

}  // namespace ZD
