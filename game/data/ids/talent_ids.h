// The talents. Numbers and names are stored and sent: they never change.
#pragma once

namespace ZD {

enum class ETalentType {
  Power,
  Strength,
  Agile,
  HeadShot,
  Glory,
  Recover,
  IronBulwalk,
  TimeReward,
  ItemAbsorption,
  BonusCoin,
  SKillPower,
  SkillCooldown
};

}  // namespace ZD
