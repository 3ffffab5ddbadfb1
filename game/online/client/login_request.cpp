#include "game/online/client/login_request.h"

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/device/social.h"
#include "game/online/client/login.h"
#include "game/online/cloud/user_data_services.h"
#include "game/online/pembrin_config.h"
#include "game/online/pembrin_services.h"

namespace ZD {

void MobileLoginRequest::Fields(engine::FieldList& f) {
  f("DeviceId", DeviceId)("AppVersion", AppVersion)("OS", OS)("DeviceModel", DeviceModel)("Platform", Platform);
  f("AppsflyerId", AppsflyerId)("AdvertisingId", AdvertisingId)("FirstOpen", FirstOpen)("AccessToken", AccessToken);
  f("PackageName", PackageName)("DataVersion", DataVersion);
}

MobileLoginRequest LoginRequest() {
  const engine::Device& device = engine::Service<engine::Device>();
  const std::optional<engine::SocialToken>& social = engine::Service<engine::Social>().Token();
  // TODO(services): with the player's consent, AdvertisingId of AdsManager and the attribution's install id.
  return {.DeviceId = PembrinUtils::GetDeviceId(),
          .OS = device.System(),
          .DeviceModel = device.Model(),
          .PackageName = PembrinConfig::package_name,
          .AppVersion = PembrinConfig::versionCode,
          .DataVersion = UserDataServices::DataChangeCount(),
          .FirstOpen = Login::NerverConnectToServer(),
          .AccessToken = social ? social->token : ""};
}

}  // namespace ZD
