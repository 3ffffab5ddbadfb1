// Sends out the world boss's escorts, wave after wave, while there aren't too many. All its places lie in the world.
#pragma once

#include <vector>

#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class GameUnit;

class WorldBossSpawnSkill : public BaseSkillAction {
 public:
  struct WaveData {
    engine::Ref<Enemy> Prefab;
    engine::Vec3 Scale{1, 1, 1};
    float StartRotation = 0;
    void Fields(engine::FieldList& f);
  };

  std::vector<WaveData> enemyPrefabs;  // each enemy is drawn from them
  float DamageMultiple = 1, HpMultiple = 1, MoveSpeedMultiple = 1;
  engine::Vec3 WaveStart, WaveEnd, StartPosition;
  float HoldRegionRadius = 7;
  engine::Box PatrolBox{{0, 0}, {1, 1}};
  float StartDelay = 3, interval = 4, timeCheck = 0.2f;
  int numbEnemyInWave = 1;
  int maxEnemyInMap = 10;  // no wave begins at so many, but one may go beyond

  int EnemyCount() const { return _enemyCount; }
  void Play() override;
  void Fields(engine::FieldList& f) override;

 private:
  Enemy& Spawn(const WaveData& kind);
  engine::Routine IESpawn();
  void OnUnitDieHandler(GameUnit& unit);
  void InitEnemyStats(Enemy& enemy) const;

  int _enemyCount = 0;
};

}  // namespace ZD
