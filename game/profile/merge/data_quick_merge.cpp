/*
 * Works out quick merges and carries them out. A DataQuickMerge only plans, for the pieces of one
 * base id; MergeResult gathers the outcome of such plans through Add, makes the exchange in Grant
 * and presents it in Show. Both build the refund from the sums that Add has collected, so what is
 * shown is what was given.
 */
#include "game/profile/merge/data_quick_merge.h"

#include <algorithm>
#include <array>

#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/inventory/equipment_resource.h"
#include "game/profile/trade.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

namespace {

constexpr int RARITIES = static_cast<int>(GameConfigManager::MAX_RARITY_EQUIPMENT) + 1;

int RarityOf(const std::shared_ptr<EquipmentResource>& item) { return static_cast<int>(item->Rarity); }
// The cast isn't checked, so only equipment packages may be handed to Show.
ERarity StartRarityOf(const std::shared_ptr<BasePackage>& piece) {
  return static_cast<const EquipmentPacakge&>(*piece).startRarity;
}

}  // namespace

DataQuickMerge::DataQuickMerge(const Items& items, ERarity ceiling) {
  std::array<int, RARITIES> has{};
  for (const auto& item : items) ++has.at(RarityOf(item));

  // Works on counts alone: each three carry one up, and the ceiling itself isn't reduced. Six of
  // rarity 0 and one of rarity 1 become 0 and 1 + 2 = 3, then 0, 0 and 1.
  std::array<int, RARITIES> wanted = has;
  for (int r = 0; r < std::min(static_cast<int>(ceiling), RARITIES - 1); ++r) {
    wanted[r + 1] += wanted[r] / 3;
    wanted[r] %= 3;
  }
  // Pieces that are there already fill what is wanted, and only the lack is made: 3 and 1 become 0
  // and 2, so one is new. An empty list doesn't get to items.front(), since nothing is wanted
  // then.
  for (int r = RARITIES - 1; r >= 0; --r)
    for (int i = has[r]; i < wanted[r]; ++i)
      made.push_back(EquipmentResource::GetEquipment(items.front()->BaseId, static_cast<ERarity>(r))->AsReward());
  // Once a rarity's wanted count is used up it falls to zero and below, and the rest are consumed.
  for (auto item = items.rbegin(); item != items.rend(); ++item)
    (wanted[RarityOf(*item)]-- > 0 ? staying : consumed).push_back(*item);

  // The quest counts by the rarities that the player had, passing over the others.
  for (int r = 0, carried = 0; r < RARITIES; ++r)
    if (has[r]) CountMerge += carried = (has[r] + carried) / 3;
}

engine::Map<std::string, DataQuickMerge::Items> DataQuickMerge::ByBaseId(const Items& items) {
  engine::Map<std::string, Items> groups;
  for (const auto& item : items) groups[item->BaseId].push_back(item);
  return groups;
}

void MergeResult::Add(const DataQuickMerge::Items& pieces, const PackageList& given) {
  for (const auto& piece : pieces) {
    const LevelCost spent = piece->SpentOnLevels();
    Coin_Sell = SumOfCounts(Coin_Sell, spent.gold);
    // A kind gets an entry only when there is something to give, so Refund makes no package of 0.
    if (spent.scroll > 0) Scroll_Sell[piece->Scroll()] += spent.scroll;
    consumed.push_back(piece);
  }
  ListPackageOut.insert(ListPackageOut.end(), given.begin(), given.end());
}

PackageList MergeResult::Refund() const {
  PackageList refund;
  if (Coin_Sell > 0) refund.push_back(std::make_shared<CurrencyPackage>(EMoney::Coin, Coin_Sell));
  for (const auto& [kind, count] : Scroll_Sell) refund.push_back(std::make_shared<ScrollPackage>(kind, count));
  return refund;
}

bool MergeResult::Grant() {
  Trade trade(PlacementLog::Quick_Merge);
  for (const auto& piece : consumed) trade.Take(piece);
  trade.Require(!consumed.empty()).Give(ListPackageOut).Then([&] {
    for (const auto& reward : Refund()) reward->Receive(PlacementLog::Fuse);
  });
  return trade.Make();
}

void MergeResult::Show(PackageList made, float seconds, std::function<void()> onEnd) const {
  std::ranges::stable_sort(made, std::greater(), StartRarityOf);
  // The closure holds its own refund, as this result may be gone by the time the popup closes.
  auto showRefund = [refund = Refund(), onEnd = std::move(onEnd)] {
    if (!refund.empty()) Utils::ShowRewardBasePackage(refund, {.isShowAnim = false});
    if (onEnd) onEnd();
  };
  Utils::ShowRewardBasePackage(made,
                               {.isShowAnim = false, .timeOn = seconds, .actionClosePopup = std::move(showRefund)});
}

}  // namespace ZD
