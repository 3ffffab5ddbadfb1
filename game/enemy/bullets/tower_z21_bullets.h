// A shot that splits into a fan where its reach ends.
#pragma once

#include "engine/time/tween.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

class TowerZ21_BulletChild : public EnemyBullet {};

class TowerZ21_BulletFarent : public EnemyBullet {
 public:
  engine::Ref<TowerZ21_BulletChild> bulletChild;
  float miniBulletDamageMultiple = 0.08f;
  int directionNumb = 3;  // an even number makes the fan lopsided
  float distance = 5, speedBullet = 4;
  engine::Curve bulletChildCurve;
  float middle_angle = 0, step_angle = 45;  // from +x

  void IEPhaseX();  // lets the fan go

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
};

}  // namespace ZD
