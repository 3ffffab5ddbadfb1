// What the smuggler may have in his sack: packs for a video, for cash, and for real money.
#pragma once

#include <string>
#include <vector>

#include "engine/core/map.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

enum class ESmuggleShop { Cash, Ads, Pack };
enum class ESmuggleShopDiscount { Twenty_Percent, Thirty_Percent, Fourty_Percent, Fifty_Percent };

struct ConfigSmuggleShop {
  int dicID = -1;
  ESmuggleShop PackType = ESmuggleShop::Ads;
  Package reward;
  std::string ProductId;  // of one for real money
  int baseCost = 0;       // of one for cash
  int discount = 0;       // percent

  int saleCost() const { return baseCost - baseCost * discount / 100; }
  void RandomDiscount();
  // Unless it is for real money, its coins count hours of idle time, at so many coins a minute.
  PackageList GetReward(float coinsPerMinute) const;

  void Fields(engine::FieldList& f);
};

// Packs of one product: each has `first`, and one of each of the three lists.
struct SmugglePackGroup {
  std::string ProductId;
  int discount = 0;
  Package first;
  std::vector<Package> second, third, fourth;
  void Fields(engine::FieldList& f);
};

// An id that the table lacks is replaced by one that is drawn.
class DataSmuggleShop {
 public:
  ConfigSmuggleShop GetAdsPackage(int id) const;
  ConfigSmuggleShop GetCashPackage(int id, int discount) const;  // a discount of -1 is drawn too
  ConfigSmuggleShop GetIAPPackage(int id, int place) const;      // of the three places for real money, from 1
  ConfigSmuggleShop GetPackageOf(const std::string& productId, int id) const;  // else the product's first

  void Fields(engine::FieldList& f);
  void Init();

 private:
  void SetPack(const SmugglePackGroup& group);

  std::vector<ConfigSmuggleShop> NewDataSmuggleShopAds, NewDataSmuggleShopCash, NewDataSmuggleShopIAPs;
  std::vector<SmugglePackGroup> groups;
  engine::Map<int, float> dicCashRate;
};

namespace Tables {
extern Table<DataSmuggleShop> dataSmuggleShop;
}

}  // namespace ZD
