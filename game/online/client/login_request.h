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

// By these two the server shows a player to others.
struct SetNameRequest {
  static constexpr const char* NAME = "SET_NAME";
  std::string DisplayName;
  void Fields(engine::FieldList& f);
};
struct SetAvatarRequest {
  static constexpr const char* NAME = "SET_AVATAR";
  std::string Avatar;  // "a3|f2"
  void Fields(engine::FieldList& f);
};

// Answered by a push.
struct RemoteConfigRequest {
  static constexpr const char* NAME = "GET_REMOTE_CONFIG";
};

}  // namespace ZD
