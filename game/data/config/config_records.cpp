/*
 * Ties the members of the configuration records to their names in JSON, so that ConfigRecord can
 * fill them. The same names appear in the built-in texts of the configuration manager, and a name
 * changed on one side alone would leave its member at 0 or false. One method goes further and adds
 * what the VIP programme grants.
 */
#include "game/data/config/config_records.h"
#include "game/shop/vip/vip_benefit.h"

namespace ZD {

void CampaignAdsSkillConfig::Fields(engine::FieldList& f) {
  f("IsActive", IsActive)("percentRate", percentRate)("timeWaitShowPopup", timeWaitShowPopup);
  f("timeRollSkill", timeRollSkill)("timeImmortal", timeImmortal)("timeWatchAds", timeWatchAds);
}

void ConfigRangeDropSkill::Fields(engine::FieldList& f) {
  f("rangeMapWater", rangeMapWater)("rangeMapNormal", rangeMapNormal)("canIncreaseByTalent", canIncreaseByTalent);
}

void OpenGoldenChest_X10::Fields(engine::FieldList& f) {
  f("maxCappingEpicNormal", maxCappingEpicNormal)("minLucky_OpenEpic", minLucky_OpenEpic);
  // Spelling counts here, too: the quoted name is what a text has to contain.
  f("maxLucky_OpenEpic", maxLucky_OpenEpic)("maxCappingLuclyEpic", maxCappingLuclyEpic);
  f("minLucky_x1", minLucky_x1)("maxLucky_x1", maxLucky_x1);
}

void ConfigModeEscort::Fields(engine::FieldList& f) {
  f("isActive", isActive)("requireZoneUnlock", requireZoneUnlock)("timeBattle", timeBattle);
  f("counterFreePlayInDays", counterFreePlayInDays)("gasRequire", gasRequire);
  f("hpPercentRequireNextMap", hpPercentRequireNextMap);
}

// The bonus is added on asking and not stored, so the record stays as the server sent it and a new
// VIP level counts at once.
int ConfigModeEscort::GetCounterFreeInDays() const { return counterFreePlayInDays + VipBenefits::GetCountPlayEscort(); }

void WorldBossConfig::Fields(engine::FieldList& f) {
  f("HpMultiplier", HpMultiplier)("DamageMultiplier", DamageMultiplier)("maxTimePlay", maxTimePlay);
}

void ConfigCashLevelUp::Fields(engine::FieldList& f) { f("IsActive", IsActive)("Version", Version)("Cash", Cash); }

// The record for new users' videos is an alias of this one and shares these names.
void DataNewSurvival::Fields(engine::FieldList& f) { f("Active", Active)("VersionCheck", VersionCheck); }

}  // namespace ZD
