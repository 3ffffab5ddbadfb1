// Fireworks of a building, which aim at nobody: their shells jump into the yard around it, and burn where they land.
#pragma once

#include "engine/time/tween.h"
#include "game/enemy/weapons/patterns/single_shot_weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class AnimationEffect;
class Boss14BulletSkill4;

// How far the yard reaches.
class DetectPlayerCheck : public engine::Component {
 public:
  float SizeDame = 3;

  void Fields(engine::FieldList& f) override;
};

class YardFirework : public SingleShotWeapon {
 public:
  int QuantityBullet = 5;
  float TimeWaitAttack = 1, waitAnim = 0.2f;  // before a launch
  float TimeExistFire = 1;
  engine::Ref<engine::Object> HeadWeapon, OffsetPos;  // where it launches, and the middle of the yard
  engine::Curve animationCurve;                       // of a jump
  engine::Ref<DetectPlayerCheck> CheckPlayer;
  engine::Ref<Boss14BulletSkill4> FireDame;  // what a shell leaves, if anything
  float OffsetBarrackIgnore = 1;             // the building's own radius
  engine::Ref<engine::Animator> anim;
  engine::Ref<engine::Object> landingMark;
  float landingRadius = 0.5f;

  void Fields(engine::FieldList& f) override;

 protected:
  void PlayAnim();
  engine::Vec2 Yard() const { return OffsetPos->transform.Position(); }
  void Lob(const engine::Object& from, engine::Vec2 place, float height, float seconds);
};

// One shell after another, each to anywhere in the yard.
class FireworkBarrack : public YardFirework {
 public:
  float TimeBetween = 1;
  float powerUnit = 0.3f;  // the height of a jump for each unit of its length

  using Weapon::Attack;
  void Attack() override { Run(Volley()); }
  void AttackNew() { Run(Launch()); }  // a single shell

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine Volley();
  engine::Routine Launch();
};

// One shell rises and bursts, and all others rain down on the edge of the yard.
class ForeworkKillZone : public YardFirework {
 public:
  engine::Ref<engine::Object> FireworkPhase1;  // the one that rises
  float SpeedFireUp = 1;
  engine::Curve CurvePhase1;
  engine::Ref<engine::Object> EndFireWork, EndFireWork2;  // where it bursts, and where the rain begins
  engine::Ref<AnimationEffect> fxExplode;
  engine::Vec3 ScaleFxNew{1, 1, 1};
  float TimeWait = 1;                                       // from the burst to the rain
  float minRandom = 0.5f, maxRandom = 0.5f, OffsetDur = 1;  // factors of a fall's time

  using Weapon::Attack;
  void Attack() override { Run(RiseAndRain()); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine RiseAndRain();
  engine::Routine Rise();
  void PlayFXExplode();
  void AttackNew(int shell);
};

}  // namespace ZD
