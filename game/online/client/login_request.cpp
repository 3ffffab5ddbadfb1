/*
 * Gathers what the game tells the server at login and names the fields of these messages for the
 * wire. LoginRequest reads the device, the configuration, the save and the social network afresh
 * at each call, so a changed consent or access token counts from the next login on.
 */
#include "game/online/client/login_request.h"

#include "engine/device/analytics.h"
#include "engine/device/device.h"
#include "engine/device/service.h"
#include "game/data/config/pembrin_config.h"
#include "game/online/client/login.h"
#include "game/online/cloud/user_data_services.h"
#include "game/online/pembrin_services.h"
#include "game/services/ads/ads_manager.h"
#include "game/services/social/fb_manager.h"
#include "game/services/ui_popup_gdpr.h"

namespace ZD {

void MobileLoginRequest::Fields(engine::FieldList& f) {
  f("DeviceId", DeviceId)("AppVersion", AppVersion)("OS", OS)("DeviceModel", DeviceModel)("Platform", Platform);
  f("AppsflyerId", AppsflyerId)("AdvertisingId", AdvertisingId)("FirstOpen", FirstOpen)("AccessToken", AccessToken);
  f("PackageName", PackageName)("DataVersion", DataVersion);
}

void SetNameRequest::Fields(engine::FieldList& f) { f("DisplayName", DisplayName); }
void SetAvatarRequest::Fields(engine::FieldList& f) { f("Avatar", Avatar); }

MobileLoginRequest LoginRequest() {
  const engine::Device& device = engine::Service<engine::Device>();
  const bool hasAgreed = UIPopupGDPR::HasAgreed();
  // Designated initializers must keep the order in which the struct declares its members. Platform
  // is not set and goes out as 0.
  return {.DeviceId = PembrinUtils::GetDeviceId(),
          .OS = device.System(),
          .DeviceModel = device.Model(),
          .PackageName = PembrinConfig::package_name,
          .AppVersion = PembrinConfig::versionCode,
          .DataVersion = UserDataServices::DataChangeCount(),
          .FirstOpen = Login::NerverConnectToServer(),
          .AppsflyerId = hasAgreed ? engine::Service<engine::Attribution>().DeviceId() : "",
          .AdvertisingId = hasAgreed ? AdsManager::GetAdvertiserId() : "",
          .AccessToken = FBManager::Current().AccessToken()};
}

}  // namespace ZD
