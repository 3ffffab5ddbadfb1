// The soldiers of the clock. Its skills are played again and again, and begin only once.
#pragma once

#include "engine/core/event.h"
#include "game/bosses/posting_skill.h"

namespace ZD {

class ClockSpawnSkill : public PostingSkill {
 public:
  void Play() override;

 protected:
  virtual engine::Routine _SpawnGround() = 0;

  bool actived = false;
};

// Waves on the ground, under a cap; and from StartSpawnCarrier on, slots that never stay empty.
class Boss16SpawnSkill : public ClockSpawnSkill {
 public:
  struct Slot {
    engine::Vec3 startSpawnPos, endSpawnPos;
    engine::LifeRef<Enemy> currentEnemy;
    void Fields(engine::FieldList& f);
  };

  int maxEnemyInMap = 5, maxEnemyToSpawn = 200;  // a wave comes whole, and also when they are just reached
  float spawnWaveDelay = 5;
  std::vector<engine::Vec3> BeginPosition, EndPosition;  // the last pair joins with the slots
  engine::Box PatrolBox{{0, 0}, {1, 1}}, CarrierPatrolBox{{0, 0}, {1, 1}};
  Recruit DataGround, DataCarrier;
  std::vector<Slot> staticSlots;
  float carrierHoldregionRadius = 0;
  engine::Ref<engine::SortingGroup> thisSortingGroup;  // those in slots are drawn right above it

  int totalEnemySpawned = 0, currentEnemy = 0;

  void StartSpawnCarrier() { Run(_SpawnOnCarrier()); }
  void Stop() override { StopRoutines(); }
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine _SpawnGround() override;
  engine::Routine _SpawnOnCarrier();
  void SpawnGround(const engine::Vec3& start, const engine::Vec3& end);
  void SpawnCarrier(Slot& slot);
  void OnEnemyDie() { --currentEnemy; }

  bool spawnAll = false;
};

// One soldier each time that it is switched on.
class ShieldSufferSpawner : public ClockSpawnSkill {
 public:
  std::vector<WaveData> Data;  // the first counts
  engine::Event<> OnSpawnDone;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine _SpawnGround() override;
};

}  // namespace ZD
