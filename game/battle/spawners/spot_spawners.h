// Spawners whose units stay where they appear: a turret on its platform, a row of targets. While all spots are taken,
// the next one waits.
#pragma once

#include <vector>

#include "engine/render/sorting.h"
#include "game/battle/spawners/opening_spawner.h"

namespace ZD {

class DetectPlayer;

class SpotSpawner : public OpeningSpawner {
 public:
  struct UnitData {
    engine::Ref<GameUnit> Prefab;
    int Num = 3;
    float Delay = 1, Interval = 3;  // before the first; before each other, once it has room
    engine::Vec3 Scale{1, 1, 1}, Offset;
    float Rotation = 0;
    void Fields(engine::FieldList& f);
  };

  std::vector<UnitData> records;
  engine::Ref<engine::Object> Parent;
  float WaitWhilePositionsFull = 1;
  bool UseSortingGroup = false;
  engine::Sorting sorting{"Objects"};
  bool UseShowAnimation = false;  // they grow into place
  float showTime = 0.5f;
  engine::Event<GameUnit&> OnUnitSpawned;  // of those that aren't enemies

  int TotalUnit() const override { return Planned(records, &UnitData::Prefab, &UnitData::Num); }

 protected:
  void SpotFields(engine::FieldList& f);
  engine::Routine SpawnRun() override;
  virtual bool IsFull() const = 0;
  virtual engine::Routine Bring(UnitData data) = 0;  // one
  virtual void Sort(engine::SortingGroup& group) const;
  GameUnit& Stand(const UnitData& data, const engine::Vec3& spot);
  void Tell(GameUnit& unit);
};

// One tower at a time. Its wreck stands until the next one comes.
class TowerSpawner : public SpotSpawner {
 public:
  engine::Vec3 Position;  // around the spawner
  engine::Ref<engine::Object> towerDestroyedPrefab;

  void Fields(engine::FieldList& f) override;

 protected:
  bool IsFull() const override { return static_cast<bool>(tower); }
  engine::Routine Bring(UnitData data) override;
  void OnUnitDieHandler(GameUnit& unit) override;
  void ClearWreck();

  engine::Vec3 offsetFx;  // of the wreck

 private:
  engine::LifeRef<GameUnit> tower;
  engine::LifeRef<engine::Object> towerDestroyed;
};

class CampainTowerSpawner3 : public TowerSpawner {
 protected:
  void OnUnitDieHandler(GameUnit& unit) override;
};

// It waits until the vehicle has left the spot, and keeps it off while the tower comes.
class CampaignTowerSpawner2 : public TowerSpawner {
 public:
  engine::Ref<DetectPlayer> detectObj;
  engine::Ref<engine::Collider> blockCollider;
  engine::Ref<engine::SortingGroup> sortingGroup;  // its own
  bool UseSortingGroupTower = false;
  engine::Sorting towerSorting{"Objects"};
  engine::Event<> OnAllGameUnitDie;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnDisabled() override;

 protected:
  engine::Routine Bring(UnitData data) override;
  void Sort(engine::SortingGroup& group) const override;
};

// Several spots, taken by chance or in their order.
class CampaignUnitSpawner : public SpotSpawner {
 public:
  std::vector<engine::Vec3> Positions;  // around the spawner
  bool UseRandomPositions = true;       // then nothing announces a unit

  void Fields(engine::FieldList& f) override;

 protected:
  bool IsFull() const override { return FreeSpots().empty(); }
  engine::Routine Bring(UnitData data) override;
  void OnUnitDieHandler(GameUnit& unit) override;

 private:
  std::vector<size_t> FreeSpots() const;
  std::vector<engine::LifeRef<GameUnit>> standing;  // by spot
};

}  // namespace ZD
