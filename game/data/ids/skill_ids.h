// Skills picked up during a battle. Numbers and names are stored and sent: they never change.
#pragma once

namespace ZD {

enum class IDSkill {
  Multishot,
  Front_Canon,
  Piercing_Shot,
  Diagonal_Canon,
  Poison_Strike,
  Thunder_Strike,
  Flame_Strike,
  Healing,
  Terrorist,
  Guardian,
  Berserker,
  Rage,
  IceStrike,
  ShockStrike,
  Attack_Boost_Minor,
  Attack_Spped_Boost_Minor,
  Crit_Master_Minor,
  HP_Boost,
  HP_Recover,
  Drone_Terrorist,
  Drone_Poison,
  Drone_Flame,
  Rage_2,
  Berserker_2,
  Drone_Ice_Strike
};

}  // namespace ZD
