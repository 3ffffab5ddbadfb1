// Tells when an enemy's body touches its target, stays on it and leaves it. What that does is up to who listens.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/event.h"

namespace ZD {

class Enemy;

class EnemyHitPlayer : public engine::Component {
 public:
  using EnemyHitPlayerEvent = engine::Event<Enemy*, engine::Collider&>;

  engine::Ref<Enemy> Owner;                // the nearest above unless said
  engine::LifeRef<engine::Object> Target;  // it counts, and whoever has the tag
  std::string TargetName = "Player";
  float StayHitInterval = 1;
  EnemyHitPlayerEvent OnHitEvent, OnStayEvent, OnExitEvent;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnEnter(engine::Collider& other) override;
  void OnStay(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnDisabled() override { isHitPlayer = false; }

 private:
  bool Matches(const engine::Collider& other) const;
  bool isHitPlayer = false;
  float time = 0;  // since it last told
};

}  // namespace ZD
