// A level of the campaign, started so that the same seed gives the same battle, with the equipment that the balance
// expects there: for tools and tests that let the robot play.
#pragma once

#include <string>
#include <string_view>

#include "game/core/game_mode.h"
#include "game/data/ids/difficulty.h"

namespace ZD {

class RobotPlayer;

struct Trial {
  int zone = 1, level = 1;
  EModeCampaign difficulty = EModeCampaign::EASY;
  int seed = 1;
  std::string map;       // in place of the level's own: "Maps/Samples/guard", or its file
  bool isGeared = true;  // else with what the save holds
  std::string wears;     // another gun, hat, vehicle, captain or the like, in place of the expected one
  EModeGamePlay mode = EModeGamePlay::CAMPAIGN;  // in another, the level says only what the player wears
  int stage = 1;                                 // the road of an escort, or the stage of boss mode

  // By a tool's option: --map, --mode, --stage, --difficulty or --seed. False for another one, or a wrong value.
  bool Set(std::string_view option, const std::string& value);
  std::string MapTemplate() const;  // of the map that it plays: "Maps/Samples/guard"
  // In place of StartGame; runs the first frames. Throws when there is no such map.
  void Start() const;
  void WearGear() const;  // that alone, in a game that runs

  enum class EResult { Open, Won, Lost, Stuck };
  static EResult Result(const RobotPlayer& robot);  // the first death loses
  static const char* NameOf(EResult result);
  static void MendVehicle();
};

}  // namespace ZD
