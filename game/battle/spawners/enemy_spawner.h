// A building that lets out enemies once the vehicle is near, until it is shot down. Its waves follow one another: of
// enemies that come one by one and patrol for themselves, or of a group that marches in rows.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "game/enemy/formations/group_patrol.h"

namespace ZD {

struct SpawnerStats;

// One wave.
class SpawnData {
 public:
  engine::Ref<Enemy> EnemyTemplate;  // the spawner's unless said
  int NumEnemy = 1;                  // of a wave without a group
  float SpawnDelay = 1;              // before the wave, and half a second more
  bool UseRandomInterval = false;
  float SpawnInterval = 1, SpawnIntervalMin = 1, SpawnIntervalMax = 2;  // between two enemies
  float StartSpeed = 1;                                                 // on the way to their places

  bool UseGroup = false;
  int Columns = 2, Rows = 2;
  float SpaceX = 0.5f, SpaceY = 0.5f;
  std::vector<engine::Vec2> Positions;  // of the members around the group's place

  int Total() const { return UseGroup ? Columns * Rows : NumEnemy; }
  float Interval() const;
  void CreateFormation();
  void Fields(engine::FieldList& f);

  // While the group marches: its place, its members by their positions, and how many of them have arrived in it.
  engine::Ref<engine::Object> GroupTransform;
  std::vector<engine::LifeRef<Enemy>> Enemies;
  int ready = 0;
  float updateTime = 0;
  void OnUpdateGroup(float patrolSpeed);  // sends the members after the group's place
};

class EnemySpawner : public GameUnit {
 public:
  using EnemySpawnEvent = engine::Event<Enemy&>;

  engine::Ref<Enemy> EnemyTemplate;
  engine::Asset<SpawnerStats> stats;
  bool canDestroy = true;
  float UnitStartRotation = 0;
  std::vector<SpawnData> SpawnList;

  // All of these lie in the world.
  engine::Vec3 DetectPosition;  // the vehicle begins the first wave this close to it
  float DetectRadius = 3;
  engine::Vec2 FormationPosition;  // where they walk to first
  engine::Box PatrolBox{{-2, -2}, {2, 2}};
  std::vector<engine::Vec3> PatrolPath;
  ZD::PatrolType PatrolType = ZD::PatrolType::Path;
  float PatrolSpeed = 5, PatrolDelayTime = 1;  // the delay stands between two ways of a group
  bool IsClosedPath = true;

  engine::Event<> OnWaveStart, OnWaveEnd, OnDie;
  UnitHpChangedEvent OnHpChanged;
  EnemySpawnEvent OnEnemySpawned;

  int TotalEnemy() const;                         // that it can ever let out; none when nobody can shoot it down
  int ActiveEnemy() const { return numEnemies; }  // that it has let out
  void Spawn();                                   // the next wave
  void LoadData();                                // its hit points
  void Destroy() { canSpawn = false; }            // ends the running wave

  using GameUnit::TakeDamage;
  void TakeDamage(float value, bool needCalculateReduceDamage = true) override;
  void Die() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { activated = false; }
  void OnStarted() override;
  void OnFrame() override;

 private:
  engine::Routine SpawnSingly(size_t wave);
  engine::Routine SpawnGroup(size_t wave);
  Enemy& Release(const SpawnData& wave);
  void Send(Enemy& enemy, engine::Vec2 place, size_t wave);
  void CountMember(size_t wave);
  engine::Routine GroupPatrol(size_t wave);

  size_t waveIndex = 0;
  int numEnemies = 0;
  bool activated = false, canSpawn = true, died = false;
  PatrolCourse course;
};

}  // namespace ZD
