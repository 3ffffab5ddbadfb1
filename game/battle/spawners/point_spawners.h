// Spawners of the campaign whose enemies come out at several points: one point after the other, or all at once.
#pragma once

#include "game/battle/spawners/campaign_enemy_spawner.h"

namespace ZD {

// All walk to the spawner's one end.
class MultiStartPosSpawner : public CampaignEnemySpawner {
 public:
  std::vector<engine::Vec3> listBeginPos{{-1, -1}};  // around the spawner
  bool SpawnTogether = false;                        // each step uses all points, even when fewer enemies are left
  bool RandomEachTime = false;                       // or some of them, by chance, and never all of several
  bool randomInterval = false;
  float minInterval = 0, maxInterval = 0;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine SpawnWave(WaveData wave) override;
  virtual engine::Vec3 EndOf(size_t /*point*/) const { return EndPosition; }
  virtual size_t PointsTogether(int /*remaining*/) const { return listBeginPos.size(); }
  virtual void AfterLastStep() {}

 private:
  std::vector<size_t> PointsOfStep(size_t step, int remaining) const;
  void SpawnAt(WaveData wave, size_t point);
};

// Each point has an end of its own: lanes of traffic, ranks, pincers.
class MultiPointSpawnAndEndSpawn : public MultiStartPosSpawner {
 public:
  std::vector<engine::Vec3> listEndPos{{-1, -1}};
  bool canDespawn = false;  // it goes so many seconds after its last wave
  float timeDespawnWhenActive = 1;
  bool turnOffColliderWhenStart = false;

  void End() override;
  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  engine::Vec3 EndOf(size_t point) const override { return listEndPos.at(point); }
  size_t PointsTogether(int remaining) const override;
  void AfterLastStep() override;

 private:
  engine::Routine IEDespawn();
};

}  // namespace ZD
