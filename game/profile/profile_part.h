// A part of the profile that a higher folder owns. It joins by one line in that folder:
//   static const ProfilePart part("mapController", [](Player& player) { ... });
// The profile loads its parts in the order that player.cpp names.
#pragma once

#include <string_view>

namespace ZD {

class Player;

struct ProfilePart {
  using Run = void (*)(Player& player);
  ProfilePart(std::string_view name, Run load, Run save = nullptr);

  std::string_view name;
  Run load, save;
};

}  // namespace ZD
