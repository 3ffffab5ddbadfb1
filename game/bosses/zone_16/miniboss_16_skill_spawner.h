// Sends a wave of soldiers down from the giant's rampart, each along a curve of three points. All such spawners share
// their limits.
#pragma once

#include "engine/core/math.h"
#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class Miniboss16SkillSpawner : public BaseSkillAction {
 public:
  engine::Ref<Enemy> Prefab;
  int NumEnemiesOn1Way = 5;
  float TimeBetween = 1;  // before each
  int TotalAllEnemy = 100, TotalMaxEnemyInMap = 20;
  std::vector<engine::Ref<engine::Object>> PosStart;
  engine::Ref<engine::Object> PosMaxDistancePlayer;  // the curves end at its height
  float HoldRegionRadius = 10;

  std::vector<engine::Vec3> PatrolPath;               // the last curve,
  std::vector<engine::Ref<engine::Object>> DebugLog;  // and markers that show it, if any

  void Play() override { Run(SpawnerCrep()); }
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine SpawnerCrep();
  void SpawnOne();
  std::vector<engine::Vec3> CurveFrom(const engine::Vec3& start) const;
  void OnEnemyDie();
};

}  // namespace ZD
