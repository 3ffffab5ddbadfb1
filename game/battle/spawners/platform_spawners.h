// Towers that rise from platforms, row after row of a table. A platform is free again once its tower's wreck has faded.
#pragma once

#include <vector>

#include "engine/render/sorting.h"
#include "game/battle/spawners/base_spawner.h"

namespace engine {
class Animator;
}

namespace ZD {

class TowerDieEffect;

class TowerPlatform : public engine::Component {
 public:
  bool UseAnimator = true;
  engine::Ref<engine::Animator> Anim;
  engine::Event<> OnOpen, OnClose;
  engine::Vec3 TowerPosition;  // around the platform
  float OpenAnimTime = 0.5f, CloseAnimTime = 0.5f;

  void Open();
  void Close();

  void Fields(engine::FieldList& f) override;
};

// Each tower is stronger than the one before.
class SurvivalTowerSpawner : public BaseSpawner {
 public:
  struct TowerData {
    engine::Ref<Enemy> Template;
    int NumTowers = 3;
    float Delay = 1, Interval = 3;  // before the row; before each further tower, once it has room
    engine::Vec3 Offset;
    void Fields(engine::FieldList& f);
  };

  std::vector<TowerData> Towers;
  std::vector<engine::Ref<TowerPlatform>> platforms;
  float ValuesRatio = 100;  // the tower whose number is the root of this is twice as strong
  engine::Ref<engine::Object> TowerSmokeTemplate;
  engine::Ref<TowerDieEffect> TowerDiedTemplate;
  engine::Vec3 TowerDiedOffset;  // maps may say it; nothing reads it
  float TowerDiedDestroyTime = 5, WaitWhilePositionsFull = 1;
  engine::Sorting sorting{"Objects", 32766};  // of towers; smoke lies right above, and wrecks right below

  int TotalUnit() const override { return Planned(Towers, &TowerData::Template, &TowerData::NumTowers); }

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 protected:
  engine::Routine SpawnRun() override;
  float GetIncreaseValue() const override;
  void InitEnemyStats(Enemy& tower) override;

 private:
  engine::Routine SpawnWave(TowerData row);
  void Spawn(const TowerData& row, size_t platform);
  void LeaveWreck(Enemy& tower, size_t platform);
  void Sort(engine::Object& thing, int above) const;

  std::vector<size_t> posIndexes;  // of the free platforms
};

// In the campaign all are as strong as their kind.
class CampaignTowerSpawner : public SurvivalTowerSpawner {
 protected:
  float GetIncreaseValue() const override { return 1; }
};

}  // namespace ZD
