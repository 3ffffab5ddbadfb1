// A hole in the hedge or a building from which enemies come in waves. Each walks to a place and patrols around it. Only
// so many of them live at a time; the next one waits for room.
#pragma once

#include <vector>

#include "game/battle/spawners/opening_spawner.h"

namespace ZD {

class CampaignEnemySpawner : public OpeningSpawner {
 public:
  struct WaveData {
    engine::Ref<Enemy> Prefab;
    int NumEnemies = 5;
    float Interval = 1;             // before each but the first
    float Delay = 0, EndDelay = 0;  // around the wave
    engine::Vec3 StartOffset, FinishOffset;
    engine::Vec3 Scale{1, 1, 1};
    float StartRotation = 0;
    void Fields(engine::FieldList& f);
  };

  // Where they come out and where they walk to, around the spawner.
  engine::Vec3 BeginPosition{-1, -1}, EndPosition{-2, -2};
  engine::Box PatrolBox{{0, 0}, {1, 1}};  // in the world
  int MaxEnemiesInMap = 10;
  float HoldRegionRadius = 10, MoveSpeedMultiplier = 1;
  std::vector<WaveData> Data;

  int TotalUnit() const override { return Planned(Data, &WaveData::Prefab, &WaveData::NumEnemies); }

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine SpawnRun() override;
  virtual engine::Routine SpawnWave(WaveData wave);
  virtual Enemy& Spawn(const WaveData& wave);
  void InitEnemyStats(Enemy& enemy) override;
  void Release(const WaveData& wave);  // one, with its numbers, and tells of it
};

}  // namespace ZD
