// Brings units into the battle once its condition holds. Each family says in SpawnRun what comes out when; this counts
// them, tells when they have died, and begins anew if it loops.
#pragma once

#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/battle/spawners/base_activator.h"
#include "game/battle/spawners/start_condition.h"

namespace engine {
class Collider;
class SortingGroup;
}  // namespace engine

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
  void GiveUp();  // whatever it waits for and does: nobody comes any more

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnStarted() override;
  void OnDisabled() override;

 protected:
  virtual void SetOff() { Restart(); }  // what Go comes to
  virtual engine::Routine SpawnRun();
  virtual float GetIncreaseValue() const { return 1; }
  virtual void InitEnemyStats(Enemy& /*enemy*/) {}
  virtual void OnUnitDieHandler(GameUnit& unit);  // of this spawner's
  void OnOwnerDieHandler(GameUnit& owner) override;

  // The steps of bringing an enemy: it appears and is counted, gets its orders, and walks to where it belongs.
  Enemy& Place(const Enemy& kind, const engine::Vec3& position, float angle = 0, const engine::Vec3& scale = {1, 1, 1});
  void Order(Enemy& enemy, const engine::Box& patrol, const engine::Vec3& home) const;
  static void SendHome(Enemy& enemy);
  void CountDeathOf(GameUnit& unit);  // in this life of it
  static void SortLike(Enemy& enemy, const engine::SortingGroup& group);

  // TotalUnit of a list of waves: those without a kind count nothing.
  template <class Wave, class Kind>
  int Planned(const std::vector<Wave>& waves, Kind Wave::*kind, int Wave::*count) const {
    int total = 0;
    for (const Wave& wave : waves)
      if (!Loop && wave.*kind) total += wave.*count;
    return total;
  }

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
