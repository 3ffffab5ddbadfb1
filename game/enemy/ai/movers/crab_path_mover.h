// Scuttles to its place in a zigzag, and bursts on whoever or whatever is in the way.
#pragma once

#include <string>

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
  bool FollowTarget = false;  // turns only once: towards its place, and OffsetAngle further
  float OffsetAngle = 90;
  float PermanentSpacingX = 1, RandomSpacingY = 0.2f;  // of its turns: along the way, and to both sides at most
  engine::Event<> OnImpactObstacle, OnImpactPlayer;

  void Go(const engine::Vec3& position) override;
  void Stop() override;

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;

 private:
  std::vector<engine::Vec3> Zigzag() const;
  engine::Routine StartGo();
  engine::RoutineHandle starting;
};

// Swims its zigzag under water, and comes up now and then to lie still.
class PiranhaPathMover : public CrabPathMover {
 public:
  float minTimeFloat = 1, maxTimeFloat = 3;  // seconds at the surface
  float minTimeDelay = 1, maxTimeDelay = 3;  // and below it
  float floatDelay = 3;                      // of its first dive
  std::string floatAnimTrigger, divingAnimTrigger;

  void Resume() override;

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnFrame() override;

 private:
  float left = 0;  // seconds of this dive or rest
  bool floating = false;
};

}  // namespace ZD
