// What the two login calendars give. Days count from 1.
#pragma once

#include <string>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

struct DailyLoginGiftConfig {
  std::vector<Package> dailyGiftPackages;

  const Package& GetPackage(int day) const { return dailyGiftPackages.at(day - 1); }
  void Fields(engine::FieldList& f);
};

struct InfoRewards_7_Days {
  int indexDays = 1;
  std::vector<std::string> dataRewards;  // one reward each: "{Cash:50}"

  PackageList GetListBasePackage() const;
  void Fields(engine::FieldList& f);
};

struct DataRewardsLogin7Days {
  std::vector<InfoRewards_7_Days> dataRewards;

  const InfoRewards_7_Days& GetInfoDataRewards(int day) const { return dataRewards.at(day - 1); }
  const std::vector<InfoRewards_7_Days>& GetListRewards_7_Days() const { return dataRewards; }
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DailyLoginGiftConfig> dailyLoginGiftConfig;
extern Table<DataRewardsLogin7Days> dataRewardsLogin7Days;
}  // namespace Tables

}  // namespace ZD
