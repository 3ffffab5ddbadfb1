// The base of tasks that have an enemy's mover bring it somewhere, and end when that is done. Interrupted, they let it
// go on to its point.
#pragma once

#include <optional>

#include "engine/ai/task.h"
#include "game/units/base_mover.h"
#include "game/units/enemy.h"

namespace ZD {

// Where the places of a tree count from. A tree serves many enemies, so most say `AroundStart=true`.
inline engine::Vec3 Origin(const Enemy& enemy, bool aroundStart) {
  return aroundStart ? enemy.StartPosition : engine::Vec3();
}

class MoveTask : public engine::TaskOf<Enemy> {
 public:
  void OnStart() override;
  void OnStop(bool interrupted) override;

 protected:
  virtual engine::Vec3 Goal() = 0;
  virtual void OnDone(GameUnit& /*unit*/) { End(); }

  void Go(const engine::Vec3& position) { agent->Mover->Go(position); }
  // To the next point of several. A pause stops walkers, which sounds like an arrival: that ends the task.
  void GoOn(const engine::Vec3& position) { agent->IsPausing ? End() : Go(position); }
  void SetSpeed(float speed);     // until the task stops
  void SetOwnSpeed(float speed);  // the same again and again: what slows it goes on doing so
  float Speed() const { return agent->Mover->MoveSpeed(); }
  const engine::Vec3& Position() const { return agent->transform.Position(); }
  const engine::Vec3& TargetPosition() const { return agent->Target->transform.Position(); }

 private:
  engine::Ref<BaseMover> mover;  // of this run: the agent's changes when it is pinned
  std::optional<float> ownSpeed;
};

// One that goes by where the target is, and fails without a living one.
class TargetMoveTask : public MoveTask {
 public:
  void OnStart() override { agent->LivingTarget() ? MoveTask::OnStart() : End(false); }
  void OnTick() final { agent->LivingTarget() ? Follow() : End(false); }

 protected:
  virtual void Follow() {}  // in each tick
};

}  // namespace ZD
