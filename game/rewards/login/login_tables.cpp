#include "game/rewards/login/login_tables.h"

#include "engine/core/log.h"
#include "game/data/rewards/load_package.h"

namespace ZD {

Table<DailyLoginGiftConfig> Tables::dailyLoginGiftConfig("dailyLoginGiftConfig");
Table<DataRewardsLogin7Days> Tables::dataRewardsLogin7Days("dataRewardsLogin7Days");

void DailyLoginGiftConfig::Fields(engine::FieldList& f) { f("dailyGiftPackages", dailyGiftPackages); }
void InfoRewards_7_Days::Fields(engine::FieldList& f) { f("indexDays", indexDays)("dataRewards", dataRewards); }
void DataRewardsLogin7Days::Fields(engine::FieldList& f) { f("dataRewards", dataRewards); }

PackageList InfoRewards_7_Days::GetListBasePackage() const {
  PackageList rewards;
  for (std::string text : dataRewards) {
    std::erase_if(text, [](char c) { return c == '{' || c == '}'; });
    const size_t colon = text.find(':');
    const std::string value = colon == text.npos ? "" : text.substr(colon + 1);
    if (auto reward = LoadPackage::LoadBasePackage(text.substr(0, colon), value))
      rewards.push_back(std::move(reward));
    else
      engine::LogWarning("the first week has no reward {" + text + "}");
  }
  return rewards;
}

}  // namespace ZD
