// What quests ask of a battle of the campaign. At its start only where it is played is known.
#pragma once

#include "engine/core/fields.h"
#include "game/data/ids/difficulty.h"

namespace ZD {

struct QuestBattle {
  int zone = 0, level = 0;
  EModeCampaign mode = EModeCampaign::EASY;
  bool isWin = false;
  int kills = 0, coins = 0, revivals = 0;
  float hpShare = 0, seconds = 0;
  bool hasPrisoners = false, isHelperPrisioner = false;  // there are some; all were flown home

  static QuestBattle AtStart();
  static QuestBattle AtEnd(bool isWin);
  void Fields(engine::FieldList& f);
};

}  // namespace ZD
