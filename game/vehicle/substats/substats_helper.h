// Applies substats, the extra effects of equipment, vehicles, captains and collections, to who fights with them.
#pragma once

#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/utils/brace_text.h"
#include "game/units/game_unit.h"
#include "game/vehicle/stats/bullet_stats.h"
#include "game/vehicle/stats/tank_stats.h"

namespace ZD {

// Whose numbers change: the battle's vehicle, and the drone that carries the substat, if one does.
struct SubstatTarget {
  GameUnit& vehicle;
  TankStats& tank;
  BulletStats& bullets;

  GameUnit* drone = nullptr;
  DroneStats* droneStats = nullptr;
  DroneBulletStats* droneBullets = nullptr;
};

namespace SubstatsHelper {

// Once for each call: a second one applies it again. One of an unknown type, or one that can't be read, is logged.
void AddSubstatsToCharacter(const Helper::SubStats& dictStats, const SubstatTarget& target);

// Required numbers of a substat; Share is a percentage as a fraction.
float Number(const Helper::SubStats& record, const char* key);
inline float Share(const Helper::SubStats& record, const char* key) { return Number(record, key) / 100; }
int Count(const Helper::SubStats& record, const char* key);
bool Flag(const Helper::SubStats& record, const char* key);

std::vector<std::string_view> Types();  // all that have an effect

// Whether one of those applied after it takes its place.
bool IsReplaced(const std::string& substat, std::span<const std::string> later);

}  // namespace SubstatsHelper

// What a type of substats does. It joins by standing in its own file:
//   static const SubstatEffect coins({"COIN_BONUS"}, [](const SubStats& record, const SubstatTarget& target) { ... });
struct SubstatEffect {
  using Apply = void (*)(const Helper::SubStats& record, const SubstatTarget& target);
  struct Replaces {  // a second substat of the type takes the place of the first; else they add up
    Apply apply;
  };
  SubstatEffect(std::initializer_list<std::string_view> types, Apply apply);
  SubstatEffect(std::initializer_list<std::string_view> types, Replaces effect);
};

}  // namespace ZD
