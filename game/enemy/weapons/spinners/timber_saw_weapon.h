// Its boss spins in a whirlwind. After a while saws leave a hub, swing around it and come back; as the boss's attack 1
// or 2 it also slides to where the vehicle stood.
#pragma once

#include <vector>

#include "engine/time/curve.h"
#include "game/enemy/weapons/spinners/pacing_weapon.h"

namespace ZD {

class TimberSawWeapon : public PacingWeapon {
 public:
  engine::Ref<engine::Object> rotationBase, parentBody;  // the hub, and what spins and slides
  int sawNumb = 2;
  float minScale = 0.3f, maxScale = 1;
  float attackTime = 3;  // seconds outward, and as many back
  float startDistance = 1, inceaseRangeSpeed = 1;
  float rotateSpeed = 90;  // degrees of the hub where its curve is 1
  engine::Curve sawRotationCurve;
  bool isRevertRotation = true;  // the hub turns the other way while they come back

  float bossRotationDelay = 2, bossRotationTime = 10;  // seconds until the saws, and of the whole spin
  float bossRotationCircleNum = 10;
  engine::Curve bossRotationCure;
  engine::Ref<engine::Object> tonaldorParticle;  // the whirlwind
  float startScale = 1, tonaldorScale = 1;

  void AttackWarning(bool show) override;  // false takes the saws away, and ends the slide
  void StopGore();

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine Perform() override;
  void Relax() override;

 private:
  engine::Vec2 SawDirection(size_t saw) const;
  engine::Vec2 SlideGoal() const;
  void Launch(engine::Vec2 targetPos);
  void Swing(float t);
  void ScaleSaws(float size, float seconds);
  void RemoveSaws();

  std::vector<engine::LifeRef<Bullet>> bullets;
  float restAngle = 0;  // of the body
};

}  // namespace ZD
