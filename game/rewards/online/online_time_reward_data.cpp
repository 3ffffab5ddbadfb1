#include "game/rewards/online/online_time_reward_data.h"

#include <algorithm>

namespace ZD {

Table<OnlineTImeRewardData> Tables::onlineTImeRewardData("onlineTImeRewardData");

void OnlineRewardConfig::Fields(engine::FieldList& f) {
  f("id", id)("title", title)("minutes", minutes)("reward", reward);
}
void OnlineTImeRewardData::Fields(engine::FieldList& f) { f("onlineRewardConfigs", onlineRewardConfigs); }

static PackageList Slice(const PackageList& all, ptrdiff_t from, ptrdiff_t to) {
  return {all.begin() + std::min(from, std::ssize(all)), all.begin() + std::min(to, std::ssize(all))};
}
PackageList OnlineRewardConfig::NormalPart() const { return Slice(reward.GetAvaiablePackages(), 0, 2); }
PackageList OnlineRewardConfig::AdsPart() const { return Slice(reward.GetAvaiablePackages(), 2, 3); }

}  // namespace ZD
