// Something draws a trail toward the road, and where that ends the enemies come out: through a thicket, from under the
// snow. However many of them live, the next one comes.
#pragma once

#include <vector>

#include "game/battle/spawners/base_spawner.h"

namespace ZD {

class AnimationEffect;

class TrailSpawner : public BaseSpawner {
 public:
  struct WaveData {
    engine::Ref<Enemy> Prefab;
    int NumEnemies = 2;
    float Interval = 1;             // before each but the first and the last
    float Delay = 0, EndDelay = 0;  // around the wave
    engine::Vec3 StartOffset;       // in a thicket
    float StartRotation = 0;
    void Fields(engine::FieldList& f);
  };

  std::vector<WaveData> Data;
  engine::Vec2 SpawnOffset;               // from the trail's end
  float delayStartSpawn = 0.5f;           // from there to the first wave
  engine::Box PatrolBox{{0, 0}, {1, 1}};  // in the world

  int TotalUnit() const override { return Planned(Data, &WaveData::Prefab, &WaveData::NumEnemies); }
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine SpawnRun() override;
  virtual engine::Routine DrawTrail() = 0;
  virtual Enemy& Spawn(const WaveData& wave) = 0;
  Enemy& Emerge(const WaveData& wave, const engine::Vec3& end);
  static void Show(const AnimationEffect& piece, const engine::Vec3& place, const engine::Vec3& scale, float angle = 0);

 private:
  engine::Routine SpawnWave(WaveData wave);
};

// A straight line of bushes.
class BushSpawner : public TrailSpawner {
 public:
  engine::Ref<AnimationEffect> bushPrefab;
  engine::Vec3 bushScale{1, 1, 1};
  engine::Vec3 StartBushPostion, EndBushPosition;  // around the spawner
  float distanceBetween2Bush = 1, intervalBetween2Bush = 0.5f;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine DrawTrail() override;
  Enemy& Spawn(const WaveData& wave) override;
};

// Heaps of snow along a curve, and a burst at its end. It heeds its condition only five seconds after it has appeared.
class UnderSnowSpawning : public TrailSpawner {
 public:
  engine::Ref<AnimationEffect> snowPrefab, snowDonePrefab;
  engine::Vec3 snowScale{1, 1, 1}, snowDoneScale{1, 1, 1};
  std::vector<engine::Vec3> snowMovePath;  // around the spawner
  float distanceBetween2Snow = 1, intervalBetween2Snow = 0.5f;
  bool useRotate = false;  // the heaps turn their right axis along the way
  float holdRegionRadius = 10;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  engine::Routine DrawTrail() override;
  Enemy& Spawn(const WaveData& wave) override;

 private:
  struct SnowPoint {
    engine::Vec3 place;
    float angle;
  };
  std::vector<SnowPoint> CalculatePos() const;
  engine::Vec3 MoveDonePos() const { return transform.Position() + snowMovePath.at(snowMovePath.size() - 1); }
};

}  // namespace ZD
