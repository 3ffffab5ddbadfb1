// What the seasonal event and a battle against its boss tell each other.
#pragma once

#include "engine/core/world.h"
#include "game/data/rewards/reward_kinds.h"

namespace ZD {

struct EventBossFight {
  explicit EventBossFight(engine::World&) {}
  static EventBossFight& Current() { return engine::World::Current().Part<EventBossFight>(); }

  int ZoneConfig = 20, LevelConfig = 5;                                  // of the campaign
  EventGeneralityPackage packTmp{EItemEventGenerality::ItemEvent_1, 0};  // earned so far; given at the end
};

}  // namespace ZD
