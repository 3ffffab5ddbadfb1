// Counts a campaign battle's kills by kind and judges its boss fight. The encyclopedia gets both when the scene ends,
// however the battle went.
#pragma once

#include <map>
#include <set>

#include "engine/core/component.h"

namespace ZD {

class GameUnit;
enum class EInforMissionBoss;

class InforEnemyUnitDieCounter : public engine::Component {
 public:
  void OnCreated() override;
  void OnDisabled() override;

 private:
  void OnStartBattle();
  void OnUnitDie(GameUnit& unit);
  void OnBossDieEndGame(GameUnit& unit);
  void SaveCounterData();

  std::map<int, int> counterDie;  // by idEnemy
  int boss = -1;
  std::set<EInforMissionBoss> counterDieBoss;
  int countTemp = 0;  // units that must still fall
};

}  // namespace ZD
