// Four grenades on ropes, thrown at the target as a spinning bola. They come down where its flight ends.
#pragma once

#include <string>
#include <vector>

#include "engine/time/routine.h"
#include "engine/time/tween.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class ExplodeDelayBullet;

struct BolaThrow {
  float bolaRotateAngle = 720;  // of the whole flight, give or take half a turn
  float bolaFlySpeed = 6;
  float bolaStartDistance = 0.5f, bolaRopeDistance = 1.5f;  // its ropes grow from one to the other
  float bombDelay = 0;
  engine::Curve rotateCurve, speedCurve;
};

// What flies, as far as its MaxDistance. Its own bullets are the grenades.
class BolaBomb : public Weapon {
 public:
  BolaThrow flight;
  engine::Ref<engine::SpriteRenderer> ropeSprite;  // a template that hangs down from its pivot
  engine::Ref<engine::SpriteRenderer> iconEffect;  // the blur
  engine::Ref<engine::Object> iconScale;           // is kept as wide as the bola
  float effectStartAlpha = 0.5f, ropeEndAlpha = 0.1f;

  using Weapon::Shot;
  void Shot() override;

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  struct Arm {
    engine::LifeRef<ExplodeDelayBullet> grenade;
    engine::LifeRef<engine::SpriteRenderer> rope;
  };
  void AddArm(float direction, float seconds);
  void SetRopes(float length);
  engine::Routine Fly(float seconds);

  std::vector<Arm> arms;
  float ropeLength = 0;
};

class BolaBombWeapon : public GunWeapon {
 public:
  BolaThrow flight;
  engine::Ref<engine::Animator> anim;
  std::string warningTrigger;

  using Weapon::Attack;
  void Attack() override;
  void AttackWarning(bool show) override;

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
