// A bomb that lies for a while and hurts who touches it, once it is armed. Its burst hurts nobody.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/bullets/enemy_bullet.h"

namespace ZD {

class TimeBullet : public EnemyBullet {
 public:
  float timeAppear = 0, timeTriggerBomb = 0;  // seconds after Init: it is armed, it bursts
  engine::Ref<engine::Object> ExplosionFXPrefab;

  void Init() { Run(CountDown()); }
  void Lay(Weapon& by, float armedAfter, float burstsAfter);  // the same, with that weapon's numbers
  void Despawn() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine CountDown();
  bool isBursting = false;
};

}  // namespace ZD
