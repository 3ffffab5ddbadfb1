// One battle, played by the robot and measured.
#pragma once

#include <string>

#include "game/app/trial.h"
#include "tools/survey/figures.h"
#include "tools/survey/strip.h"

namespace survey {

struct Run {
  ZD::Trial trial;
  std::string with;   // a skill of the battle, or what the trial wears in place of the expected thing
  float damage = 1;   // of the enemies, times what the level's table says
  std::string strip;  // the file for its pictures, if any
  EStrip stripKind = EStrip::Whole;
  std::string sounds;  // the file for what is heard, if any

  std::string Level() const { return std::to_string(trial.zone) + "-" + std::to_string(trial.level); }
  std::string Name() const { return Level() + " seed " + std::to_string(trial.seed); }
  Figures Play() const;
};

}  // namespace survey
