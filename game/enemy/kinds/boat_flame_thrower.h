// Sweeps a flame across its target; a little later the water burns where the flame has been.
#pragma once

#include "engine/time/timer.h"
#include "engine/time/tween.h"
#include "game/units/ground_enemy.h"

namespace engine {
class Animator;
}  // namespace engine

namespace ZD {

class AOEEffectBoss4;

class BoatFlameThrower : public GroundEnemy {
 public:
  float AttackAngle = 60, AttackTime = 1.5f;  // of the sweep of its first skill
  engine::Ref<engine::Object> transFlame;     // the flame's tip
  engine::Ref<AOEEffectBoss4> prFlame;
  float FlameDelay = 1.5f;
  engine::Ref<engine::Object> animExplosion;  // a part of it, shown while it sinks

  // One that lies still sweeps across a fixed point, by its own clock, from OnActive on.
  bool IsStatic = false;
  engine::Ref<engine::Object> DummyTarget;
  float AttackDelay = 3;
  bool LeftToRight = true;

  void OnActive() { timer = 0; }

  using GroundEnemy::Attack;
  using GroundEnemy::Pause;
  void Init() override;
  void Attack(std::function<void()> done, int level = -1) override;
  void Pause() override;
  void Die() override;
  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  void EndSweep();
  engine::Routine LayFire();
  engine::Animator* Body() const;

  std::function<void()> attackDoneCallback;
  engine::Vec3 attackPos, lastPos;
  engine::Tween sweep;
  engine::RoutineHandle flameGround;
  float timer = -1;  // since its last sweep; below 0 its clock stands
  bool sinks = false;
};

}  // namespace ZD
