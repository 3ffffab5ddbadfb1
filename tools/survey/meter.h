// Adds up what a battle shows while it runs.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "game/battle/robot/fight_watch.h"
#include "tools/survey/figures.h"

namespace survey {

bool IsBossFight();  // from his entrance until he has fallen

class Meter {
 public:
  static constexpr int RATE = 60;  // frames a second

  void Watch(ZD::BaseTank& vehicle, int frame);  // each frame of the fight
  void Fall() { hp.push_back(0); }
  Figures Sum() const;

 private:
  using Harm = std::map<std::string, float>;  // percent of the hit points, by who took them
  static constexpr int FRAMES_A_LOOK = 12;
  static constexpr double LOOK = static_cast<double>(FRAMES_A_LOOK) / RATE;

  void Look(float row);
  void AddHalfMinutes(Figures& sum) const;
  void CountDamage(const std::vector<ZD::GameUnit*>& seen);

  std::optional<ZD::FightWatch> fight;
  std::vector<double> enemies, hp;     // at each look
  std::vector<Harm> harm;              // until each look
  Harm harmBeforeBoss, harmAfterBoss;  // until his fight began and ended
  std::array<Stretch, 50> stretches;
  double boss = 0, crowds = 0, crowdLooks = 0, bullets = 0, bulletLooks = 0, dealt = 0;
  std::vector<std::pair<engine::Ref<ZD::GameUnit>, float>> foes;  // with their hit points at the last look
};

}  // namespace survey
