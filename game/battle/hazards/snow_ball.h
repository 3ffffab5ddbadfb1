// What a rolling snowball does on its way: it picks up soldiers, and leaves a trail.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace ZD {

class DynamicEnemy;
class ObstacleImpactDamingPlayer;

class SnowBallCarring : public engine::Component {
 public:
  // For those whom it lets go: where they land and patrol, around the ball, and how long they are stunned.
  engine::Box PatrolBox{{0, 0}, {1, 1}};
  float holdRegionRadius = 10, exploseRange = 1.2f, stunTime = 2;
  engine::Ref<ObstacleImpactDamingPlayer> impactController;  // told when it meets another ball
  engine::Ref<engine::Collider> parentCollider;              // its own

  void Active() { life.actived = true; }
  void DeActive() { life.actived = false; }
  void SetUpEnemy(DynamicEnemy& enemy);
  void Explose();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { life = {}; }
  void OnEnter(engine::Collider& other) override;
  void OnDisabled() override { DeActive(); }

 private:
  void Release(DynamicEnemy& enemy) const;

  struct Life {
    bool actived = false, explosed = false;
    std::vector<engine::LifeRef<DynamicEnemy>> carringEnemy;
  } life;
};

// Lays pieces as large as the ball is by now, and as far apart.
class SnowTrailScripts : public engine::Component {
 public:
  engine::Ref<engine::Object> baseSnowBallTransform, IconObj;  // what turns, and what grows
  engine::Ref<engine::Object> trailObj;
  float delta = 1;  // between two pieces, at scale 1
  float gap = 0.5f;
  int dir = 1;  // to which side of its right axis the gap lies

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;

 protected:
  virtual void Show(engine::Object& /*piece*/) {}

 private:
  engine::Vec3 lastEmit;
};

// The same with pieces that are effects.
class SnowTrail2 : public SnowTrailScripts {
 protected:
  void Show(engine::Object& piece) override;
};

}  // namespace ZD
