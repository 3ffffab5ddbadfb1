// The soldiers of the clock. Its skills are played again and again, and begin only once. Places and boxes lie around
// the skill.
#pragma once

#include "engine/core/event.h"
#include "engine/core/math.h"
#include "game/enemy/ai/base_skill_action.h"

namespace engine {
class SortingGroup;
}

namespace ZD {

class GameUnit;

// What both share: a soldier appears, gets his orders and walks to his post.
class PostingSkill : public BaseSkillAction {
 public:
  struct Recruit {
    engine::Ref<Enemy> Prefab;
    engine::Vec3 Scale{1, 1, 1};
    void Fields(engine::FieldList& f);
  };

  float HoldRegionRadius = 10;
  float MoveSpeedMultiplier = 1;

  void Play() override;
  void Fields(engine::FieldList& f) override;

 protected:
  struct Orders {
    engine::Vec3 start, end;
    engine::Box patrol;  // in the world
    float holdRadius = 0, angle = 0;
  };
  virtual engine::Routine _SpawnGround() = 0;
  Enemy& Post(const Recruit& recruit, const Orders& orders) const;

  bool actived = false;

 private:
  void InitEnemyStats(Enemy& enemy) const;
};

// Waves on the ground, under a cap; and from StartSpawnCarrier on, slots that never stay empty.
class Boss16SpawnSkill : public PostingSkill {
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
  void ChangeSortingOder(GameUnit& unit) const;
  void OnEnemyDie() { --currentEnemy; }
  engine::Box InWorld(const engine::Box& box) const;

  bool spawnAll = false;
};

// One soldier each time that it is switched on.
class ShieldSufferSpawner : public PostingSkill {
 public:
  struct WaveData : Recruit {
    float Delay = 0, StartRotation = 0;
    engine::Vec3 StartOffset, FinishOffset;
    void Fields(engine::FieldList& f);
  };

  std::vector<WaveData> Data;  // the first counts
  engine::Event<> OnSpawnDone;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine _SpawnGround() override;
};

}  // namespace ZD
