// What the game server's client tells of its session. While nobody is logged in, nothing of it holds.
#pragma once

#include <optional>

#include "engine/core/world.h"

namespace ZD {

enum class EUserRole { Player = 0, Tester = 1, Manager = 2, Admin = 99 };

struct ServerSession {
  explicit ServerSession(engine::World&) {}
  static ServerSession& Current() { return engine::World::Current().Part<ServerSession>(); }

  bool IsServerOnDevice = false;  // then the device counts as online, also without any network
  bool IsLogined = false;
  bool IsLoadDataSuccess = false;     // the player's data here is that of the server
  std::optional<EUserRole> UserRole;  // of the profile that the last login brought
};

}  // namespace ZD
