// What the rig of Chalk Quarry and its two halves share: one body that hurts who touches it, a charge with the drill,
// and a wheel of flames. Each has the attacks that it has the tools for. Without a target they wander.
#pragma once

#include "game/bosses/boss_frame.h"

namespace engine {
class ParticleSystem;
}

namespace ZD {

class EnemyHitPlayer;

class DrillRig : public BossFrame {
 public:
  engine::Ref<EnemyHitPlayer> DamagableBody;
  engine::Ref<BaseMover> walker;  // wanders; Mover follows the target, and does both unless said

  // The drill
  engine::Ref<EnemyHitPlayer> Drill;
  engine::Ref<engine::Animator> Anim;
  engine::Ref<engine::Object> wayMark;  // shown while it takes its run-up

  // The flames
  std::vector<engine::Ref<engine::ParticleSystem>> Flames;
  float SensorDistance = 3;  // how far they hurt
  float FlameStartSize = 0.2f, FlameEndSize = 1.5f;
  engine::Ref<engine::Object> reachMark;  // with a radius of 1; shown from the wind-up on

  void Init() override;
  void Fields(engine::FieldList& f) override;

 protected:
  struct Recoil {
    float seconds, rest;  // of the way back, which it also returns; from its start until the charge is over
  };
  struct Drilling {
    float damage = 100, speedMultiplier = 2;
    const char* trigger;
    Recoil afterHit, afterMiss;
  };
  struct Flaming {
    engine::Ref<engine::Object> rotation;
    float damage = 100, interval = 1;
    float waitTime, windUpSpeed;
    float time = 15, rotationSpeed = 720;  // it turns at half of that
    float moveSpeedMultiplier = 0.5f;
  };
  Drilling drilling{};
  Flaming flaming{};

  bool HasTarget() const;
  engine::Routine MoveRandom();
  engine::Routine MoveToTarget();
  engine::Routine SpinFlames(float followSpeed);
  void StopTools();

  bool TakeRequest() override;
  void OnTargetDie(GameUnit& target) override;

 private:
  void Setup(engine::ParticleSystem& flame) const;
  void ListenToDrill();
  void Hurt(const engine::Collider& other, float damage) const;
  bool IsTargetWithin(float distance) const;
  engine::Routine UntilTargetIsNear();
  engine::Vec3 Behind(float distance) const;
  engine::Routine FollowTarget(float time, float speed);
  engine::Routine Scorch();
  void StopFlames();

  engine::RoutineHandle wandering, scorching;
  bool hit = false, moveDone = false;  // in this charge
};

}  // namespace ZD
