// What the seasonal event and a battle against its boss tell each other.
#pragma once

#include "engine/core/world.h"
#include "game/data/rewards/reward_kinds.h"

namespace ZD {

struct EventBossFight {
  explicit EventBossFight(engine::World&) {}
  static EventBossFight& Current() { return engine::World::Current().Part<EventBossFight>(); }

  int ZoneConfig = 20, LevelConfig = 5;                                              // of the campaign
  EventGeneralityPackage packTmp{EItemEventGenerality::Item_Event_Gen_Template, 0};  // earned so far

  void Earn(int quantity);  // gives it at once, so that a killed game keeps it; the end only shows it
};

}  // namespace ZD
