// Praise for many kills in a short time.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "game/data/tables/table.h"

namespace engine {
class Sound;
}

namespace ZD {

struct GlorifyCondition {
  int KillNumber = 0;
  float TimeLimit = 0;      // seconds for the last so many kills
  std::string KeyLocalize;  // of the text
  int Priority = 0;         // above that of what is shown already
  engine::Asset<engine::Sound> Sound;
  void Fields(engine::FieldList& f);
};

struct GlorifyUserData {
  std::vector<GlorifyCondition> GlorifyConditions, GlorifyConditionSurvival;
  float ComboTime = 3;  // seconds between two kills that belong together
  void Fields(engine::FieldList& f);
  const std::vector<GlorifyCondition>& GetGlorifyCondition(bool isSurvival) const {
    return isSurvival ? GlorifyConditionSurvival : GlorifyConditions;
  }
};

namespace Tables {
extern Table<GlorifyUserData> glorifyUserData;
}

}  // namespace ZD
