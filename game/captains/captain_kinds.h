// Ranks and skills of captains. Numbers and names are stored and sent: they never change.
#pragma once

#include "game/data/ids/captain_ids.h"

namespace ZD {

// clang-format off
enum class ERankCaptain {
  F, D, C, B, A, S, SS, SR, SSR,
  SSR_1, SSR_2, SSR_3, SSR_4, SSR_5, SSR_6, SSR_7, SSR_8, SSR_9, SSR_10, SSR_11, SSR_12
};
// clang-format on
constexpr ERankCaptain operator+(ERankCaptain rank, int steps) { return ERankCaptain{static_cast<int>(rank) + steps}; }
constexpr ERankCaptain operator-(ERankCaptain rank, int steps) { return rank + -steps; }

enum class ESkillCaptain {
  Mini_Tower,
  Chase,
  Fire_sea,
  Missiles,
  Set_boom,
  Devour,
  Spike_World,
  High_voltage_electricity,
  Fighter_Zaroz,
  Bomber_Plane,
  Ghost_Screams,
  Poisonous_Sea,
  Damage_Shield,
  Support_Group,
  Explosive_Shield,
  Spider_Bullet,
  Posion_Airplane,
  Chainsaw_blade,
  Bouncing_Gun,
  Shock_Zaroz
};

inline constexpr int CAPTAINS = static_cast<int>(ECaptain::Tavi_Mald) + 1;
inline constexpr ECaptain NO_CAPTAIN{-1};

}  // namespace ZD
