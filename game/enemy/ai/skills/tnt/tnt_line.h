// A line of charges on ropes that stays for as long as its owner does, and goes off from end to end again and again.
#pragma once

#include <string>
#include <vector>

#include "game/enemy/ai/base_skill_action.h"
#include "game/enemy/weapons/weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class CommonFXAction;
class DieFadeEffect;

// One stretch, a unit long along +x.
class TNTRobe : public engine::Component {
 public:
  engine::Ref<DieFadeEffect> dieFadeEffect;
  engine::Ref<engine::Animator> anim;
  std::string animBoolTrigger;
  engine::Ref<engine::Object> warningSign;  // from being lit until the last blast

  void ToggleActive(bool lit);
  void Warn(bool show);
  void OwnerDie();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
};

// A charge. Its blast doesn't use it up.
class TNTDetonateWeapon2 : public Weapon {
 public:
  float exploseDelay = 0, exploseRadius = 0;
  engine::LayerMask effectLayer;
  engine::Ref<CommonFXAction> fxAction;

  using Weapon::Attack;
  using Weapon::Shot;
  void Shot() override { Attack(); }
  void Attack() override { Run(BlastLater()); }
  void AttackAOE();
  void PlayFx() override;
  void OwnerDie();

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine BlastLater();
};

// Holds the ropes and charges of one line.
class TNTController : public engine::Component {
 public:
  std::vector<engine::LifeRef<TNTRobe>> listRope;
  std::vector<engine::LifeRef<TNTDetonateWeapon2>> tntWepon;
  float stepTime = 0;  // before each charge

  void Explose();
  void ToggleActive(bool lit);
  void TogglePause();  // the rest doesn't go off
  void OwnerDie();

  void OnEnabled() override;

 private:
  engine::Routine BlowInTurn();
  void EndWarning();
};

class TNTDetonateSkill2 : public BaseSkillAction {
 public:
  engine::Ref<TNTController> controllerPrefabs;
  engine::Ref<TNTDetonateWeapon2> objToSpawn;
  engine::Ref<TNTRobe> robePrefabs;
  std::vector<engine::Vec3> explosePath;  // the corners, from the skill
  float stepDistacnce = 0;                // between charges; there are none at 0
  bool rotateTNT = false;
  float stepTime = 0, exploseRadius = 0, exploseDelay = 0;

  float delayAttack = 2, robeWarningTime = 2, animDelay = 0;
  engine::Ref<engine::Animator> anim;
  std::string animStringTrigger;
  std::vector<float> attackDelay;  // a play attacks after each of them; the first one also at once
  bool stopWhenOwnerDie = false;

  void Play() override { life.actived = true; }
  void OnOwnerDie();
  TNTController* Line() const { return life.controller.Get(); }

  void Fields(engine::FieldList& f) override;
  void OnTaken(const engine::Component& original) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void Lay();
  void SpawnObj(const engine::Vec3& position, engine::Vec2 direction);
  void Attack();
  engine::Routine IEAttack();

  struct Life {
    engine::LifeRef<TNTController> controller;
    bool isLaid = false, actived = false;
    float t = 0;
    int currentDelayID = -1;
  } life;
};

}  // namespace ZD
