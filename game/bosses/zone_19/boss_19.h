// A great plane with a helicopter on its back. When the first group falls the plane crashes, and the helicopter fights
// on with one attack; with the second it crashes too. Its skills tell it when to aim and when to circle.
#pragma once

#include "engine/time/tween.h"
#include "game/bosses/skill_boss.h"

namespace ZD {

class Boss19 : public SkillBoss {
 public:
  struct FireDotConfig {
    engine::Ref<engine::Object> parent;
    float hpConfig = 0;  // the share of its hit points below which it burns there
    float scaleFx = 1;
    void Fields(engine::FieldList& f);
  };

  bool aimSkill = true;  // its tree turns it to the target,
  float aimSpeed = 0;    // by so many degrees a second

  engine::Ref<engine::Object> fireDotPrefabs;
  std::vector<FireDotConfig> fireDotConfigs;  // used up from the end; the first never burns
  int phase2AttackIndex = 0;

  engine::Ref<engine::Object> basePlane, helicopter;
  engine::Ref<engine::Animator> basePlaneAnim, helicopterAnim;
  std::string basePlaneTrigger, helicopterTrigger;  // when they part
  engine::Ref<engine::Collider> body2Collider;      // the helicopter's: on once the plane has crashed

  // The two crashes: of the plane, and of the helicopter.
  engine::Curve dropDownCurve, dropDownCurvePhase2;
  float dropDistance = 0, dropDownAngle = 0, dropDownAnglePhase2 = 0;
  engine::Ref<engine::Object> exploseFx, xacBoss1, xacBoss2;  // the burst, and the wrecks
  engine::Vec3 fxScale{1, 1, 1}, fxScalePhase2{1, 1, 1};

  Boss19() { DeathCount = 2; }
  bool needAim() const { return aimSkill; }
  void SetAttackDone(bool done) override;
  void SetMoveAround(bool circles);
  std::vector<int> PossibleAttacks() const override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  int Choose() override { return currentPhase == 1 ? SkillBoss::Choose() : phase2AttackIndex; }
  bool PausesWhenStopped() const override { return false; }
  void OnGroupFell(int count) override;
  void OnBossPartHpChanged(float hp, GameUnit& unit) override;
  bool FallsFirst() const override { return true; }
  engine::Routine Dying() override;

 private:
  void GoPhase2();
  engine::Tween Fall(engine::Transform& body, float spin, const engine::Curve& ease);
  void Crash(const engine::Transform& body, const engine::Object& wreck, const engine::Vec3& burstScale) const;
};

}  // namespace ZD
