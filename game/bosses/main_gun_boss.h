// A boss with a big gun that turns to its target, and a body that can chase it.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class MainGunBoss : public TimedBoss {
 public:
  engine::Ref<engine::Object> MainGun;  // its bottom fires
  float goreSpeed = 1;

  engine::Routine GorePlayer();  // chases the vehicle until it is near, for GoreTime at most
  virtual void MainGunReturnDirection();
  void StopAttackCoroutine() { StopRoutines(); }

  void Fields(engine::FieldList& f) override;

 protected:
  virtual float GoreTime() const = 0;
  engine::Attempt FireBursts(int group);        // three, aiming anew in the rest after each; fails when the group falls
  void KeepAiming(float speed, float seconds);  // beside the attack, at so many times RotateSpeed

 private:
  engine::Routine Burst(int group, bool& firedAll);

  engine::RoutineHandle rotateGunCoroutine;
};

}  // namespace ZD
