// How far one captain has come, and what that makes of the captain's numbers. Prices here are the full ones.
#pragma once

#include <string>

#include "game/captains/captain_kinds.h"

namespace ZD {

struct BaseCaptainCharacter;
struct DataRankCaptain;

enum class ECaptainStat { Level = 1, Atk, Hp };

struct InfoCaptain {
  ECaptain IDCaptain{};
  ERankCaptain IDRank{};
  int LevelCaptain = 0;  // stays when the rank rises
  int LevelSkill = 0;

  static InfoCaptain AtStart(ECaptain captain);  // as the captain joins
  const BaseCaptainCharacter& Base() const;
  const DataRankCaptain& Rank() const;

  int GetMaxLevel() const;
  int GetMaxSkillLevel() const;
  bool IsMaxLevelInRank() const { return LevelCaptain >= GetMaxLevel(); }
  bool IsCaptainMaxRank() const;
  bool CanUpgradeRank() const { return !IsCaptainMaxRank(); }
  bool IsCaptainMaxium() const { return IsMaxLevelInRank() && IsCaptainMaxRank(); }

  int GetHp() const;
  int GetAtk() const;

  // To reach the next level, or this one.
  int GetQuantityDogTagUpgradeLevel() const { return GetQuantityDogTagUpgradeLevel(LevelCaptain + 1); }
  int GetQuantityCoinUpgradeLevel() const { return GetQuantityCoinUpgradeLevel(LevelCaptain + 1); }
  static int GetQuantityDogTagUpgradeLevel(int level);
  static int GetQuantityCoinUpgradeLevel(int level);
  // There is a next one, and the player can pay for it.
  bool CanUpgradeLevel() const;
  bool EnoughResourceUpgradeRank() const;

  int GetIncreaseAtkPerLevel() const;
  int GetIncreaseHpPerLevel() const;
  int GetIncreaseAtk_UpgradeRank() const;  // 0 at the last rank
  int GetIncreaseHp_UpgradeRank() const;
  std::string GetBonusAttribute(ECaptainStat stat) const;  // what the next upgrade adds, in green; or empty

 private:
  int CountedLevel() const {
    return IsCaptainMaxium() ? LevelCaptain - 1 : LevelCaptain;
  }  // the very last adds nothing
};

}  // namespace ZD
