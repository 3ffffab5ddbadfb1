// A boss's weapon whose attack is one routine, and which tells the boss how long to rest for it. One attack runs at a
// time, and whatever ends it calls Relax.
#pragma once

#include <initializer_list>

#include "engine/time/routine.h"
#include "game/enemy/weapons/gun_weapon.h"

namespace engine {
class Animator;
}

namespace ZD {

class Boss;

class PacingWeapon : public GunWeapon {
 public:
  engine::Ref<Boss> parent;  // the nearest above unless said
  engine::Ref<engine::Animator> baseGunAnimator;

  using Weapon::Attack;
  void Attack() final;
  void Stop() final;
  void PlayFx() override;

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override;

 protected:
  virtual engine::Routine Perform() = 0;
  virtual void Relax() {}
  void SetRest(std::initializer_list<size_t> groups, float seconds);  // of those that the boss has

 private:
  engine::Routine PerformAndEnd();
  void End();

  engine::RoutineHandle running;
  bool attacking = false;
};

}  // namespace ZD
