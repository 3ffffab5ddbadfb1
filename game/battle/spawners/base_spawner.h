// Brings units into the battle once its condition holds. Each family says in SpawnRun what comes out when; this counts
// them, tells when they have died, and begins anew if it loops.
#pragma once

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/battle/spawners/base_activator.h"
#include "game/battle/spawners/start_condition.h"

namespace engine {
class Collider;
}

namespace ZD {

class Enemy;

class BaseSpawner : public BaseActivator {
 public:
  engine::Ref<engine::Object> Target;  // the vehicle unless said
  float BeginDelay = 0, EndDelay = 0;  // around each run
  float DelayForSpawnAnim = 1;         // from OnGameUnitBeforeSpawned to the unit
  bool Loop = true;                    // runs for ever; nobody can wait for the deaths of its units
  engine::Ref<engine::Collider> PathFindingCollider;
  bool DisableColliderWhenHidden = true;  // it blocks the way only while the spawner works
  StartCondition start;

  bool spawnEnd = false;                 // a run has ended
  bool allUnitInThisSpawnerDie = false;  // all that it will ever make
  engine::Event<> OnGameUnitBeforeSpawned;
  engine::Event<Enemy&> OnEnemyDied;
  engine::Event<BaseSpawner&> OnAllGameUnitDied;

  virtual int TotalUnit() const { return 0; }  // planned; 0 when it loops
  int EnemyCount() const { return enemyCount; }
  int TotalUnitDied() const { return totalUnitDied; }
  bool IsActive() const { return isActive; }
  void SetIsActive(bool on) { isActive = on; }

  virtual void Go();
  virtual void Begin() { OnBeginWave.Raise(); }
  virtual void End();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStarted() override;
  void OnDisabled() override;

 protected:
  virtual engine::Routine SpawnRun();
  virtual float GetIncreaseValue() const { return 1; }
  virtual void InitEnemyStats(Enemy& /*enemy*/) {}
  virtual void OnUnitDieHandler(GameUnit& unit);  // of this spawner's
  void OnOwnerDieHandler(GameUnit& owner) override;

  void SetBlocking(bool on);  // switches its PathFindingCollider, and tells the grid of ways
  void Restart();             // the run, from its beginning
  engine::RoutineHandle spawnRunHandle;
  int enemyCount = 0;         // made so far
  int currentEnemyCount = 0;  // alive
  int totalUnitDied = 0;

 private:
  engine::Routine EndLater();
  void Block(bool on);
  bool isActive = false, hasStarted = false;
};

}  // namespace ZD
