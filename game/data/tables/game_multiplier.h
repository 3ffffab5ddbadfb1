// How much stronger enemies are in this battle than their tables say.
#pragma once

#include <string>

#include "game/core/game_mode.h"

namespace ZD {

struct GameMultiplier {
  float HP = 1;
  float Damage = 1;  // of units, bullets of their skills, and dangerous ground
  float MoveSpeed = 1;
  float SkillBulletSpeed = 1;

  std::string ToString() const;

  // The battle's: the one that its mode has for the level being played, unless another was set up.
  static GameMultiplier& GetInstance();
  static void Setup(const GameMultiplier& multiplier);
  static void Dispose();  // at the end of a battle: the next one has its own
};

// What a mode answers for the level being played. Modes without one leave enemies as they are. Written once, in the
// mode's own .cpp: static const ModeMultiplier multiplier(EModeGamePlay::ESCORT, [] { return GameMultiplier{...}; });
struct ModeMultiplier {
  ModeMultiplier(EModeGamePlay mode, GameMultiplier (*get)());
};

}  // namespace ZD
