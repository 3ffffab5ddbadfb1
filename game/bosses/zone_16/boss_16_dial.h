// The clock's dial. It carries rocket guns round the arena, and each that is armed fires as it passes the check point.
// Once stopped it turns on to its zero, and there unlocks and opens its gates.
#pragma once

#include <string>

#include "engine/audio/sound.h"
#include "engine/core/math.h"
#include "engine/time/curve.h"
#include "game/enemy/ai/skills/weapon_skill.h"
#include "game/enemy/weapons/weapon.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class BossPart;

// A battery that fires a short wave of volleys at the target: as an even fan, or anywhere in a cone.
class Boss16ClockRocketWeapon : public Weapon {
 public:
  std::vector<engine::Ref<engine::Object>> rocketPos;  // its tubes
  engine::Ref<engine::Animator> anim;
  std::string openTrigger, closeTrigger, attackTrigger;
  float openDelay = 0;
  engine::Ref<engine::Collider> thisCollider;  // on while it is armed

  engine::Curve bulletCurve;
  bool realRandom = false;
  float waveNumb = 3, waveInterval = 0.5f;
  float randomAngle = 90;  // from side to side

  engine::Asset<engine::Sound> gunSfx;
  engine::Ref<engine::Object> fxGun;
  engine::Vec3 scaleFXGun{1, 1, 1};
  float angleFx = 0;

  void Active() { Run(Open()); }
  bool IsActived() const { return actived; }
  using Weapon::Attack;
  void Attack() override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override { Stop(); }

 private:
  engine::Routine Open();
  engine::Routine Wave();
  void _ShotBullet(float direction, float distance);
  void PlayFX(const engine::Vec3& position);

  bool actived = false;
};

// What turns the faster, the more its part is hurt.
struct Winding {
  bool clockWise = false;
  float startRotateSpeed = 10, maxRotatSpeed = 180;  // degrees a second, whole and at its end
  float lost = 0;                                    // share of its hit points

  float Speed() const { return engine::Lerp(startRotateSpeed, maxRotatSpeed, lost); }
  float Sign() const { return clockWise ? -1 : 1; }
  void Fields(engine::FieldList& f);
};

class Boss16RotatePlatform : public WeaponSkill {
 public:
  engine::Ref<BossPart> clockPart;  // it turns while that lives
  Winding winding;
  std::vector<engine::Ref<engine::Object>> gunBaseTransform;    // the seats,
  std::vector<engine::Ref<Boss16ClockRocketWeapon>> rocketGun;  // and their guns
  float bulletSpeed = 5;

  engine::Ref<engine::SpriteRenderer> glowRenderer;  // grows while the dial turns by one gun, and flashes
  float anglePerGun = 30, flashTime = 0.2f;

  engine::Ref<engine::Animator> leftLockAnim, rightLockAnim, anim;
  std::string unlockTrigger, openTrigger;
  float unlockDelay = 0;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { active = active || !die; }
  void Stop() override;
  void Kill() override;
  void CheckCollier(engine::Collider& collider);
  void OnHpChangedHandler(float currentHp, float Hp) { winding.lost = (Hp - currentHp) / Hp; }

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 private:
  void Turn();
  void CarryGuns();
  engine::Routine GlowAndFire(engine::Ref<Boss16ClockRocketWeapon> gun);
  engine::Routine IEOpen();

  bool active = false, die = false;
  engine::RoutineHandle glow;
};

class Boss16ClockCheck : public engine::Component {
 public:
  engine::Ref<Boss16RotatePlatform> boss16RotatePlatform;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override { boss16RotatePlatform->CheckCollier(other); }
};

}  // namespace ZD
