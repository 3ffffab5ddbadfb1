// The stages of boss mode: the bosses of levels 5 and 10 of each zone, in turn. tools/balance makes the table.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/data/rewards/package.h"
#include "game/data/tables/table.h"

namespace ZD {

struct GameMultiplier;

enum class EModeBossMission { CompleteLevel, CompleteLevel_TimePlay_Lesser_Minutes };

struct StageModeBossData {
  static constexpr int MISSIONS = 3;

  int level = 0;  // the stage, from 1
  float HPMultiplier = 1, DamageMultiplier = 1;
  std::array<std::string, MISSIONS> Missions;  // {Type:CompleteLevel_TimePlay_Lesser_Minutes}{Quantity:2}
  std::array<Package, MISSIONS> Rewards;
  void Fields(engine::FieldList& f);
};

class DataConfigModeBoss {
 public:
  float GetHp(int level) const { return Stage(level).HPMultiplier; }
  float GetDamage(int level) const { return Stage(level).DamageMultiplier; }
  GameMultiplier GetGameMulitpler(int level) const;

  // Where the campaign has its boss.
  static int ConvertLevelInCampaign(int level) { return level % 2 ? 5 : 10; }
  static int ConvertZoneInCampaign(int level) { return level % 2 + level / 2; }
  static std::string GetDescriptionConditionLevel(int level);

  std::string GetDescriptionMissionLevel(int level, int index) const;
  bool IsCompleteMission(int level, int index, float seconds) const;  // by a win in that time
  const Package& GetPackageMission(int level, int index) const { return Stage(level).Rewards.at(index); }
  std::shared_ptr<BasePackage> FirstReward(int level, int index) const;  // what stands for it on screens

  void Fields(engine::FieldList& f);

 private:
  const StageModeBossData& Stage(int level) const;  // throws when there is none
  std::vector<StageModeBossData> Data;
};

namespace Tables {
extern Table<DataConfigModeBoss> dataConfigModeBoss;
}

}  // namespace ZD
