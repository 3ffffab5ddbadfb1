// Towers that drop one heavy rocket from the sky onto the target.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/weapons/weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class RocketDimSurvival;
class RocketSkyUp;

class RocketRainSurvival : public Weapon {
 public:
  float StartOffsetY = 12;  // how high it begins
  float delayExplose = 3;   // its fuse
  float exploseRadius = 0;
  float ExploseDamage = 51;
  float totalExploseDamage = 0;  // what its skill makes of that
  engine::Ref<engine::Animator> parentAnim;

  using Weapon::Attack;
  using Weapon::Shot;
  void Shot() override { Attack(); }
  void Attack() override;
  void PlayFx() override;

  void Fields(engine::FieldList& f) override;

 protected:
  RocketDimSurvival& PlaceAbove(const engine::Object& target, float blastDamage);  // all but its Init
};

// Opens first, and is seen to fire its rocket up.
class ShotRocketNew : public RocketRainSurvival {
 public:
  float OffSetWaitSkyToPlant = 1;  // seconds between up and down
  float timeDelayForBomb = 0;      // both halves of the fuse
  engine::Ref<RocketSkyUp> BulletUpSky;
  float SpeedBombUp = 15;
  engine::Ref<engine::Component> thisAttack;  // switched on once it is open

  using Weapon::Attack;
  void Attack() override { Run(Launch()); }
  void PlayFx() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { playAnimFirst = false; }

 private:
  engine::Routine Launch();
  bool playAnimFirst = false;  // it has opened
};

}  // namespace ZD
