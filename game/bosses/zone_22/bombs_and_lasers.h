// The flame engine's first attack: cannons in the floor roll bombs out, then a ring of lasers turns and sets them off.
#pragma once

#include "engine/audio/sound.h"
#include "engine/core/layers.h"
#include "engine/time/tween.h"
#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
class LineRenderer;
}  // namespace engine

namespace ZD {

class Boss22CanonBomb;
class Boss22GroundCanonController;
class Boss22LazerSkill;

// Rolls a bomb along its right axis. Its controller says all but where it stands.
class Boss22GroundCanon : public GunWeapon {
 public:
  float minDistace = 0, maxDistance = 0;
  engine::Curve bombRollCurve;
  engine::Ref<Boss22GroundCanonController> GroundCanonController;

  using Weapon::Attack;
  void Attack() override;

 private:
  bool FiresBullets() const override { return false; }
};

class Boss22GroundCanonController : public BaseSkillAction {
 public:
  engine::Ref<Boss22CanonBomb> bombPrefabs;
  engine::Ref<Boss22LazerSkill> lazerSkill;  // follows the last cannon, and reports for both
  std::vector<engine::Ref<Boss22GroundCanon>> weaponList;
  float minDistance = 1, maxDistance = 5;
  float attackInterval = 0.3f;  // before each cannon
  engine::Curve bombRollCurve;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;
  void AddBomb(Boss22CanonBomb& bomb);
  void DetonateAllBomb();
  void IEStop();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
  std::vector<engine::LifeRef<Boss22CanonBomb>> bombList;
};

// A beam along its right axis, up to the first thing in its way. It flickers before it ends, and hurts meanwhile too.
class Boss22LazerWeapon : public Weapon {
 public:
  engine::Ref<engine::LineRenderer> line;
  engine::Ref<engine::Object> EndPos;
  float interval = 0.5f, timeAttack = 1;  // between two hits, and until it flickers
  engine::LayerMask layerCast;
  std::vector<float> blinkInterval;

  using Weapon::Attack;
  void Attack() override;
  void Stop() override { tAttack = 0; }

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  void Flicker();
  void Shine();

  float blinkTime = 0, tAttack = 0, tinterval = 0, tBlink = 0;
  size_t blinkId = 0;
};

// A ring of beams that never stops turning. At first every other one shines for a volley; later they change by chance.
class Boss22LazerSkill : public BaseSkillAction {
 public:
  float numbWeapon = 12;
  engine::Ref<Boss22LazerWeapon> weapon;
  engine::Ref<Boss22GroundCanonController> canonSkill;
  engine::Ref<engine::Animator> bigGear, smallGear;
  float interval = 0.5f, maxDistance = 10;
  engine::LayerMask layerCast;
  float phase1RotateSpeed = 10, phase2RotateSpeed = 10;
  float phase1AttackTime = 3, phase2AttackTime = 3;
  int phase2MaxActiveWeapon = 3;  // that are switched on, and off, for a volley
  bool phase1 = true;
  engine::Asset<engine::Sound> gunSfx;  // of a volley

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override;
  void GoPhase2() { phase1 = false; }

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  void GetWeapon();
  void Light(size_t place, float seconds);
  void MoveGears(const char* trigger);
  engine::Routine IEAttack1();
  engine::Routine IEAttack2();

  std::vector<engine::Ref<Boss22LazerWeapon>> ring;
  int randomRotate = 0;
  bool clockWise = false, wasNearZero = false;
};

}  // namespace ZD
