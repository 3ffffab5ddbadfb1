// What the six tea breaks of a day give, and how long each is waited for.
#pragma once

#include <string>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

struct OnlineRewardConfig {
  int id = 0;
  std::string title;  // the key of a text
  int minutes = 0;
  Package reward;

  // In the order in which bundles list their rewards: the first two, and the third, which wants a video.
  PackageList NormalPart() const;
  PackageList AdsPart() const;
  void Fields(engine::FieldList& f);
};

struct OnlineTImeRewardData {
  std::vector<OnlineRewardConfig> onlineRewardConfigs;
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<OnlineTImeRewardData> onlineTImeRewardData;
}

}  // namespace ZD
