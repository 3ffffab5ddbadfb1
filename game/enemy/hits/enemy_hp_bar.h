// The bar over an enemy that has been hit. The enemy's own component shows, moves and hides it.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {
class SpriteRenderer;
}

namespace ZD {

class EnemyHPBar : public engine::Component {
 public:
  engine::Ref<engine::SpriteRenderer> fullbar;

  void UpdateHp(float currentHp, float hp);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  engine::Vec2 original;  // its size when it is full
};

}  // namespace ZD
