// Drips wherever it goes, and runs on for a while after the blow that ends it.
#pragma once

#include "game/units/ground_enemy.h"

namespace engine {
class Animator;
}

namespace ZD {

class ZombieTongue : public GroundEnemy {
 public:
  float moveSpeedDie = 1, timeExploseDie = 4;
  engine::Ref<engine::Animator> Anim;  // "Die"
  engine::Ref<engine::Object> vetmau;  // a drip
  float timeSpawnVetMau = 0.2f;
  float distanceStartSpawn = 0.2f;  // ahead of it

  void Die() override;
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Drip();
  engine::Routine RunOn();
  bool runsOn = false;
};

}  // namespace ZD
