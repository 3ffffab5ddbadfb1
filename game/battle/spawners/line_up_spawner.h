// Sets out a whole group at once: a leader, and followers in ranks, rings or free places, who may keep them beside him.
#pragma once

#include <vector>

#include "game/battle/spawners/base_spawner.h"

namespace ZD {

// From now on it keeps its place beside the leader, if that is one who moves.
void LineUpBehind(Enemy* leader, Enemy& follower);

class CampaingLineUpSpawner : public BaseSpawner {
 public:
  enum class ELineUpType { Rectangle, circle, free };

  int totalEnemy = 10;  // with the leader
  engine::Ref<Enemy> enemyToSpawn, leaderToSpawn;
  bool useDifferentLeader = false;
  bool useLineUp = false;       // the followers go where the leader goes
  bool useLeaderInMap = false;  // one who is there already leads, and all patrol as he does
  engine::Ref<Enemy> leaderInMap;
  engine::Box PatrolBox{{0, 0}, {1, 1}};  // in the world
  float HoldRegionRadius = 10;

  ELineUpType lineUpType = ELineUpType::Rectangle;
  int colNumb = 3;
  float spacing = 1.5f;
  int circleNumb = 1;                           // 2 for a second ring, twice as wide
  float distanceFromLeader = 1;                 // of the first
  std::vector<engine::Vec3> FreeSpawnPosition;  // around the spawner; the leader's first

  struct Places {
    engine::Vec3 leader;
    std::vector<engine::Vec3> followers;
  };
  virtual Places GetPosToSpawn() const;  // in the world

  int TotalUnit() const override { return totalEnemy; }
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine SpawnRun() override;
  virtual Enemy& Spawn(const Enemy& kind, const engine::Vec3& position);

 private:
  Places InRanks() const;
  Places InRings() const;

  engine::LifeRef<Enemy> cacheLeader;
};

// A column on the march: `colNumb` abreast behind a leader, who goes his way again and again. Or a flight of birds.
class MarchSpawner : public CampaingLineUpSpawner {
 public:
  std::vector<engine::Vec3> way{{0, -5}};  // around the spawner, without its own place
  float lead = 1.2f;                       // from him to the first rank
  int wings = 0;                           // instead of ranks: 2 trail off from him as a V, 1 as half of it

  Places GetPosToSpawn() const override;
  void Fields(engine::FieldList& f) override;

 protected:
  Enemy& Spawn(const Enemy& kind, const engine::Vec3& position) override;
};

// One batch after another, all alike, set out on a belt, which carries them off in line. Nobody walks before the leader
// of his batch has fallen, or gets off at the belt's end.
class BatchSpawner : public CampaingLineUpSpawner {
 public:
  int batches = 3;
  int ready = 3;       // of them are there at once,
  engine::Vec3 apart;  // so far from one to the next;
  float every = 5;     // the others follow in the first one's place, after so many seconds each

  int TotalUnit() const override { return totalEnemy * batches; }
  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine SpawnRun() override;

 private:
  engine::Routine Ride(engine::LifeRef<Enemy> rider);
};

}  // namespace ZD
