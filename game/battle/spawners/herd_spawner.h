// A herd runs across the map in ragged ranks. Its beasts get no orders but where to run, and nobody can wait for it.
#pragma once

#include "game/battle/spawners/base_spawner.h"

namespace ZD {

class HerdSpawner : public BaseSpawner {
 public:
  // A fixed number, or one drawn anew each time.
  template <class T>
  struct Chancy {
    T fixed, min, max;
    bool isRandom = false;
    T Draw() const;
  };

  engine::Ref<Enemy> Prefab;
  engine::Vec3 EndPosition{1, 1};  // of the run, around the spawner
  int RangeX = 5, RangeY = 2;      // columns across it; rows along it, of which each beast takes any
  float SpacingX = 0.5f, SpacingY = 0.5f;
  Chancy<int> ranks{10, 5, 15};
  Chancy<float> interval{1, 0.8f, 1.2f};  // between two ranks
  Chancy<float> delay{0.1f, 0, 0.2f};     // of a beast behind its rank
  Chancy<float> rate{0.7f, 0.5f, 1};      // at which a place of a rank is taken

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine SpawnRun() override;
  virtual Enemy& Spawn(const engine::Vec3& spawnPos);

 private:
  engine::Routine SpawnWave(engine::Vec2 column);
  engine::Vec2 dirOfHerd;
};

}  // namespace ZD
