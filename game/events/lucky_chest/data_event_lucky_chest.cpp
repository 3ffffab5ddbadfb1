/*
 * Reads the lucky chest's table and answers questions about it: which rewards make up a new board,
 * what a place on it holds, how heavy the top tier weighs and which pack a product id means.
 * Rewards are kept as text such as "{Gold:500}" and become packages only when asked for, by way of
 * FirstEntry and RewardOf. A board stores tier and index instead of the reward, so saved places
 * have to be checked with Has before they are looked up.
 */
#include "game/events/lucky_chest/data_event_lucky_chest.h"

#include <algorithm>
#include <numeric>

#include "engine/render/picture.h"
#include "engine/time/format.h"
#include "engine/time/random.h"
#include "game/core/utils/brace_text.h"
#include "game/data/rewards/load_package.h"

namespace ZD {

Table<DataEventLuckyChest> Tables::dataLuckyChest("events/dataLuckyChest");

// Text that is not a number counts as 0.
static int NumberOf(const std::string& text) { return static_cast<int>(engine::ParseInt(text).value_or(0)); }

// Returns a copy, as the parsed entries end with this function. A text without entries throws, so
// a broken table shows itself at once and not as an empty prize.
static Helper::SubStats::Entry FirstEntry(const std::string& text) {
  const Helper::SubStats entries = Helper::GetSubStats(text);
  if (entries.Empty()) throw std::invalid_argument("no reward: " + text);
  return *entries.begin();
}

static std::shared_ptr<BasePackage> RewardOf(const std::string& text) {
  const auto [name, value] = FirstEntry(text);
  const auto reward = LoadPackage::LoadBasePackage(name, value);
  if (!reward) throw std::invalid_argument("no reward: " + text);
  return reward->GeneratePackage();
}

void ChestOwnSearson::Fields(engine::FieldList& f) { f("tireOwn", tireOwn)("indexOwn", indexOwn)("owned", owned); }
void TierData::Fields(engine::FieldList& f) { f("RewardItem", RewardItem); }
void ConfigQuantityItem::Fields(engine::FieldList& f) { f("Tire", Tire)("QuantityItem", QuantityItem); }

void RateTier::Fields(engine::FieldList& f) {
  f("Rate_Tier_1", Rate_Tier_1)("Rate_Tier_2", Rate_Tier_2)("Rate_Tier_3", Rate_Tier_3)("Rate_Tier_4", Rate_Tier_4);
}

// The top tier has index 4, which is past the array, and so gets 0 here; its weight comes from
// RateWithCount.
float RateTier::RateTierIndex(int tier) const {
  const float rates[] = {Rate_Tier_1, Rate_Tier_2, Rate_Tier_3, Rate_Tier_4};
  return tier >= 0 && tier < std::ssize(rates) ? rates[tier] : 0;
}

void ShopPackLuckyChest::Fields(engine::FieldList& f) { f("type", type)("itemRewards", itemRewards); }
std::string ShopPackLuckyChest::Entry(const std::string& name) const { return Helper::GetSubStats(type)[name]; }
int ShopPackLuckyChest::CostCash() const { return NumberOf(Entry("Cost")); }
// Counts only the first entry: "{Gold:500}" gives 500.
int ShopPackLuckyChest::Quantity() const { return NumberOf(FirstEntry(itemRewards).second); }
std::shared_ptr<BasePackage> ShopPackLuckyChest::GetRewards() const { return RewardOf(itemRewards); }

void DataEventLuckyChest::Fields(engine::FieldList& f) {
  f("maxAdsOnDay", maxAdsOnDay)("TimeAds", TimeAds)("MinCountAddTier5", MinCountAddTier5);
  f("MaxCountAddTier5", MaxCountAddTier5)("RateForTire5", RateForTire5)("dataTier", dataTier)("dataRate", dataRate);
  f("configQuantity", configQuantity)("packShop", packShop)("IconChest", IconChest)("IconKey", IconKey);
}

ChestPlaces DataEventLuckyChest::GetRandom() const {
  ChestPlaces board;
  // The first `fixed` rewards of a tier are on every board, and as many after them on none.
  const auto add = [&](int tier, int fixed, int drawn) {
    for (int i = 0; i < fixed; ++i) board.push_back({tier, i});
    // For a tier that is too short the unsigned difference wraps, and max<int> turns it into a
    // negative number and then 0. The at() below then throws instead of reading past the end.
    std::vector<int> others(std::max<int>(0, dataTier.at(tier).RewardItem.size() - 2 * fixed));
    std::iota(others.begin(), others.end(), 2 * fixed);
    engine::RandomShuffle(others);
    for (int i = 0; i < drawn; ++i) board.push_back({tier, others.at(i)});
  };
  // Tier 0 puts rewards 0 to 2 on the board, skips 3 to 5 and draws five from 6 on, so it needs at
  // least 11. Tier 1 needs 8 in the same way. The two together fill 14 places.
  add(0, 3, 5);
  add(1, 2, 4);
  for (int tier = 2; tier < std::ssize(configQuantity); ++tier) add(tier, 0, configQuantity[tier].QuantityItem);
  // Mixes the tiers, which were added one after another.
  engine::RandomShuffle(board);
  return board;
}

bool DataEventLuckyChest::Has(const ChestOwnSearson& place) const {
  // The casts turn a negative number into a huge one, so a single comparison rejects both ends.
  return size_t(place.tireOwn) < dataTier.size() && size_t(place.indexOwn) < dataTier[place.tireOwn].RewardItem.size();
}

std::shared_ptr<BasePackage> DataEventLuckyChest::GetPackageIndex(const ChestOwnSearson& place) const {
  return RewardOf(dataTier.at(place.tireOwn).RewardItem.at(place.indexOwn));
}

float DataEventLuckyChest::RateWithCount(int openings) const {
  if (openings > MaxCountAddTier5) return RateForTire5;
  // With the default numbers, 41 openings give 30 / 45 * 1, about 0.67, and 85 give the full 30,
  // where the line above takes over.
  return RateForTire5 / (MaxCountAddTier5 - MinCountAddTier5) * (openings - MinCountAddTier5);
}

const ShopPackLuckyChest* DataEventLuckyChest::GetPackWithID(const std::string& productId) const {
  // The result points into packShop, so it is good only as long as the table stays as it is.
  const auto found = std::ranges::find(packShop, productId, &ShopPackLuckyChest::IDPack);
  return found == packShop.end() ? nullptr : &*found;
}

}  // namespace ZD
