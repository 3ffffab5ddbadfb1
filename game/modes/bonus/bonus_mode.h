// Stands on the root of a bonus level. It starts the level's spawners, counts whom they let out and who falls, sets off
// further spawners by that count, and counts the seconds down. It neither ends nor pays the battle.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/core/sole.h"

namespace ZD {

class BonusLevelSpawner;

class BonusMode : public engine::Component {
 public:
  static inline Sole<BonusMode> Instance;

  struct ActiveByNumEnemiesData {
    int64_t NumEnemies = 10;
    engine::Ref<BonusLevelSpawner> SpawnerToActive;
    bool isDone = false;

    void OnEnemiesSpawned(int64_t count);
    void Fields(engine::FieldList& f);
  };

  engine::Event<float> WaveBonusUpdate;  // each second, with those that are left
  engine::Event<BonusMode&, int64_t> OnNumEnemiesSpawned;
  engine::Event<int64_t> OnNumEnemiesKilled;

  void Go();
  void KilledEnemy() { ++enemiesKilled; }  // one that no spawner has made; nobody is told
  void InitTimeCounter(float time) { timeCounter = time; }
  void LoadNormalSpawners();  // all of the scene that aren't special
  int64_t EnemiesKilled() const { return enemiesKilled; }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnStarted() override;

 private:
  void Watch(BonusLevelSpawner& spawner);
  void CountSpawned();
  void CountKilled() { OnNumEnemiesKilled.Raise(++enemiesKilled); }
  engine::Routine CountDown();

  bool AutoStart = true;
  std::vector<engine::Ref<BonusLevelSpawner>> Spawners;
  std::vector<ActiveByNumEnemiesData> ActiveByNumEnemies;
  float timeCounter = 60;
  int64_t enemiesSpawned = 0, enemiesKilled = 0;
};

}  // namespace ZD
