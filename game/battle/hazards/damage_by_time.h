// Ground that hurts all who are on it, on a beat of its own.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/time/routine.h"
#include "game/units/unit_types.h"

namespace ZD {

class BaseTank;
class Enemy;

class EnvirmentDamageByTime : public engine::Component {
 public:
  float damage = 100, damageInterval = 0;  // at 0 in each frame
  bool dealDamageToPlayer = false;
  float playerDamageRatio = 0.1f;
  std::vector<EEnemyType> effectedEnemyType;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;

 private:
  engine::Routine Hurt(float tickDamage);

  engine::Ref<BaseTank> tank;
  std::vector<engine::LifeRef<Enemy>> effectedEnemy;
};

}  // namespace ZD
