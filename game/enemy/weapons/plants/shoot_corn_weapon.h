// A cob that sends waves of kernels along its right axis.
#pragma once

#include "engine/time/curve.h"
#include "engine/time/routine.h"
#include "game/enemy/weapons/weapon.h"

namespace ZD {

struct CornWaves {
  int numberWave = 0;
  int minNumbBullet = 0, maxNumbBullet = 0;  // of a wave, without the upper end
  float intervalBullet = 0.2f, intervalWave = 1;
  float distance = 0;

  void WaveFields(engine::FieldList& f);
};

class ShootCornWeapon : public Weapon, public CornWaves {
 public:
  engine::Curve tweenCurve = engine::EEase::Linear;
  bool stopSkill = false;  // until its next attack

  ShootCornWeapon() { bulletSpeed = 1; }
  void Attack() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { stopSkill = true; }

 private:
  engine::Routine Waves();
};

}  // namespace ZD
