// Fires for a while out of a gun that aims meanwhile: bullet by bullet, or a handful at a time.
#pragma once

#include <string>

#include "engine/audio/sound.h"
#include "engine/time/routine.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class AimingController;

class TurningGunWeapon : public GunWeapon {
 public:
  engine::Ref<AimingController> gunAimingController;  // on only while it fires
  engine::Ref<engine::Object> FirePosition;           // the muzzle, which looks where the gun does
  engine::Ref<engine::Animator> anim;
  std::string animatorStringTrigger = "Attack";
  float startDelay = 1, animDelay = 0.1f, attackDelay = 0.1f;  // before all, before each volley, and after it
  int waveNumb = 10;                                           // volleys
  int minBulletNumb = 1, maxBulletNumb = 1;                    // bullets of each
  float RandomRangeSize = 30;                                  // degrees to both sides together
  float RandomSpeedMin = 1, RandomSpeedMax = 3;
  engine::Asset<engine::Sound> gunSfx;

  using Weapon::Attack;
  void Attack() override;
  void Stop() override;
  void PlayFx() override {}  // with each volley

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine FireAll();
  engine::RoutineHandle firing;
};

}  // namespace ZD
