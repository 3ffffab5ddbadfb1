// A charge in the ground: a mark, a wait, and one blast. Who takes it from the pool sets it up and calls Shot.
#pragma once

#include "engine/core/layers.h"
#include "engine/time/routine.h"
#include "game/enemy/bullets/missile.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

class HiddenExplosionBullet : public engine::Component, public Missile {
 public:
  float damage = 0, playerDamageRatio = 1;
  float radiusAttack = 1;
  engine::LayerMask layerMask;
  float timeWarning = 2;
  engine::Ref<GameUnit> owner;

  engine::Ref<engine::Object> attackWarningPrefab, effectAttack;
  engine::Vec2 offsetWarning, offsetFxAttack;
  float rotateWarning = 0, rotateFxAttack = 0;
  engine::Vec3 scaleWarning{1, 1, 1}, scaleFxAttack{1, 1, 1};

  void SetUp(float blast, float playerRatio, float radius, engine::LayerMask layers, GameUnit* by);  // and its mark
  virtual void Shot() { Run(Attack()); }
  void MoveTo(engine::Vec2 place);  // with its mark
  GameUnit* Shooter() const override { return owner.Get(); }

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& /*original*/) override { owner = nullptr; }

 protected:
  virtual engine::Routine Attack();
  virtual void Hit();
  virtual Mark SpawnWarning();
  virtual void SpawnFx();

 private:
  engine::LifeRef<engine::Object> shownWarning;
};

}  // namespace ZD
