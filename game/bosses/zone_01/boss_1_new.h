// A gunship with a turning main gun, two circle guns and a rocket pod. All of them fire from the start, but only the
// machine guns can be hit then: with them fall the covers of circle guns and pod, and at last that of the cannon.
#pragma once

#include "game/bosses/timed_boss.h"

namespace ZD {

class Boss_1_new : public TimedBoss {
 public:
  static constexpr int BURSTS = 0, CIRCLES = 1, ROCKETS = 2, SALVO = 3;  // attacks and their groups

  engine::Ref<engine::Animator> Anim, CircleGunLeftAnim, CircleGunRightAnim, RocketAnim;
  engine::Ref<engine::Object> MainGun;                                     // its bottom fires
  engine::Ref<engine::Object> attack_2_1_Transform, attack_2_2_Transform;  // what the circle guns turn on
  engine::Asset<engine::Sound> soundAttackRocket;
  float goreSpeed = 1;

  engine::Routine GorePlayer();  // chases the vehicle, for 4 s at most
  void MainGunReturnDirection();
  void StopAttackCoroutine() { StopRoutines(); }

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine Perform(int attack) override;

 private:
  engine::Routine FireBursts();
  engine::Routine FireCircles();
  engine::Routine FireRockets();
  engine::Routine FireSalvo();
  void KeepAiming(float speed, float seconds);

  engine::RoutineHandle rotateGunCoroutine;
};

}  // namespace ZD
