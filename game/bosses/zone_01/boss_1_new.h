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

  engine::Routine GorePlayer(Answer done);  // chases the vehicle, for 4 s at most
  void MainGunReturnDirection();
  void StopAttackCoroutine() { StopRoutines(); }
  void SetPartDied(int count) override;

  void Fields(engine::FieldList& f) override;
  void OnStarted() override;

 protected:
  void Begin(int attack, Answer done) override;

 private:
  void AimGun(std::function<void()> then);    // at the target, or as near as 3 s bring it
  void AlignGun(std::function<void()> then);  // with the body
  void KeepAiming(float speed, float seconds);
  engine::Routine FireBursts(Answer done);
  engine::Routine FireCircles(Answer done);
  engine::Routine FireRockets(Answer done);
  engine::Routine FireSalvo(Answer done);

  engine::RoutineHandle rotateGunCoroutine;
};

}  // namespace ZD
