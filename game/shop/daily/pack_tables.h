// The packs that change with the day, the week and the month.
#pragma once

#include <string>
#include <vector>

#include "game/data/ids/shop_ids.h"
#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

// A support pack has a reward of its own and is had for a video; the others are products, and give the product's.
struct ConfigDailyShop {
  std::string Title;  // the key of a text
  EDailyPack PackType = EDailyPack::Daily_Pack_Support_0;
  Package reward;
  std::string ProductId;
  void Fields(engine::FieldList& f);

  PackageList GetReward() const;
};

class DataDailyShop {
 public:
  const std::vector<ConfigDailyShop>& Packs(EDailyPackType kind) const;
  const ConfigDailyShop& GetPack(EDailyPackType kind, std::string_view variant) const;  // else the kind's first
  void Fields(engine::FieldList& f);

 private:
  std::vector<ConfigDailyShop> DataShopDailyVideo, DataShopDailyBooster, DataShopDailyAdvance, DataShopDailyRevolution;
};

struct DataElementWeeklyShop {
  std::string productId;
  float sale = 0;  // percent
  Package package;
  void Fields(engine::FieldList& f);
};

class DataWeeklyShop {
 public:
  const DataElementWeeklyShop& GetPack(EDailyPackType kind, int variant) const;  // else the kind's first
  void Fields(engine::FieldList& f);

 private:
  std::vector<DataElementWeeklyShop> DataShopWeeklySupport, DataShopWeeklyBooster, DataShopWeeklyAdvance,
      DataShopWeeklyRevolution;
};

namespace Tables {
extern Table<DataDailyShop> dataDailyShop;
extern Table<DataWeeklyShop> dataWeeklyShop, dataMonthlyShop;
}  // namespace Tables

// In which they are drawn anew.
inline constexpr EDailyPackType DRAWING_ORDER[] = {EDailyPackType::ADVANCE, EDailyPackType::BOOSTER,
                                                   EDailyPackType::REVOLUTION, EDailyPackType::SUPPORT};

}  // namespace ZD
