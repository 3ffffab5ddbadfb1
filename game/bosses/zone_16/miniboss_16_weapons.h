// What the barrel giant fights with.
#pragma once

#include <string>

#include "engine/core/layers.h"
#include "engine/time/curve.h"
#include "game/enemy/weapons/boss_gun_controller.h"

namespace engine {
class Animator;
}

namespace ZD {

class AOEBomb;

// Points that fire together.
struct ListGunAtOnePoint {
  std::vector<engine::Ref<engine::Object>> PosGunShot;
  void Fields(engine::FieldList& f);
};

// One firing plan: its warnings, then its groups in turn.
struct PatternShotSkill {
  std::vector<engine::Ref<engine::Object>> StartConverging;
  std::vector<ListGunAtOnePoint> PosGun;
  float TimeBetweenShot = 0;  // after each group has begun
  int NumberBullet = 2;       // blasts of each point
  float TimeBetweenBullet = 0.1f;
  void Fields(engine::FieldList& f);
};

// Blasts columns straight down from fixed points, by one of its plans.
class Boss16GunMini : public Boss16GunController {
 public:
  float TimeWaitWarning = 1;
  float OffSetMin = 1, OffSetMax = 5;  // a column ends beside a target that lies between these, else at the second
  float maxRadius = 1;                 // half its width
  engine::LayerMask Layers;
  engine::Ref<engine::Object> effectWarning, effectShot, effectExplode;
  std::vector<PatternShotSkill> ParttenConfig;
  int SelectPattern = 0;
  bool checkTest = false;  // it always fires SelectPattern

  using Weapon::Attack;
  void Attack() override;
  void ShotBulletOnPos(const engine::Vec3& point);  // a plain bullet instead

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine FirePlan(int plan);
  engine::Routine FireColumn(engine::Vec2 top, int blasts, float pause, bool flashes);
  void Blast(engine::Vec2 top);
  void Dress(engine::Object& effect) const;
};

// He gets angry, takes a barrel from his stack, and throws it where the target stands. It leaves a fire.
class GiantSkillMiniBoss16 : public Weapon {
 public:
  engine::Ref<engine::Animator> animatorAttack;
  std::string Angry = "Angry", TakeBox = "TakeBox", KeepBox = "KeepBox", Throw = "Throw";
  engine::Ref<engine::Object> AngryIcon, AttackPos, landingMark;
  float TimeDelayAngry = 1;

  engine::Ref<AOEBomb> Barrel_Prefab;
  float BarrelFlameDamage = 30, BarrelFlameTime = 5;
  float _powerUnit = 0.3f;  // height for each unit of the way
  engine::Curve animationCurve;

  std::vector<engine::Ref<engine::Object>> ListThungXang;  // the stack
  int count = 0;                                           // thrown since it was full

  using Weapon::Attack;
  void Attack() override { Run(LiftAndThrow()); }
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine LiftAndThrow();
  void ThrowBarrel(const engine::Vec3& goal);
  void OnLanded();
  void RefillIfEmpty();
  void Playfx(const std::string& state);
};

}  // namespace ZD
