/*
 * Turns the configured groups into single packs for real money, and hands out packs by id, with a
 * substitute when the id is not found. Init has to run once the fields are filled: it sets the
 * kind of the cash packs and fills NewDataSmuggleShopIAPs, which both lookups for real money
 * search. The getters return copies, so a discount drawn for one slot leaves the table as it was.
 */
#include "game/shop/smuggle/data_smuggle_shop.h"

#include <algorithm>

#include "engine/core/log.h"
#include "game/core/utils/random_picks.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"

namespace ZD {

Table<DataSmuggleShop> Tables::dataSmuggleShop("packs/smuggle");

using Packs = std::vector<ConfigSmuggleShop>;

static const ConfigSmuggleShop* Find(const Packs& packs, int id) {
  const auto found = std::ranges::find(packs, id, &ConfigSmuggleShop::dicID);
  return found == packs.end() ? nullptr : &*found;
}

void ConfigSmuggleShop::Fields(engine::FieldList& f) { f("id", dicID)("reward", reward)("baseCost", baseCost); }

void ConfigSmuggleShop::RandomDiscount() {
  using enum ESmuggleShopDiscount;
  const engine::Map<ESmuggleShopDiscount, float> weights{
      {Twenty_Percent, 50}, {Thirty_Percent, 35}, {Fourty_Percent, 10}, {Fifty_Percent, 5}};
  // The enum's values 0 to 3 become percents: Thirty_Percent is 1, which gives 20 + 10 * 1 = 30. A
  // new rate has to keep this order and step.
  discount = 20 + 10 * static_cast<int>(Utils::GetRandomByPercent(weights));
}

PackageList ConfigSmuggleShop::GetReward(float coinsPerMinute) const {
  PackageList rewards = reward.Copies();
  if (PackType == ESmuggleShop::Pack) return rewards;
  // Just the first reward is converted, and that if it is coins: a quantity of 2 at 12.5 coins a
  // minute becomes 12.5 * 2 * 60 = 1500. Working on copies keeps a second call from multiplying
  // the result again.
  auto* money = dynamic_cast<CurrencyPackage*>(rewards.at(0).get());
  if (money && money->type == EMoney::Coin)
    money->quantity = static_cast<int>(coinsPerMinute * static_cast<float>(money->quantity) * 60);
  return rewards;
}

void SmugglePackGroup::Fields(engine::FieldList& f) {
  f("ProductId", ProductId)("discount", discount)("first", first)("second", second)("third", third)("fourth", fourth);
}

void DataSmuggleShop::Fields(engine::FieldList& f) {
  f("NewDataSmuggleShopAds", NewDataSmuggleShopAds)("NewDataSmuggleShopCash", NewDataSmuggleShopCash);
  f("dicCashRate", dicCashRate)("NewDataSmuggleShopIAPs", groups);
}

void DataSmuggleShop::Init() {
  for (ConfigSmuggleShop& pack : NewDataSmuggleShopCash) pack.PackType = ESmuggleShop::Cash;
  for (const SmugglePackGroup& group : groups) SetPack(group);
  for (const auto& [id, weight] : dicCashRate)
    if (!Find(NewDataSmuggleShopCash, id))
      engine::LogError("the smuggler has no pack " + std::to_string(id) + " for cash");
}

// Makes one pack for each combination: lists of 2, 3 and 2 packages give 12 packs, and one empty
// list leaves the group without a pack.
void DataSmuggleShop::SetPack(const SmugglePackGroup& group) {
  for (const Package& second : group.second)
    for (const Package& third : group.third)
      for (const Package& fourth : group.fourth) {
        Package all = group.first;
        for (const Package* part : {&second, &third, &fourth})
          for (const auto& reward : part->GetAvaiablePackages()) all.Add(reward);
        // The id is the position in the list, so inserting or moving entries in the groups changes
        // which pack a saved id stands for.
        const int newDataID = static_cast<int>(NewDataSmuggleShopIAPs.size());
        NewDataSmuggleShopIAPs.push_back({newDataID, ESmuggleShop::Pack, all, group.ProductId, 0, group.discount});
      }
}

ConfigSmuggleShop DataSmuggleShop::GetAdsPackage(int id) const {
  const ConfigSmuggleShop* pack = Find(NewDataSmuggleShopAds, id);
  return pack ? *pack : Utils::Random(NewDataSmuggleShopAds);
}

ConfigSmuggleShop DataSmuggleShop::GetCashPackage(int id, int discount) const {
  const ConfigSmuggleShop* found = Find(NewDataSmuggleShopCash, id);
  // Should the weighted draw name an id that has no pack, the next line falls back on a random one
  // from the whole list.
  if (!found) found = Find(NewDataSmuggleShopCash, Utils::GetRandomByPercent(dicCashRate));
  ConfigSmuggleShop pack = found ? *found : Utils::Random(NewDataSmuggleShopCash);
  pack.discount = discount;
  if (discount < 0) pack.RandomDiscount();
  return pack;
}

ConfigSmuggleShop DataSmuggleShop::GetIAPPackage(int id, int place) const {
  const std::string products = GameConfigManager::Product("smuggle_pack_" + std::to_string(place));
  Packs fitting;
  for (const ConfigSmuggleShop& pack : NewDataSmuggleShopIAPs)
    if (pack.ProductId.starts_with(products)) fitting.push_back(pack);
  // Searching just this place's packs makes a saved id from another place count as unknown, so it
  // is replaced.
  const ConfigSmuggleShop* pack = Find(fitting, id);
  return pack ? *pack : Utils::Random(fitting);
}

ConfigSmuggleShop DataSmuggleShop::GetPackageOf(const std::string& productId, int id) const {
  if (const auto* pack = Find(NewDataSmuggleShopIAPs, id); pack && pack->ProductId == productId) return *pack;
  const auto first = std::ranges::find(NewDataSmuggleShopIAPs, productId, &ConfigSmuggleShop::ProductId);
  // For a product without a pack the index equals the size, and at() throws std::out_of_range.
  return NewDataSmuggleShopIAPs.at(first - NewDataSmuggleShopIAPs.begin());
}

}  // namespace ZD
