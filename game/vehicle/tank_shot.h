// Shoots by itself: looks for the best target once per shot, turns the gun to it and fires.
#pragma once

#include "engine/core/component.h"
#include "engine/core/object.h"

namespace ZD {

class BaseTank;
class GameUnit;

class TankShot : public engine::Component {
 public:
  void Init(BaseTank& tank);  // from now on it shoots while the battle runs

  engine::LifeRef<GameUnit> targetUnit;  // of the last shot

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

 private:
  void Shot();
  void ShootAt(GameUnit& target);
  void Rest();  // nobody is in range
  void Aim(float angle);
  float AngleTo(const GameUnit& target) const;

  engine::Ref<BaseTank> baseTank;
  engine::Ref<engine::Object> gunRotate, bodyRotate;  // the gun looks along the body when there is no target
  bool hasTarget = false;
  float wait = 0;  // until the next shot, in seconds
};

}  // namespace ZD
