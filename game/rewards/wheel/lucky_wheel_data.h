// The prizes on the lucky wheel.
#pragma once

#include <string>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

struct ConfigLuckyWheelReward {
  Package reward;
  std::string title;  // for designers
  int id = 0;         // its segment, and its place in the list
  float percent = 0;  // of the sum of all

  const Package& GetReward() const { return reward; }
  void Fields(engine::FieldList& f);
};

struct LuckyWheelData {
  static constexpr int SEGMENTS = 10;
  std::vector<ConfigLuckyWheelReward> dataRewards;

  int Draw() const;  // a segment
  void Fields(engine::FieldList& f);
  void Init() const;
};

namespace Tables {
extern Table<LuckyWheelData> luckyWheelData;
}

}  // namespace ZD
