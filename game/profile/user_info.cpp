/*
 * Reads and writes single values of the profile, each through a Saved constant bound to its key,
 * and keeps no copy of its own. Some writers do more than store: names, a Facebook id and two
 * kinds of ad removal send a message, and the ARPU writers can report. They store first, so that
 * whoever reacts reads the new value. Zone and level are corrected when read, not when written.
 */
#include "game/profile/user_info.h"

#include <algorithm>

#include "engine/time/format.h"
#include "engine/time/random.h"
#include "game/core/saved.h"
#include "game/core/settings.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/messages.h"
#include "game/profile/reports.h"

namespace ZD::UserInfo {

namespace {

// The keys are what existing saves are found by: with a changed key the old value is no longer
// read. A constant's name may be changed freely, a key may not.
const Saved<std::string> NAME("PREF_USER_NAME");
const Saved<std::string> DISPLAY_NAME("PREF_DISPLAY_NAME");
const Saved<std::string> GUEST_NAME("PREF_USER_NAME_DEFAULT");
const Saved<std::string> USER_ID("PREF_USER_ID");
const Saved<std::string> FB_ID("PREF_FB_ID");
const Saved<std::string> FB_AVATAR("PREF_AVATAR_FB_LINK");
const Saved<std::string> DEVICE_ID("PREF_USER_DEVICE_ID");
const Saved<int> MAX_ZONE("PREF_USER_INFO_MAX_ZONE");
const Saved<int> MAX_LEVEL("PREF_USER_INFO_MAX_LEVEL");
const Saved<int> BATTLES("n_play_campaign");
const Saved<int> LOST_IN_A_ROW("n_lose_constant");
const Saved<int> SALES_SHOWN("n_json_daily");
const Saved<int> PASS_SEASON("season_data_bp");
const Saved<int> FIRST_PURCHASE("FIRSTPURCHASE");
const Saved<float> ARPU_IAP("arpu_iap");
const Saved<float> ARPU_ADS("arpu_ads");
const Saved<int> LOGIN_DAYS("PREF_REALITY_DAILY_LOGIN");
// Not one value but a family: Of picks the one for a kind of ads. OPTIONAL_ITEM does the same by a
// text id.
const Saved<bool> REMOVE_ADS("rm_ads");
const Saved<std::string> OPTIONAL_ITEM("IndexItemOptionalPackage");

}  // namespace

std::string GetName() { return NAME.Get(); }
void SaveName(const std::string& name) {
  NAME.Set(name);
  Messages::LOAD_NAME_USER.Send();
}
std::string GetDisplayName() { return DISPLAY_NAME.Get(); }
void SaveDisplayName(const std::string& name) {
  DISPLAY_NAME.Set(name);
  Messages::LOAD_NAME_USER.Send();
}
// The name is drawn once and stored, so later calls return the same one. The number is padded to
// seven digits: 42 gives Guest0000042. Nothing here checks whether another guest has it.
std::string GetNameDefault() {
  std::string name = GUEST_NAME.Get();
  if (name.empty()) {
    name = engine::Format("Guest{0:0000000}", engine::RandomInt(1, 9999999));
    GUEST_NAME.Set(name);
  }
  return name;
}
std::string GetUserId() { return USER_ID.Get(); }
void SaveUserId(const std::string& id) { USER_ID.Set(id); }
std::string GetFBId() { return FB_ID.Get(); }
void SaveFBId(const std::string& id) {
  FB_ID.Set(id);
  // An empty id clears the stored one and isn't told as a login.
  if (!id.empty()) Messages::EVENT_LOGIN_FB_SUCCESS.Send();
}
std::string GetAvatarFBLink() { return FB_AVATAR.Get(); }
void SaveAvatarFBLink(const std::string& link) { FB_AVATAR.Set(link); }
std::string GetDeviceID() { return DEVICE_ID.Get(); }

// The joystick's values belong to Settings; these four functions only pass them on.
float GetScaleJoystick() { return Settings::JOYSTICK_SCALE.Get(); }
void SaveScaleJoystick(float scale) { Settings::JOYSTICK_SCALE.Set(scale); }
float GetAlphaJoystick() { return Settings::JOYSTICK_ALPHA.Get(); }
void SaveAlphaJoystick(float alpha) { Settings::JOYSTICK_ALPHA.Set(alpha); }

// An unset or zero value reads as zone 1. The stored value itself isn't changed.
int GetMaxZone() { return std::max(1, MAX_ZONE.Get()); }
// Stores whatever it is given, also a lower zone than before, so a caller who means a maximum must
// compare first.
void SaveMaxZone(int zone) { MAX_ZONE.Set(zone); }
int GetMaxLevel() { return std::max(0, MAX_LEVEL.Get()); }
void SaveMaxLevel(int level) { MAX_LEVEL.Set(level); }

int GetCountPlayCampaign() { return BATTLES.Get(); }
// The writers of counts store a total and don't add: to count one more, a caller reads, adds 1 and
// writes back.
void SetCountPlayCampaign(int count) { BATTLES.Set(count); }
int GetCountLoseConstant() { return LOST_IN_A_ROW.Get(); }
void SetCountLoseConstant(int count) { LOST_IN_A_ROW.Set(count); }
int GetCountShowSalesProgress() { return SALES_SHOWN.Get(); }
void SetCountShowSalesProgress(int count) { SALES_SHOWN.Set(count); }
int GetSeasonDataBattlePass() { return PASS_SEASON.Get(); }
void SetSeasonDataBattlePass(int season) { PASS_SEASON.Set(season); }
void SetRealityDailyLogin(int total) { LOGIN_DAYS.Set(total); }
// Exactly 1 means that the first purchase was made. SetFirstPurchase can't take it back.
bool GetFirstPurchase() { return FIRST_PURCHASE.Get() == 1; }
void SetFirstPurchase() { FIRST_PURCHASE.Set(1); }

// The number of the enum's entry picks the stored value, so reordering TypeRemoveAds would mix up
// what players already have.
bool GetRemoveAds(TypeRemoveAds type) { return REMOVE_ADS.Of(static_cast<int>(type)).Get(); }
void SaveRemoveAds(TypeRemoveAds type, bool isActive) {
  REMOVE_ADS.Of(static_cast<int>(type)).Set(isActive);
  // Sent for switching off as well as on, so a listener must ask GetRemoveAds which it was.
  if (type == TypeRemoveAds::RM_OpenChest_Ads) Messages::EVENT_RM_ADS_OPEN_CHEST.Send();
  if (type == TypeRemoveAds::RM_LuckeyWhell_Ads) Messages::EVENT_RM_ADS_LUCKEYWHELL.Send();
}

float Get_ARPU_IAP() { return ARPU_IAP.Get(); }
void Save_ARPU_IAP(float iap, bool isLog) {
  ARPU_IAP.Set(iap);
  // The report is passed no amount, so the new one has to be stored before it.
  if (isLog) Reports::Arpu();
}
float Get_ARPU_ADS() { return ARPU_ADS.Get(); }
void Save_ARPU_ADS(float ads, bool isLog) {
  ARPU_ADS.Set(ads);
  if (isLog) Reports::Arpu();
}
std::string GetIndexItemOptionalPackage(const std::string& id) { return OPTIONAL_ITEM.Of(id).Get(); }
void SetIndexItemOptionalPackage(const std::string& id, const std::string& data) { OPTIONAL_ITEM.Of(id).Set(data); }

}  // namespace ZD::UserInfo
