// One of the carrier's cars. It drives its route and sets the ground on fire, is gone at the end, and comes back from
// the right when it is called. Its front is its right (+x).
#pragma once

#include "engine/core/event.h"
#include "engine/time/routine.h"
#include "engine/time/tween.h"

namespace engine {
class Animator;
class ParticleSystem;
}  // namespace engine

namespace ZD {

class HazardZone;
class PathToMove;

class FireCarBoss11 : public engine::Component {
 public:
  engine::Ref<engine::Animator> Anim;
  engine::Ref<PathToMove> Path;                  // as the car sees it when it sets off
  std::vector<engine::Ref<PathToMove>> detours;  // that it takes in turn with that
  float MoveSpeed = 2;
  engine::Vec3 PosLocal;  // its bay on the boss
  float AngleLocal = 0;   // how it leaves that
  float StartAngle = 0;   // how it parks there, in the world
  float OutCameraDistance = 8;

  engine::Ref<HazardZone> SubAttackEffect;
  float StartDelay = 0.5f, TimeBetweenSpwan = 0.5f, TimeDespawn = 15;
  engine::Vec3 FireOffset;
  float FireRotation = 0;
  float damage = 0;  // of each fire; the boss says it

  engine::Ref<engine::ParticleSystem> FX;
  float FlameDistance = 0.3f, FlameStartSize = 0.2f, FlameEndSize = 1;
  engine::Event<> OnDie;
  bool stayedInRoot = false;  // it has parked

  void Alo();  // into its bay, while it hangs on the boss
  void MoveFire();
  void MoveRoot(const engine::Transform& boss);
  void Stop();  // and hides
  void Die();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void Setup();
  void Halt();
  engine::Tween Drive(engine::Waypoints points, engine::EPath kind);
  engine::Routine SpawnZone();
  void Park();

  engine::Tween moveTween;
  size_t outings = 0;
  engine::RoutineHandle raiLua;  // the laying of fire
};

}  // namespace ZD
