// Moves by its mover, and knows how it moves and whither it aims.
#pragma once

#include "game/units/dynamic_enemy.h"
#include "game/units/motion.h"

namespace ZD {

class GroundEnemy : public DynamicEnemy, public Motion {
 public:
  void MoveTo(const engine::Vec3& position) override;
  void Stop() override;
  void Ready() override;
  void ChangeMoveSpeed(float newMoveSpeed) override;
  bool EnableRotation() const override;
  void SetEnableRotation(bool on) override;
  using DynamicEnemy::Pause;
  void Pause() override;
  void Resume() override;

  void OnEnabled() override;
  void OnStarted() override;
  void OnFrame() override;

 protected:
  // For kinds that take their time to die: nothing wakes it again in this life, not even a stun that ends.
  void StayDown();

 private:
  void OnMoveDone();
  bool staysDown = false;
};

// One who was just set down walks to his home, and keeps to a box from there.
void SendOff(GroundEnemy& enemy, const engine::Vec3& home, const engine::Box& patrolBox, float holdRadius);

}  // namespace ZD
