// Blades that go on cutting whom they touch. Nothing ends them but the weapon that swings them.
#pragma once

#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

class FlyingSawBullet : public EnemyBullet {
 public:
  float dmgRate = 0.3f;  // seconds of touch between two cuts

  void ImpactGameUnit(GameUnit& unit) override { Hit(unit); }

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnFrame() override;
  void OnFar() override {}
  void OnDisabled() override;

 private:
  engine::LifeRef<GameUnit> unitTarget;  // the last who came, until anybody leaves
  float t = 0;                           // goes on from one to the next
};

class BulletCircleSaw : public FlyingSawBullet {};

}  // namespace ZD
