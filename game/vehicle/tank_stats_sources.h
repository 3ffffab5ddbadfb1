// What makes the vehicle's numbers when a battle begins, beside what this folder knows. BaseTank::Init asks for them by
// name at their turn: "Museum", "Captain", "Talents", "Vip", and last "Skills". The folder that owns one registers it:
//   static const TankStatsSource vip("Vip", [](BaseTank& tank) { ... });
#pragma once

#include <string_view>

namespace ZD {

class BaseTank;

struct TankStatsSource {
  using Apply = void (*)(BaseTank& tank);
  TankStatsSource(std::string_view name, Apply apply);
  static void Ask(std::string_view name, BaseTank& tank);  // nothing when nobody has registered it
};

}  // namespace ZD
