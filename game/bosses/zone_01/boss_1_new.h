// A gunship with a turning main gun, two circle guns and a rocket pod. All of them fire from the start, but only the
// machine guns can be hit then: with them fall the covers of circle guns and pod, and at last that of the cannon.
#pragma once

#include "game/bosses/main_gun_boss.h"

namespace ZD {

class Boss_1_new : public MainGunBoss {
 public:
  static constexpr int BURSTS = 0, CIRCLES = 1, ROCKETS = 2, SALVO = 3;  // attacks and their groups

  engine::Ref<engine::Animator> Anim, CircleGunLeftAnim, CircleGunRightAnim, RocketAnim;
  engine::Ref<engine::Object> attack_2_1_Transform, attack_2_2_Transform;  // what the circle guns turn on
  engine::Asset<engine::Sound> soundAttackRocket;

  void MainGunReturnDirection() override;

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Routine Perform(int attack) override;
  float GoreTime() const override { return 4; }

 private:
  engine::Routine FireCircles();
  engine::Routine FireRockets();
  engine::Routine FireSalvo();
};

}  // namespace ZD
