// On a troop carrier: it drives along a path, halts at its stops to let enemies out, and fights when it has arrived.
#pragma once

#include "engine/time/tween.h"
#include "game/battle/spawners/campaign_enemy_spawner.h"

namespace ZD {

class TankSpawnerEnemy : public CampaignEnemySpawner {
 public:
  struct WaveConfig {
    std::vector<WaveData> waveEnemy;
    engine::Vec3 spawnPoint{1, 1};  // on the path, or it never halts
    void Fields(engine::FieldList& f);
  };

  // Both lie around the place from which it sets off. The waves of Data follow the last stop.
  std::vector<engine::Vec3> movingPath;
  std::vector<WaveConfig> spawnPart;
  float moveSpeed = 1, distanceCheck = 0.3f;
  float spawnDelay = 1;                                  // from closing to driving on
  bool fireOnSpawnPos = false;                           // it fights at its stops too
  engine::Ref<engine::Object> spawnTransform;            // where they come out
  std::vector<engine::Ref<engine::Object>> spawnEndPos;  // each walks to any of these
  engine::Ref<engine::Animator> Anim;                    // its doors
  std::string openTrigger = "Open", closeTrigger = "Close";
  engine::Event<> OnMoveDone;

  int TotalUnit() const override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  void SetOff() override { GoPath(); }
  Enemy& Spawn(const WaveData& wave) override;

 private:
  void GoPath();
  void FaceWay();
  void PauseMove();
  engine::Routine Unload();
  void ReturnMove();
  void MoveDone();
  void Fight(bool on);

  engine::Tween moveTween;
  engine::Vec3 origin, lastPlace;
  size_t currentWave = 0;  // the next stop
  bool isPausing = false;
};

}  // namespace ZD
