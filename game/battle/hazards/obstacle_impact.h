// What happens when the vehicle runs into something.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class BaseTank;
class GameUnit;
class Obstacle;

// The obstacle suffers.
class ObstacleImpactPlayer : public engine::Component {
 public:
  engine::Ref<GameUnit> cachedUnit;
  void TakDamage();

  void Fields(engine::FieldList& f) override;
  void OnHit(const engine::Contact& contact) override;
};

// The vehicle suffers, and is pushed aside.
class ObstacleImpactDamingPlayer : public engine::Component {
 public:
  engine::Event<> OnImpact;
  engine::Ref<Obstacle> cachedObstacle;
  float pushBackDistance = 0.5f;
  float cacheDamage = 0;  // that of the obstacle's table unless said

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnEnter(engine::Collider& other) override;

 private:
  void Push(BaseTank& tank, float radius) const;
};

}  // namespace ZD
