// Triggers that templates put together.
#pragma once

#include "engine/core/object.h"

namespace ZD {

class Enemy;

// Makes a trigger between four markers, on its child "DestroyArea".
class BoxArea : public engine::Component {
 public:
  engine::Ref<engine::Object> borderTop, borderBottom, borderRight, borderLeft;

  void InitArea();  // again after they have moved

  void Fields(engine::FieldList& f) override;
};

// Beside a trigger of an enemy: the vehicle that drives into it takes the enemy's damage.
class EnemyImpactPlayer : public engine::Component {
 public:
  engine::Ref<Enemy> cachedEnemy;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
};

}  // namespace ZD
