// A battle of survival: wave after wave, each a little stronger, until the vehicle dies or the player gives up. It
// draws each wave for the arena's gates and keeps the run's points.
#pragma once

#include "game/battle/gameplay_mode.h"
#include "game/modes/survival/survival_mode.h"

namespace ZD {

class GameplayMode_Survival : public GameplayMode {
 public:
  static inline Sole<GameplayMode_Survival> Instance;

  int GetTotalPoint() const { return totalPoint; }
  int GetTotalEnemy() const { return totalEnemy; }  // sent so far
  int TotalWave() const { return totalWave; }       // the number of the next one
  int MaxEnemyInMap() const { return maxEnemyInMap; }
  // Of the last wave.
  float GetDamageMulitiplier() const { return damage_mulitiplier; }
  float GetHpMulitiplier() const { return hp_mulitiplier; }

  int CalculatePoint(float totalHp);            // for a kill: adds and answers them
  static void ShowSkill(const GameUnit& unit);  // it may leave one

  // One for each gate; fewer when no kind that has a weight has room left.
  static SurvivalMode::Wave DrawWave(const std::vector<EnemySurvival>& kinds, int gates, int enemiesSent);

  void Init() override;
  engine::Routine InitMap() override;
  void PlayMusic() override;
  void ShowPartOfScreen(UIGamePlay& screen) override;
  engine::Routine WaitForRevival(float time) override;
  std::string_view EndWindow() const override;
  void GiveUp() override;
  ExitQuestion AskToExit() const override { return {"title_notice_exit_battle_surrvival"}; }

  void OnCreated() override { Instance = this; }
  void OnDisabled() override { Instance = nullptr; }

 private:
  void StartBattle();
  engine::Routine SendWaves();
  void SpawnEnemy(SurvivalMode& arena);

  float damage_mulitiplier = 1, hp_mulitiplier = 1;
  float timeDelay = 0;  // before the next wave
  int totalWave = 1, totalEnemy = 0, totalPoint = 0;
  int maxEnemyInMap = 0;  // with so many alive, a wave waits
};

}  // namespace ZD
