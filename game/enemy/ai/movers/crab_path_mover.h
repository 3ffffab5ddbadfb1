// Scuttles to its place in a zigzag, and bursts on whoever or whatever is in the way.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/ai/movers/path_mover.h"

namespace engine {
class Animator;
}

namespace ZD {

class CrabPathMover : public PathMover {
 public:
  engine::Ref<engine::Animator> Anim;  // "Run"
  float TimeSpawn = 0.5f;              // seconds before it sets off
  bool DestroyWhenCompleted = true;
  bool UseCurvePath = true;
  float PermanentSpacingX = 1, RandomSpacingY = 0.2f;  // of its turns: along the way, and to both sides at most
  engine::Event<> OnImpactObstacle, OnImpactPlayer;

  void Go(const engine::Vec3& position) override;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 private:
  engine::Routine StartGo(engine::Vec3 destination);
  engine::RoutineHandle starting;
};

}  // namespace ZD
