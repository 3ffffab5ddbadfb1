// What the player may roll for before a battle against the world boss: more attack, more hit points, and four skills.
// Each roll costs more than the last, and replaces its result. All is saved at once, and kept until a battle or a day
// begins.
#pragma once

#include <optional>
#include <vector>

#include "game/data/ids/skill_ids.h"
#include "game/profile/trade.h"

namespace ZD {

enum class ERollWB { Atk, Hp, Skill };

class BonusRolls {
 public:
  static constexpr int SLOTS = 4;

  // Rows of the table's percents; -1 before a roll.
  static int GetIndexAtk();
  static int GetIndexHp();
  static std::optional<IDSkill> GetIndexSkill(int slot);

  static int GetCountRandom(ERollWB kind);
  static int MaxCountRandom(ERollWB kind);
  static int GetCashRoll(ERollWB kind);  // of the next one
  static bool CanRoll(ERollWB kind);     // one is left, and could bring something better
  static Trade Roll(ERollWB kind);
  static void ResetBonus();

  static const std::vector<IDSkill>& ListSkill();  // that can be rolled
  static std::optional<IDSkill> SkillOfVehicle();  // rolled again, it adds nothing

 private:
  static void RandomAtkBonus();
  static void RandomHpBonus();
  static void RandomSkill();
};

}  // namespace ZD
