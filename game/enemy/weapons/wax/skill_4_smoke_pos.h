// A vent that lets out a cloud of poison while the vehicle stays in its trigger, and then rests.
#pragma once

#include "game/enemy/weapons/weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class BossKillZone;

class Skill4_SmokePos : public Weapon {
 public:
  engine::Ref<BossKillZone> killZone;
  engine::Ref<engine::Animator> Anim;
  float timeDelayStart = 1, timePos = 4, timeWait = 1;  // before the cloud, with it, and after it

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override { canShot = true; }
  void OnStay(engine::Collider& other) override;

 private:
  engine::Routine Smoke();
  bool canShot = true;
};

}  // namespace ZD
