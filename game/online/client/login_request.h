// What the game says of itself when it logs in.
#pragma once

#include <string>

#include "engine/core/fields.h"

namespace ZD {

struct MobileLoginRequest {
  static constexpr const char* NAME = "MOBILE_LOGIN_REQUEST";
  std::string DeviceId, OS, DeviceModel, PackageName;
  int AppVersion = 0, Platform = 0, DataVersion = 0;
  bool FirstOpen = false;
  std::string AppsflyerId, AdvertisingId;  // empty without the player's consent
  std::string AccessToken;                 // of the social network
  void Fields(engine::FieldList& f);
};

MobileLoginRequest LoginRequest();

// Answered by a push.
struct RemoteConfigRequest {
  static constexpr const char* NAME = "GET_REMOTE_CONFIG";
};

}  // namespace ZD
