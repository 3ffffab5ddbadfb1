// Soldiers fall on a truck that the vehicle has left alone, and it stands until the last of them is gone. In the first
// seasons its spawner's own waves come instead, for as long as the vehicle stays away.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"

namespace ZD {

class BoxSkillMinitowner;
class CampaignEnemySpawner;
class Enemy;

class PayloadAmbush : public engine::Component {
 public:
  static constexpr float TOO_FAR = 10;

  void Watch(engine::Vec2 vehicle);  // each frame
  bool HoldsTruck() const { return !listTarget.empty(); }
  int Attackers() const { return static_cast<int>(listTarget.size()); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 private:
  void ForgetTheFallen();
  engine::Routine SendGuardWave();
  Enemy& SendEnemy();
  engine::Routine Shield(engine::LifeRef<Enemy> enemy, float seconds);
  using Spots = std::vector<engine::Ref<BoxSkillMinitowner>>;
  engine::Vec2 FreeSpot() const;
  Spots SpotsWithout(engine::LayerMask obstacles) const;
  void PlaceSpawner();
  void FireSpawner();

  engine::Ref<CampaignEnemySpawner> spawner;
  engine::Ref<Enemy> guardEnemyTemplate;
  Spots lstBox;             // where they may appear
  engine::LayerMask layer;  // of what takes up such a spot

  std::vector<engine::LifeRef<Enemy>> listTarget;  // sent, and alive
  engine::RoutineHandle guardWaveRoutine;
  bool sendsGuards = false;  // in this season
  bool canSpawn = false;     // they have come for this absence
  float timerSpawn_old = 0;
};

}  // namespace ZD
