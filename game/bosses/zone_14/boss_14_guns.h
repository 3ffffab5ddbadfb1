// The spider's fangs and its rocket pod.
#pragma once

#include "game/enemy/weapons/boss_gun_controller.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class AimingByQuorr;

// Each shot strays by whole steps of its spread.
class Boss14SpreadGun : public Boss13GunController {
 public:
  float offSetAngleRandom = 30;  // the whole spread
  int StepRandom = 10;
  engine::Ref<engine::Animator> anim;

  void Fields(engine::FieldList& f) override;

 protected:
  float DrawAngle() const;
  void Trigger(const char* name);
  engine::Routine TriggerLater(const char* name, float seconds);
};

// Aims with a mark on the ground, then throws a burst of spinning bullets, each at a speed of its own.
class Boss14Skill1GunNormal : public Boss14SpreadGun {
 public:
  float TimeShot = 2, QuantityBullet = 10;
  float SpeedMinRandom = 8, SpeedMaxRandom = 15;
  float bulletRotateSpeed = 30;
  engine::Ref<AimingByQuorr> aimController;
  float TimeDelayAiming = 0.5f, SpeedAimingStock = 45, SpeedAimingShot = 30;
  engine::Ref<engine::Object> target;  // the mark
  bool SetLazer = true;
  float SizeLazer = 10, OffsetSize = 0.7f;

  using Weapon::Attack;
  void Attack() override { Run(Burst()); }
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStarted() override { target->SetActive(false); }

 private:
  engine::Routine Burst();
  void Throw();
};

// Opens, and launches looping rockets from its points in turn.
class Boss14Skill5QShot : public Boss14SpreadGun {
 public:
  float QuantityQShot = 2, TimeDelayBullet = 0.5f, OffsetWaitToOpenAndClose = 0.5f;
  float offsetSpeed = 1, minRandom = 1, maxRandom = 2, Distance1 = 2, Distance2 = 7;  // of each QShotBullet
  std::vector<engine::Ref<engine::Object>> ListWeaponPos;
  std::vector<engine::Ref<engine::SpriteRenderer>> ListWeaponRender;  // the rocket that waits at each
  engine::Ref<engine::Object> gunEffect, smokeEffect;

  using Weapon::Attack;
  void Attack() override { Run(Salvo()); }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { ShowRockets(false); }

 private:
  engine::Routine Salvo();
  void Launch(const engine::Vec3& from);
  void ShowRockets(bool show);
};

// No two bullets look alike.
class Boss14Skill1BulletController : public engine::Component {
 public:
  engine::Ref<engine::Object> icon;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
};

}  // namespace ZD
