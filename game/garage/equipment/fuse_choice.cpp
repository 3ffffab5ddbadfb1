#include "game/garage/equipment/fuse_choice.h"

#include <algorithm>

#include "game/data/config/game_config_manager.h"
#include "game/garage/messages.h"
#include "game/profile/merge/data_quick_merge.h"
#include "game/profile/player.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/trade.h"

namespace ZD {

static ERarity Above(ERarity rarity) { return static_cast<ERarity>(static_cast<int>(rarity) + 1); }

void FuseChoice::Select(const Item& item) {
  if (!item || item->IsMaxRarity()) return;
  if (item == chosen[0])
    chosen = {};
  else if (Has(item))
    *std::ranges::find(chosen, item) = nullptr;
  else if (!IsLocked(item))
    *std::ranges::find(chosen, nullptr) = item;
}

bool FuseChoice::Has(const Item& item) const { return std::ranges::find(chosen, item) != chosen.end(); }

bool FuseChoice::IsLocked(const Item& item) const { return chosen[0] && !Has(item) && (IsComplete() || !Fits(*item)); }

bool FuseChoice::TakesAnyKind() const { return Above(chosen[0]->Rarity) >= GameConfigManager::MAX_RARITY_FUSE; }

bool FuseChoice::Fits(const EquipmentResource& item) const {
  return item.Rarity == chosen[0]->Rarity && (TakesAnyKind() || item.BaseId == chosen[0]->BaseId);
}

FuseChoice::Item FuseChoice::WornMaterial() const {
  const auto worn =
      std::find_if(chosen.begin() + 1, chosen.end(), [](const Item& item) { return item && item->IsWearing; });
  return worn == chosen.end() ? nullptr : *worn;
}

std::optional<PackageList> FuseChoice::Fuse() const {
  if (!IsComplete()) return {};
  Player& player = *Player::Instance;
  const Item& top = chosen[0];
  const Item worn = WornMaterial();
  MergeResult spent;
  spent.Add({chosen[1], chosen[2]}, {});

  Trade trade(PlacementLog::Fuse);
  trade.Require(player.equipmentInventory.GetEquipment(top->Id) == top)
      .Take(chosen[1])
      .Take(chosen[2])
      .Give(spent.Refund());
  trade.Then([&] {
    top->IsNewEquipment = true;
    top->UpgradeRariry(Above(top->Rarity));
    if (worn && !top->IsWearing && top->CanEquip()) top->Equip();
    player.UpdateTotalPlayerStat();
    DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::MERGE_EQUIPMENT, 1);
  });
  if (!trade.Make()) return {};
  Messages::EVENT_FUSE_EQUIPMENT.Send();
  return trade.Given();
}

}  // namespace ZD
