// Enemies that come into the battle in their own way, and shadows that follow.
#pragma once

#include "engine/time/timer.h"
#include "game/units/enemy.h"

namespace ZD {

// Wakes and begins to move by itself, and goes when it is switched off.
class AutoMoveEnemy : public Enemy {
 public:
  bool DestroyWhenGoDisable = true;

  void GoActive(float delay = 0) override;
  void GoDisable(float delay = 0) override;
  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  engine::Timer activation;
};

class AutoMoveHitableaEnemy : public AutoMoveEnemy {};

// Lies beside an object for as long as that is there.
class ShadowEnemy : public engine::Component {
 public:
  void InitShadown(engine::Object& parent, engine::Vec2 offset);
  void OnLateFrame() override;
  void OnDisabled() override { follows = false; }

 private:
  void Follow();
  engine::LifeRef<engine::Object> cachedParent;
  engine::Vec2 followOffset;
  bool follows = false;
};

}  // namespace ZD
