// The stored values of the profile that no inventory owns, a reader and a writer each. The keys are those of the cloud
// save. For .cpp files only, and complete: a feature declares its own keys in its folder, see game/core/saved.h.
#pragma once

#include <string>
#include <string_view>

namespace ZD {

enum class TypeRemoveAds { None, RM_LuckeyWhell_Ads, RM_OpenChest_Ads };

namespace UserInfo {

// Who the player is. Changes of names are told on the bus as "LOAD_NAME_USER".
std::string GetName();  // chosen by the player
void SaveName(const std::string& name);
std::string GetDisplayName();  // by the server
void SaveDisplayName(const std::string& name);
std::string GetNameDefault();  // of a guest, drawn at the first use
std::string GetUserId();       // of the server; empty before the first login
void SaveUserId(const std::string& id);
std::string GetFBId();
void SaveFBId(const std::string& id);
std::string GetAvatarFBLink();
void SaveAvatarFBLink(const std::string& link);
std::string GetDeviceID();

float GetScaleJoystick();
void SaveScaleJoystick(float scale);
float GetAlphaJoystick();
void SaveAlphaJoystick(float alpha);

// How far the campaign is unlocked: the highest zone, and the levels done in it.
int GetMaxZone();
void SaveMaxZone(int zone);
int GetMaxLevel();
void SaveMaxLevel(int level);

int GetCountPlayCampaign();
void SetCountPlayCampaign(int count);
int GetCountLoseConstant();  // battles of the campaign lost in a row
void SetCountLoseConstant(int count);
int GetCountShowSalesProgress();
void SetCountShowSalesProgress(int count);
int GetSeasonDataBattlePass();
void SetSeasonDataBattlePass(int season);
void SetRealityDailyLogin(int total);
bool GetFirstPurchase();
void SetFirstPurchase();
bool GetRemoveAds(TypeRemoveAds type);
void SaveRemoveAds(TypeRemoveAds type, bool isActive);
float Get_ARPU_IAP();  // what the player has paid
void Save_ARPU_IAP(float iap, bool isLog = false);
float Get_ARPU_ADS();  // what ads have earned
void Save_ARPU_ADS(float ads, bool isLog = false);
std::string GetIndexItemOptionalPackage(const std::string& id);
void SetIndexItemOptionalPackage(const std::string& id, const std::string& data);

}  // namespace UserInfo

}  // namespace ZD
