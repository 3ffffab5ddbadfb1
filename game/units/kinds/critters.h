// Harmless animals, and one that isn't quite.
#pragma once

#include "engine/core/math.h"
#include "game/units/ground_enemy.h"

namespace ZD {

// A chicken, a sheep: some time after it met the player it has seen enough, and runs off the map.
class ChickenController : public engine::Component {
 public:
  engine::Ref<GroundEnemy> unit;      // on the same object unless said
  engine::Ref<engine::Object> Scare;  // the mark of its fright; its behaviour shows it
  float MaxSpeed = 5;                 // when it runs off
  engine::Vec3 positionOut;           // whither, from where it is then
  float timeAlive = -1;               // seconds from the meeting on; 0 and less: it stays

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  void RunOff();
  float timer = 0;
  bool behaviourActive = true, meetPlayer = false;
};

// Hurts who touches it, and is gone.
class FrogController : public ChickenController {
 public:
  float stepDistance = 1;  // of its hops
  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
};

}  // namespace ZD
