// What the side job has put aside, and how long its two claims are still closed.
#pragma once

#include "engine/core/map.h"
#include "game/data/ids/equipment_ids.h"
#include "game/data/rewards/package.h"

namespace ZD {

struct TimeRewardsOfflineData {
  // Seconds that are left: until each claim opens, and of the twelve hours in which the pile grows.
  double NextTimeClaim_Normal = 0, NextTimeClaim_Ads = 0, totalTimePlayGame = 0;
  int totalCoinReceive = 1;
  engine::Map<EScroll, int> dictScrollReceive;
  int counterBlueprint = 0;  // coins towards the next blueprint

  static TimeRewardsOfflineData GetData();  // the saved one, else a new one
  void SaveData() const;

  static float Rate();  // coins a minute
  void CalculateTimeRewardOnline(double minutes);
  double SecondsUsed() const;  // of the twelve hours
  Package Pile() const;
  static Package DrawBonus();  // for a video
  void ClaimRewardNormal();
  void ClaimRewardAds();

  void Fields(engine::FieldList& f);

 private:
  void CoppyFromLastData();
  void MakeUpForLastData();
};

}  // namespace ZD
