// What the captains' missiles and blades share: they pass walls and covers, and know no range.
#pragma once

#include "game/vehicle/bullets/base_bullet.h"

namespace ZD {

class GameUnit;

// Whom such a thing hurts when it touches the collider; none for most things of the map.
GameUnit* UnitStruckBySeeker(const engine::Collider& other);

// Steers to a point, and ends there or on the first unit in its way.
class SeekingBullet : public BaseBullet {
 public:
  void SetTargetPosition(engine::Vec2 point) { targetPosition = point; }
  void Init(float damage, float speed) override;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 protected:
  void MoveToTarget(float turnSpeed);  // each second it turns by so many times the angle that is left
  void EndIfThere();

 private:
  engine::Vec2 targetPosition;
  float distanceCheck = 1;  // so near it has arrived
  double spentAt = 0;       // game time
};

}  // namespace ZD
