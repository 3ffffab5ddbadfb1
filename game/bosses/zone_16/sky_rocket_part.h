// A battery whose rockets climb out of sight and dive onto their marks: a grid around it, then spirals, then rays, and
// round again while its part lives.
#pragma once

#include "game/enemy/ai/base_skill_action.h"

namespace ZD {

class GameUnit;

class SkyRocketPart : public BaseSkillAction {
 public:
  using Points = std::vector<engine::Vec2>;

  engine::Ref<GameUnit> parentPart;
  std::vector<engine::Ref<engine::Object>> Weapons;              // its tubes
  std::vector<int> attack1Weapon, attack2Weapon, attack3Weapon;  // tubes by number: for the grid, spirals and rays
  engine::Ref<engine::Object> bulletPrefabs, warningObj, fxGun, fxFlyDown;

  float openAnimDelay = 0, bulletInterval = 0.3f, waveDelay = 3;
  int attackNumb = 4;  // rockets of each tube in a wave
  float bulletDistance = 2, startDistance = 3, attack2RotateAngle = 30;
  float bulletFlyHigh = 8, bulletTimeFly = 1.5f;  // of the climb, and again of the dive
  float damageRadius = 1, exploseDelay = 0.2f;

  Points GetPosSkill1() const;
  Points GetPosSkill2(int i) const { return Arm(i, attack2RotateAngle); }
  Points GetPosSkill3(int i) const { return Arm(i, 0); }

  void Play() override;
  void Stop() override { StopRoutines(); }  // and with each its rocket and mark
  void Kill() override;
  void Fields(engine::FieldList& f) override;

 private:
  Points Arm(int tube, float turn) const;
  engine::Routine IEAttack();
  engine::Routine Attack1();
  engine::Routine FireArms(std::vector<int> tubes, float turn);
  engine::Routine ShotBullet(int id, engine::Vec2 endPos);

  engine::RoutineHandle cycle;
};

}  // namespace ZD
