// What the server knows of the player who logged in.
#pragma once

#include <string>
#include <vector>

#include "engine/core/data.h"
#include "engine/core/fields.h"
#include "game/core/server_session.h"

namespace ZD {

// What an answer says of the server's copy of the save.
struct CloudCopy {
  int DataVersion = 0;
  engine::Data Data;                 // its values by key, when they are to take the place of those here
  std::vector<std::string> AllKey;   // the keys that it covers; "*" is every one
  std::vector<std::string> ListKey;  // more of them, each with its kind: "INT|key", "FLO|", "STR|", "BOOL|"
  bool UploadAll = false;            // the server has none, and asks for one

  bool HasData() const { return !Data.AsObject().empty(); }
  void Fields(engine::FieldList& f);
};

struct ProfileModel : CloudCopy {
  std::string PembrinId, DisplayName, CountryCode;
  std::string AvatarUrl;  // "avatar|frame"
  std::string FacebookId, GoogleId, AppleId, GameCenterId;
  float LTVInApp = 0;  // what the player has paid
  bool NewlyCreated = false;
  EUserRole UserRole = EUserRole::Player;
  std::string CurrentTime, CreatedAt;
  engine::Data Settings;

  void Fields(engine::FieldList& f);
};

}  // namespace ZD
