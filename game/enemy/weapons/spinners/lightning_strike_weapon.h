// Arms of lightning grow out of a hub, evenly spaced, and then the hub spins.
#pragma once

#include <vector>

#include "engine/time/curve.h"
#include "game/enemy/weapons/spinners/pacing_weapon.h"

namespace ZD {

class LightningStrikeBullet;

// The points that a lightning follows, along its right (+x).
class LightningStrikeArm : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Object>> points;

  void Fields(engine::FieldList& f) override;
};

class LightningStrikeWeapon : public PacingWeapon {
 public:
  engine::Ref<LightningStrikeBullet> LightBulletPrefab;  // its collider turns and stretches with its arm
  engine::Ref<LightningStrikeArm> handPrefap;
  engine::Ref<engine::Object> rotationbase;
  int lightNumb = 3;
  float startAngle = 60;
  float startDistance = 1, lightningMoveSpd = 1;  // an arm's scale when it has grown, and more each second of the spin
  float rotationNumb = 360;                       // turns where the curve is 1
  engine::Curve rotationCure;
  float animStartDelay = 1, attackTime = 3;  // seconds of growing, and of spinning

  void AttackWarning(bool show) override;  // false takes the lightning away

  void Fields(engine::FieldList& f) override;

 protected:
  bool FiresBullets() const override { return false; }
  engine::Routine Perform() override;
  void Relax() override;

 private:
  struct Arm {
    engine::LifeRef<LightningStrikeArm> hand;
    engine::LifeRef<LightningStrikeBullet> line;
  };
  void AddArm(float direction);
  void Stretch(float length);
  void RemoveArms();

  std::vector<Arm> arms;
  std::vector<engine::Vec3> places;  // of one arm's points
  float restAngle = 0;               // of the hub
};

}  // namespace ZD
