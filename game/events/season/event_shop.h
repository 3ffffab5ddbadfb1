// What has been taken from the season's shop. Each pack has a limit for the season; one that is had for a video comes
// twice a day at most, with a wait between. Packs go by their ids: "pack_2_3".
#pragma once

#include <cstdint>
#include <string>

#include "engine/core/map.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

struct InfoEventShop {
  std::string dataID;
  int boughtCount = 0;
  int64_t nextDays = 0;  // when the next video may come
  int countOnDay = 0;
  int64_t nextDaysCache = 0;  // the midnight after the last one
  void Fields(engine::FieldList& f);
};

class EventShop {
 public:
  static constexpr int VIDEOS_A_DAY = 2, MINUTES_BETWEEN_VIDEOS = 3;

  void LoadDataShopBought();
  void SaveDataShopBought() const;
  void ResetNewSeason();

  // Without a record, as before the load, these are none, false or 0.
  const InfoEventShop* GetInfoSaveShopPack(const std::string& id) const { return dictShopBoughtEvent.Find(id); }
  bool IsMaxBought(const std::string& id) const;
  bool CanBuyPack(const std::string& id) const;
  int CountOnDayPackAds(const std::string& id) const;  // videos left today
  int GetMaxCountBought(const std::string& id) const;
  int GetCountBuyPackInShop(const std::string& id) const;
  bool BoughtAllIAP() const;

  void BuyPack(const std::string& id);              // only counts it
  PackageList TakeForVideo(const std::string& id);  // counts and gives

  // Of the bundles, which are no packs of the table and get their record when they are bought.
  bool IsBoughtIAPPack(const std::string& key) const { return dictShopBoughtEvent.Has(key); }
  void UpdateDataShop(const std::string& key);

 private:
  void InitDataShopPack();
  void InitResetAdsOnDay();

  engine::Map<std::string, InfoEventShop> dictShopBoughtEvent;
};

}  // namespace ZD
