// The blow of a wax person: up or down the screen, with either hand in turn. One who is hit runs for a moment.
#pragma once

#include "engine/core/event.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/skills/performance_skill.h"

namespace engine {
class Animator;
}

namespace ZD {

class GameUnit;
class GroundEnemy;

class ZombieBaseSkill : public PerformanceSkill {
 public:
  engine::Ref<GroundEnemy> unit;
  engine::Ref<engine::Animator> Anim;
  engine::Ref<engine::Collider> colliderDame;  // along its right axis
  float timeTurnOnCollider = 0, timeTurnOffCollider = 0;
  float timeResetSpeed = 0.5f, speedChange = 2;  // of a run
  engine::Event<> OnAttack;                      // with the first run of a life

  void Play() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnStarted() override;
  void OnEnter(engine::Collider& other) override;

 private:
  engine::Routine IEAttack();
  engine::Routine IEPlusSpeed();
  void OnHurt(float damage, GameUnit& hurt);

  bool frontLeft = true, backLeft = true;
  struct Life {
    bool goMaxSpeed = false, dakeu = false;  // it runs; it has run
  } life;
};

}  // namespace ZD
