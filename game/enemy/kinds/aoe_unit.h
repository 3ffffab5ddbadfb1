// A unit that bursts when it dies and hurts all around it: in rings, each with its share of the damage and its delay.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "game/enemy/bullets/explosives/ring_damage.h"
#include "game/enemy/bullets/missile.h"
#include "game/enemy/zones/aoe_effect.h"
#include "game/units/game_unit.h"

namespace ZD {

struct EnemyStats;

class AOEUnit : public GameUnit {
 public:
  float Damage = 1;
  float PlayerDamageRatio = 0.2f;  // what the vehicle takes of it
  DamageRings DamageRadius;
  engine::LayerMask EffectedLayers;
  engine::Asset<EnemyStats> stats;  // none: as the template says

  LeftFire fire;  // as wide as the largest ring

  engine::Event<> OnDie;
  UnitHpChangedEvent OnHpChanged;

  void InitWithStats(const EnemyStats& record);

  using GameUnit::TakeDamage;
  void Init() override;
  void TakeDamage(float value, bool needCalculateReduceDamage = true) override;
  void Die() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnTaken(const engine::Component& original) override;
  void OnDisabled() override;

 protected:
  virtual void Explode();

 private:
  using Victims = std::vector<std::vector<engine::LifeRef<GameUnit>>>;  // ring by ring
  Victims FindVictims() const;
  engine::Routine HurtRingByRing(Victims victims);
  void Show(bool whole);

  bool died = false, needInitStats = true;
};

// Bursts when the player touches it.
class AOEBomb : public AOEUnit, public Missile {
 public:
  void OnEnter(engine::Collider& other) override;
};

// The same, for bombs that arm when the vehicle comes near.
class AoeDamageBomb : public AOEBomb {
 public:
  float detectRange = 0;
  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
