// Bring helpers into the battle. They go along with the vehicle, and end when that falls.
#pragma once

#include <vector>

#include "game/data/tables/table.h"
#include "game/vehicle/allies/ally_zombie.h"
#include "game/vehicle/summon.h"

namespace ZD {

class AllySoldier;

class AllySpawner : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 protected:
  engine::Ref<BaseEffect> effectHit;
};

// Throws one soldier out of the vehicle, and calls him back when his time is up.
class SpawnAllyFollowPlayer : public AllySpawner {
 public:
  void Init(float damage, float seconds);

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine ThrowAlly(float damage);
  engine::Routine EndAfter(float seconds);

  engine::Ref<AllySoldier> allyPrefab, allyPrefabWater;
  engine::Ref<engine::Object> spawnerPos;  // as far as it throws
  engine::Ref<engine::Object> fakeAlly;    // what is seen of him in the air
  Throw arc;
  engine::LifeRef<engine::Object> flying;
  engine::LifeRef<AllySoldier> tmpAllyCache;
};

// Raises some zombies, one after another, where an enemy of that kind fell.
class SpawnZombieAlly : public AllySpawner {
 public:
  void Init(const ZombieOrders& orders, int quantity, const engine::Vec3& place, int idEnemy);
  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine RaiseAll(engine::Ref<AllyZombie> kind, ZombieOrders orders, int quantity, engine::Vec2 place);
  engine::Ref<AllyZombie> zombiePrefab, zombiePrefabWater;
};

struct DataEnemyFilter {
  std::vector<int> lstEnemyWater;  // by their pages of the encyclopedia
  bool CheckWater(int idEnemy) const;
  void Fields(engine::FieldList& f);
};

namespace Tables {
extern Table<DataEnemyFilter> dataEnemyFilter;
}

}  // namespace ZD
