#include "game/profile/user_info.h"

#include <algorithm>

#include "engine/store/store.h"
#include "engine/time/format.h"
#include "engine/time/random.h"
#include "game/profile/messages.h"

namespace ZD::UserInfo {

namespace {

engine::Store& Store() { return engine::Store::Current(); }

}  // namespace

std::string GetName() { return Store().GetText("PREF_USER_NAME"); }
void SaveName(const std::string& name) {
  Store().Set("PREF_USER_NAME", name);
  Messages::LOAD_NAME_USER.Send();
}
std::string GetDisplayName() { return Store().GetText("PREF_DISPLAY_NAME"); }
void SaveDisplayName(const std::string& name) {
  Store().Set("PREF_DISPLAY_NAME", name);
  Messages::LOAD_NAME_USER.Send();
}
std::string GetNameDefault() {
  std::string name = Store().GetText("PREF_USER_NAME_DEFAULT");
  if (name.empty()) {
    name = engine::Format("Guest{0:0000000}", engine::RandomInt(1, 9999999));
    Store().Set("PREF_USER_NAME_DEFAULT", name);
  }
  return name;
}
std::string GetUserId() { return Store().GetText("PREF_USER_ID"); }
void SaveUserId(const std::string& id) { Store().Set("PREF_USER_ID", id); }
std::string GetFBId() { return Store().GetText("PREF_FB_ID"); }
void SaveFBId(const std::string& id) {
  Store().Set("PREF_FB_ID", id);
  if (!id.empty()) Messages::EVENT_LOGIN_FB_SUCCESS.Send();
}
std::string GetAvatarFBLink() { return Store().GetText("PREF_AVATAR_FB_LINK"); }
void SaveAvatarFBLink(const std::string& link) { Store().Set("PREF_AVATAR_FB_LINK", link); }
std::string GetDeviceID() { return Store().GetText("PREF_USER_DEVICE_ID"); }

float GetScaleJoystick() { return Store().GetFloat("Scale_Joystick", 1.2f); }
void SaveScaleJoystick(float scale) { Store().Set("Scale_Joystick", scale); }
float GetAlphaJoystick() { return Store().GetFloat("Alpha_Joystick", 0.6f); }
void SaveAlphaJoystick(float alpha) { Store().Set("Alpha_Joystick", alpha); }

int GetMaxZone() { return std::max(1, Store().GetInt("PREF_USER_INFO_MAX_ZONE")); }
void SaveMaxZone(int zone) { Store().Set("PREF_USER_INFO_MAX_ZONE", zone); }
int GetMaxLevel() { return std::max(0, Store().GetInt("PREF_USER_INFO_MAX_LEVEL")); }
void SaveMaxLevel(int level) { Store().Set("PREF_USER_INFO_MAX_LEVEL", level); }

int GetCountPlayCampaign() { return Store().GetInt("n_play_campaign"); }
void SetCountPlayCampaign(int count) { Store().Set("n_play_campaign", count); }
int GetCountLoseConstant() { return Store().GetInt("n_lose_constant"); }
void SetCountLoseConstant(int count) { Store().Set("n_lose_constant", count); }
int GetCountShowSalesProgress() { return Store().GetInt("n_json_daily"); }
void SetCountShowSalesProgress(int count) { Store().Set("n_json_daily", count); }
int GetSeasonDataBattlePass() { return Store().GetInt("season_data_bp"); }
void SetSeasonDataBattlePass(int season) { Store().Set("season_data_bp", season); }
void SetRealityDailyLogin(int total) { Store().Set("PREF_REALITY_DAILY_LOGIN", total); }
bool GetFirstPurchase() { return Store().GetInt("FIRSTPURCHASE") == 1; }
void SetFirstPurchase() { Store().Set("FIRSTPURCHASE", 1); }

bool GetRemoveAds(TypeRemoveAds type) { return Store().GetBool("rm_ads" + std::to_string(static_cast<int>(type))); }
void SaveRemoveAds(TypeRemoveAds type, bool isActive) {
  Store().Set("rm_ads" + std::to_string(static_cast<int>(type)), isActive);
  if (type == TypeRemoveAds::RM_OpenChest_Ads) Messages::EVENT_RM_ADS_OPEN_CHEST.Send();
  if (type == TypeRemoveAds::RM_LuckeyWhell_Ads) Messages::EVENT_RM_ADS_LUCKEYWHELL.Send();
}

float Get_ARPU_IAP() { return Store().GetFloat("arpu_iap"); }
void Save_ARPU_IAP(float iap) { Store().Set("arpu_iap", iap); }
float Get_ARPU_ADS() { return Store().GetFloat("arpu_ads"); }
void Save_ARPU_ADS(float ads) { Store().Set("arpu_ads", ads); }
std::string GetIndexItemOptionalPackage(const std::string& id) {
  return Store().GetText("IndexItemOptionalPackage" + id);
}
void SetIndexItemOptionalPackage(const std::string& id, const std::string& data) {
  Store().Set("IndexItemOptionalPackage" + id, data);
}

}  // namespace ZD::UserInfo
