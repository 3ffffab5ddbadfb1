// What the game's configuration holds as JSON. Unless a line says otherwise, what a text leaves out is 0 or false.
#pragma once

#include "engine/core/fields.h"

namespace ZD {

// The offer of a skill for a video in battles of the campaign.
struct CampaignAdsSkillConfig {
  bool IsActive = false;
  float percentRate = 0;                                             // its chance, as a fraction
  float timeWaitShowPopup = 0, timeRollSkill = 0, timeImmortal = 0;  // seconds
  int timeWatchAds = 0;
  void Fields(engine::FieldList& f);
};

// From how far the vehicle picks up skills.
struct ConfigRangeDropSkill {
  float rangeMapWater = 0, rangeMapNormal = 0;
  bool canIncreaseByTalent = false;
  void Fields(engine::FieldList& f);
};

// How often golden chests must hold something epic: after so many, drawn between the two.
struct OpenGoldenChest_X10 {
  int maxCappingEpicNormal = 0, minLucky_OpenEpic = 0, maxLucky_OpenEpic = 0, maxCappingLuclyEpic = 0;
  int minLucky_x1 = 0, maxLucky_x1 = 0;
  void Fields(engine::FieldList& f);
};

struct ConfigModeEscort {
  bool isActive = false;
  int requireZoneUnlock = 0, timeBattle = 0 /* seconds */, counterFreePlayInDays = 0, gasRequire = 0;
  float hpPercentRequireNextMap = 0;  // what the truck must keep to open the next map, as a fraction
  void Fields(engine::FieldList& f);
  int GetCounterFreeInDays() const;  // with those of the VIP programme
};

struct WorldBossConfig {
  float HpMultiplier = 0, DamageMultiplier = 0, maxTimePlay = 0;  // seconds
  void Fields(engine::FieldList& f);
};

struct ConfigCashLevelUp {
  bool IsActive = false;
  int Version = 0, Cash = 0;
  void Fields(engine::FieldList& f);
};

// A change for players who began with a version above VersionCheck.
struct DataNewSurvival {
  bool Active = false;
  int VersionCheck = 0;
  void Fields(engine::FieldList& f);
};
using DataNewUserAds = DataNewSurvival;

}  // namespace ZD
