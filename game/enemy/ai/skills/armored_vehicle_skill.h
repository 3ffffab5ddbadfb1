// Takes a run-up, rams through the player, and bounces back when it has hit him.
#pragma once

#include <functional>

#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"
#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class GameUnit;

class ArmoredVehicleSkill : public BaseSkillAction {
 public:
  float TakeRunUpDistance = 1, KnockbackDistance = 1;
  float ThroughDistance = 0.5f;  // beyond the place where the player was
  float MoveSpeedGore = 8;
  engine::Event<> OnHit;
  std::function<void()> OnCompleted;  // set before Play, for that charge
  engine::Ref<engine::Object> hitFx, goreFx;
  engine::Vec3 hitFxScale{1, 1, 1}, goreScale{1, 1, 1};
  float goreOffset = 0.25f, goreRotation = 0;

  void Init(const SkillStats& stats, const GameMultiplier& multiplier) override;  // the damage is the owner's touch
  void Play() override;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
  void OnDisabled() override;

 private:
  engine::Routine Charge();
  void MovingGore(GameUnit&) { arrived = true; }
  void GiveSpeedBack();
  float saveMoveSpeed = 0;  // its own, while it charges
  bool arrived = false, charging = false;
  engine::Vec2 hitPos;
};

}  // namespace ZD
