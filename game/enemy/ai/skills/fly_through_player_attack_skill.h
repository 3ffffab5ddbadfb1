// A swoop through the target and past it, with a bend at the end. Its owner hurts whenever it touches the player.
#pragma once

#include <string>

#include "engine/time/curve.h"
#include "game/enemy/ai/base_skill_action.h"

namespace engine {
class Animator;
}

namespace ZD {

class CommonFXAction;
class GameUnit;

class FlyThroughPlayerAttackSkill : public BaseSkillAction {
 public:
  engine::Ref<engine::Animator> anim;
  std::string animStringTrigger = "Attack";
  engine::Ref<engine::Object> warningSign;
  float attackSpeed = 5, minFlyRange = 3, maxFlyRange = 5;
  float maxAngleDif = 40;  // of the bend, to both sides together
  engine::Curve speedCurve;
  float HitInterval = 1;
  engine::Ref<CommonFXAction> FxHitTarget;

  void Warning(bool show) override;
  void Play() override;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void PlayFx(engine::Object& hit);

  float timer = 0;
  engine::Ref<GameUnit> target;  // whom it touches
};

}  // namespace ZD
