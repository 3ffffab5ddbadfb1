// The Floor Polisher's floor: grates that open and burn in changing patterns, while the guns in the walls fire.
#pragma once

#include <string>

#include "engine/time/routine.h"
#include "game/enemy/ai/skills/performance_skill.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/contact_clock.h"

namespace engine {
class Animator;
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class CommonWeaponSkill;

// One grate. Shot opens it and Stop closes it; each takes a while.
class MiniBoss20_Ground : public Weapon {
 public:
  engine::Ref<engine::SpriteRenderer> activeWarning;
  bool activeInCurrentPhase = false;
  engine::Ref<engine::Animator> Anim, animFireEffect;  // "Open" and "Close"; "Stop"
  engine::Ref<engine::Object> fxFire;
  engine::Ref<engine::Collider> thisCollider, blockBulEnemy;  // both on while it burns
  float fireHitInterval = 1;

  void SetPhase();
  using Weapon::Attack;
  void Attack() override { Run(IEAttack()); }
  void Stop() override { Run(IEStop()); }

  void Fields(engine::FieldList& f) override;
  void OnStay(engine::Collider& other) override { clock.Touch(other, fireHitInterval, damage, Owner.Get()); }

 private:
  engine::Routine IEAttack();
  engine::Routine IEStop();
  void Open(bool open);
  void Burn(bool on);

  ContactClock clock;
};

class MiniBoss20_WallGun : public BaseSkillAction {
 public:
  std::vector<engine::Ref<CommonWeaponSkill>> weaponSkill;
  float timeDelay = 2;  // before each volley

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { Run(IEAttack()); }
  void Stop() override { StopRoutines(); }

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine IEAttack();
};

class MiniBosss20_SpawnMap : public PerformanceSkill {
 public:
  static constexpr int SIDE = 8;
  using Layout = std::vector<std::string>;  // rows from the top; a grate burns at each #

  engine::Ref<MiniBoss20_Ground> grate;  // the template of all
  float objectDistance = 1, offset = 0;
  Layout Layout_1, Layout_2, Layout_5;
  engine::Ref<MiniBoss20_WallGun> WallGun;
  float timePerMap = 15, timeDelay = 5;  // seconds that a layout burns, and between two

  void GoAttack() { Play(); }
  void LoadLayout(const Layout& layout);

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;
  void Play() override { Run(IEChangeMap()); }
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override { SetUpGround(); }

 private:
  void SetUpGround();
  engine::Routine IEChangeMap();
  void PutOut();

  std::vector<engine::Ref<MiniBoss20_Ground>> listGround;  // as the layouts are read
  int lastID = -1;
};

}  // namespace ZD
