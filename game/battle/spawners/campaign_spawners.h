// Spawners of the campaign that differ from CampaignEnemySpawner in one step.
#pragma once

#include "engine/render/sorting.h"
#include "game/battle/spawners/campaign_enemy_spawner.h"

namespace ZD {

// Its enemies are drawn where it is drawn: on a roof, a bridge, a deck.
class CampaignEnemySpawnerHighLayer : public CampaignEnemySpawner {
 public:
  engine::Ref<engine::SortingGroup> sortingGroup;
  bool UseSortingOrderController = false;
  void Fields(engine::FieldList& f) override;

 protected:
  Enemy& Spawn(const WaveData& wave) override;
};

// Each Go lets one more enemy jump out, and begins the waves anew.
class CampaignMovementEnemySpawner : public CampaignEnemySpawner {
 public:
  float PatrolRange = 0;  // around the place where it lands
  float jumpTime = 1, jumpScale = 1.5f;

  void Go() override;
  virtual void SingleSpawn(const WaveData& wave);
  void Fields(engine::FieldList& f) override;
};

// On an enemy that carries others: it works only while that lives, and its enemies come out from below it.
class CampainPlaneSpawner : public CampaignEnemySpawner {
 public:
  engine::Ref<engine::SortingGroup> thisSortingGroup;
  float timeReturnOder = 0;
  bool controllUnitSortingOder = true;

  void Go() override;
  void Fields(engine::FieldList& f) override;

 protected:
  void InitEnemyStats(Enemy& enemy) override;
};

}  // namespace ZD
