// People of wax that are units of a kind of their own.
#pragma once

#include "game/battle/obstacles/obstacle.h"
#include "game/units/ground_enemy.h"

namespace engine {
class Animator;
}

namespace ZD {

// Drips wherever it goes, and runs on for a while after the blow that ends it.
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

// Stands about like a figure in a shop, and may be out of reach.
class HiddenZombie : public Obstacle {
 public:
  bool dieActive = false;               // it can be hit
  engine::Ref<engine::Object> remains;  // of SpawnDie

  void SpawnDie();
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
};

}  // namespace ZD
