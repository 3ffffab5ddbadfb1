// The arena of survival, on its map's root: which kinds of enemies come, the gates that let them out, and the town's
// guns, which nothing can hurt. It counts the run's enemies and keeps its clock.
#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"

namespace ZD {

class Enemy;
class GameUnit;
class HouseSpawnSurvival;
class SurvivalSpawner;

struct EnemySurvival {
  std::string EnemyType;  // its row in dataSurvivalMode
  engine::Ref<Enemy> unitTemplate;
  int maxStackInMap = 0;  // in one wave
  void Fields(engine::FieldList& f);
};

class SurvivalMode : public engine::Component {
 public:
  struct ModeData {
    int Time = 0;  // whole seconds of running battle
    int64_t EnemiesSpawned = 0, EnemiesKilled = 0;
  };
  using Wave = std::vector<engine::Ref<Enemy>>;  // a template for each gate, or for the first ones

  static inline Sole<SurvivalMode> Instance;

  std::vector<EnemySurvival> lstEnemy;
  int TotalEnemyInMap = 0;                   // let out and alive
  engine::Event<const ModeData&> OnUpdated;  // each frame while the battle runs

  void ChangeLayerUnitImmortal();  // once the map stands
  void Go();
  engine::Routine SpawnEnemy(Wave gameUnits);  // a gate a frame

  int MaxGate() const { return static_cast<int>(houseSpawnSurvivals.size()); }
  int GetTotalEnemySpawned() const { return static_cast<int>(enemiesSpawned); }
  int GetTotalEnemyKill() const { return static_cast<int>(enemiesKilled); }
  const ModeData& Data() const { return data; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override { Instance = this; }
  void OnFrame() override;
  void OnDisabled() override { Instance = nullptr; }

 private:
  void ActiveUnitImmortal();
  void OnEnemyDie(Enemy& enemy);

  std::vector<engine::Ref<HouseSpawnSurvival>> houseSpawnSurvivals;
  std::vector<engine::Ref<SurvivalSpawner>> SurvivalSpawners;
  std::vector<engine::Ref<GameUnit>> UnitImmortal;

  engine::Ref<GameUnit> Target;  // the vehicle, once the battle has started
  ModeData data;
  int64_t enemiesSpawned = 0, enemiesKilled = 0;
  float timerUpdate = 0;  // towards the next second
};

}  // namespace ZD
