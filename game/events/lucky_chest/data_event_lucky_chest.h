// The lucky chest's table: five tiers of rewards, their odds at each opening of a board, and the shop's packs.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "game/data/rewards/base_package.h"
#include "game/data/tables/table.h"

namespace engine {
class Picture;
}

namespace ZD {

// A place on a board.
struct ChestOwnSearson {
  int tireOwn = 0, indexOwn = 0;  // its tier, and which of that tier's rewards
  bool owned = false;

  bool IsSame(const ChestOwnSearson& other) const { return tireOwn == other.tireOwn && indexOwn == other.indexOwn; }
  void Fields(engine::FieldList& f);
};
using ChestPlaces = std::vector<ChestOwnSearson>;

struct TierData {
  std::vector<std::string> RewardItem;  // "{Gold:500}"
  void Fields(engine::FieldList& f);
};

struct RateTier {
  float Rate_Tier_1 = 0, Rate_Tier_2 = 0, Rate_Tier_3 = 0, Rate_Tier_4 = 0;

  float RateTierIndex(int tier) const;  // from 0; nothing for the top one
  void Fields(engine::FieldList& f);
};

struct ConfigQuantityItem {
  int Tire = 0, QuantityItem = 0;
  void Fields(engine::FieldList& f);
};

struct ShopPackLuckyChest {
  std::string type;  // "{Type:IAP}{PackID:...}", "{Type:Cash}{Cost:50}" or "{Type:Ads}{Cost:5}"
  std::string itemRewards;

  bool IsIAP() const { return Entry("Type") == "IAP"; }
  bool IsCash() const { return Entry("Type") == "Cash"; }
  bool IsAds() const { return Entry("Type") == "Ads"; }
  std::string IDPack() const { return Entry("PackID"); }
  int CostCash() const;  // of one for videos: how many
  int Quantity() const;
  std::shared_ptr<BasePackage> GetRewards() const;
  void Fields(engine::FieldList& f);

 private:
  std::string Entry(const std::string& name) const;
};

struct DataEventLuckyChest {
  static constexpr int TOP_TIER = 4;

  int maxAdsOnDay = 10;
  int TimeAds = 1;  // minutes between two videos
  // Between these counts of openings without it, the top tier's weight grows to the third number.
  int MinCountAddTier5 = 40, MaxCountAddTier5 = 85;
  float RateForTire5 = 30;
  std::vector<TierData> dataTier;
  std::vector<RateTier> dataRate;                  // by the opening's number on its board
  std::vector<ConfigQuantityItem> configQuantity;  // by tier, of which the first two have fixed numbers
  std::vector<ShopPackLuckyChest> packShop;
  engine::Asset<engine::Picture> IconChest, IconKey;

  ChestPlaces GetRandom() const;  // a new board
  bool Has(const ChestOwnSearson& place) const;
  std::shared_ptr<BasePackage> GetPackageIndex(const ChestOwnSearson& place) const;
  float RateWithCount(int openings) const;
  const ShopPackLuckyChest* GetPackWithID(const std::string& productId) const;  // none for an unknown one

  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataEventLuckyChest> dataLuckyChest;
}

}  // namespace ZD
