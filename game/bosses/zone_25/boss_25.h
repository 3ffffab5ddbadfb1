// The Chandler, a bomber full of wax. It drops crates and sends rockets all the time, and beside that picks one attack
// after another. Its nose is its right axis.
#pragma once

#include "engine/time/tween.h"
#include "game/bosses/skill_boss.h"

namespace ZD {

class Boss25 : public SkillBoss {
 public:
  Boss25() { percent = 0.5f; }

  bool aimSkill = false;  // it turns to its target
  float aimSpeed = 0;     // degrees a second
  engine::Ref<engine::Object> iconBoss, Shadow;
  engine::Ref<engine::Object> fxlightning;  // on its nose, from the second phase on

  // Its fall.
  engine::Vec3 bottomLeft, topRight;  // where it may end, around where it started
  float dropDownAnglePhase2 = 0;
  engine::Curve dropDownCurve;
  engine::Ref<engine::Object> exploseFx, xacBoss2;  // the burst, and the wreck
  engine::Vec3 fxScalePhase2{1, 1, 1};

  void SetAttackDone(bool done) override;
  void MoveAround(bool circles);

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 protected:
  engine::Routine PlaySkill() override;
  bool PausesWhenStopped() const override { return false; }
  void OnPhase(int phase) override;
  bool FallsFirst() const override { return true; }
  engine::Routine Dying() override;

 private:
  void Aim(bool on);

  engine::Vec3 startPos;
  engine::LifeRef<engine::Object> lightning;
};

}  // namespace ZD
