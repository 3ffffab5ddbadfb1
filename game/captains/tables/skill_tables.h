// The numbers of the captains' skills: how often and how hard, what each effect reads, and what their levels cost.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/map.h"
#include "game/captains/captain_kinds.h"
#include "game/data/tables/table.h"

namespace engine {
class Picture;
}

namespace ZD {

class BaseActiveSkill;

struct InfoCostUpgradeLevel {
  int indexLevel = 0;  // before the step
  int medal = 0, coin = 0;
  void Fields(engine::FieldList& f);
};

// A level that it has no row for throws.
struct SkillCaptainStats {
  struct InfoSkillCaptain {
    int indexLevel = 0;
    int valueStats = 0;  // the attack, before bonuses
    ERankCaptain rankRequire{};
    void Fields(engine::FieldList& f);
  };

  ESkillCaptain eSkill{};
  engine::Asset<engine::Picture> iconSkill;
  float coolDown = 0;       // seconds
  int maxExcuteBattle = 0;  // uses in one battle
  std::string dataSkill;    // a brace text with the parameters of its effect
  std::vector<InfoSkillCaptain> lstInfoSkill;
  std::vector<InfoCostUpgradeLevel> lstInfoCost;
  void Fields(engine::FieldList& f);

  std::string Name() const;
  std::string Desc(int levelSkill) const;  // with colour marks
  float GetAtk(int level) const;           // a whole number, with what talent and VIP add now

  bool HasLevelInRank(ERankCaptain rank) const;
  int GetLevelFinishRank(ERankCaptain rank) const;  // of a rank without levels of its own: the last one
  bool EnoughRankUpgrade(int level, ERankCaptain rank) const;
  bool IsMaxLevelSkill(int level) const { return level >= static_cast<int>(lstInfoCost.size()); }
  std::vector<ERankCaptain> GetAllRankSkill() const;  // that have levels

  // From this level to the next, at full price.
  int GetMedalRequireUpgrade(int level) const { return CostAt(level).medal; }
  int GetCoinRequireUpgrade(int level) const { return CostAt(level).coin; }
  bool EnoughResourceUpgradeKill(int level, ERankCaptain rank) const;  // the player can raise it now

 private:
  const InfoCostUpgradeLevel& CostAt(int level) const;
};

struct DataBaseSkillCaptainCharacter {
  std::vector<SkillCaptainStats> dataSkill;
  void Fields(engine::FieldList& f);
  void Init();

  const SkillCaptainStats& GetBaseSkill(ESkillCaptain skill) const { return *dictSkill.At(skill); }
  static BaseActiveSkill* GetPrefabsSkill(ESkillCaptain skill);  // its effect's template; none when there is none

 private:
  engine::Map<ESkillCaptain, const SkillCaptainStats*> dictSkill;
};

struct InfoSkillCaptainMerge {
  int indexLevel = 0;
  int valueStats1 = 0, valueStats2 = 0;
  void Fields(engine::FieldList& f);
};

// The skills of merged captains have two attacks.
struct SkillCaptainStatsMerge {
  ESkillCaptain eSkill{};
  std::vector<InfoSkillCaptainMerge> lstInfoSkill;
  void Fields(engine::FieldList& f);

  float GetAtk1(int level) const;
  float GetAtk2(int level) const;
};

struct DatabaseSkillStatMerge {
  std::vector<SkillCaptainStatsMerge> dataSkill;
  void Fields(engine::FieldList& f);
  void Init();

  const SkillCaptainStatsMerge& GetBaseSkill(ESkillCaptain skill) const { return *dictSkill.At(skill); }

 private:
  engine::Map<ESkillCaptain, const SkillCaptainStatsMerge*> dictSkill;
};

namespace Tables {
extern Table<DataBaseSkillCaptainCharacter> dataBaseSkillCaptainCharacter;
extern Table<DatabaseSkillStatMerge> dataBaseSkillMergeCaptainCharacter;
}  // namespace Tables

}  // namespace ZD
