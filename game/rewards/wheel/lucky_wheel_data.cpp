/*
 * Holds the table of prizes and draws a segment by the rows' percents.
 */
#include "game/rewards/wheel/lucky_wheel_data.h"

#include <algorithm>
#include <ranges>

#include "engine/core/log.h"
#include "game/core/utils/random_picks.h"

namespace ZD {

Table<LuckyWheelData> Tables::luckyWheelData("luckyWheelData");

void ConfigLuckyWheelReward::Fields(engine::FieldList& f) {
  f("reward", reward)("title", title)("id", id)("percent", percent);
}
void LuckyWheelData::Fields(engine::FieldList& f) { f("dataRewards", dataRewards); }

// The drawn id is used as an index into the rows, so ids and places must agree. A wrong table is
// only logged, not rejected.
void LuckyWheelData::Init() const {
  if (!std::ranges::equal(dataRewards, std::views::iota(0, SEGMENTS), {}, &ConfigLuckyWheelReward::id))
    engine::LogError("luckyWheelData needs ten rows, with the ids 0 to 9 in that order");
}

// Leaves the state of the wheel alone; the spin is used up in LuckyWheelController::Spin.
int LuckyWheelData::Draw() const {
  engine::Map<int, float> percents;
  for (const ConfigLuckyWheelReward& row : dataRewards) percents.Set(row.id, row.percent);
  return Utils::GetRandomByPercent(percents);
}

}  // namespace ZD
