// What a battle measures.
#pragma once

#include <array>

#include "game/app/trial.h"
#include "game/battle/robot/fight_watch.h"

namespace survey {

// Ten rows of the map, while the vehicle was on them.
struct Stretch {
  float seconds = 0, enemies = 0, empty = 0, lost = 0;  // lost: percent of the hit points
  int bottom = 0, top = 0;                              // its lines in the map's text
};

struct HalfMinute {
  float left = 0, lost = 0;  // percent of the hit points: at its end, and lost in it
};

struct Part {
  char what[60] = "";
  float percent = 0;
};
using Parts = std::array<Part, 20>;  // the largest ones

// Soldiers, vehicles and flyers of one kind who fell.
struct Kind {
  char who[40] = "";
  float all = 0, felt = 0;  // felt: who had threatened the vehicle before
};

// It goes from process to process as it is, so it refers to nothing.
struct Figures {
  ZD::Trial::EResult result = ZD::Trial::EResult::Stuck;
  double seconds = 0, boss = 0;   // of the whole fight, and of the boss's
  double cost = 0, soldiers = 0;  // percent of the hit points lost in his fight, and what percent of that to soldiers
  double enemies = 0;             // on screen, on average; without a guard's fight at a level's end
  double crowd = 0;               // as many at most for 95 % of the time
  double bullets = 0;
  double empty = 0, gap = 0;     // percent of the time without an enemy in view, and the longest such stretch
  double low = 0, burst = 0;     // percent of the hit points: the lowest, and the most lost within five seconds
  double lost = 0;               // in all, mending left out
  double dealt = 0;              // hit points taken off enemies a second, while there are any
  double kinds = 0, shots = 0;   // of the enemies that fought; percent of the volleys that behave the commonest way
  double felt = 0;               // percent of those who fell that had threatened the vehicle
  double above = 0, behind = 0;  // percent of what came near the vehicle, by the side from which it came
  bool hasComplained = false;
  std::array<Stretch, 50> stretches{};
  std::array<HalfMinute, 20> halfMinutes{};
  float truck = 0;               // percent of an escort's hit points in the end
  Parts harm, bossFight, worst;  // who took the hit points in all, in the boss fight, and in the worst five seconds
  Parts volleys, manners;        // who fires how, and how the shots are to be dodged
  std::array<Kind, 40> fallen{};
};

}  // namespace survey
