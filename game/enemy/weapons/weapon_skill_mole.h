// A mole's hammer: it comes up, strikes the ground with a burst that hurts all around it, and digs itself in again.
// OnEndAttack tells of the burst.
#pragma once

#include "engine/core/layers.h"
#include "game/enemy/weapons/weapon.h"

namespace engine {
class BoxCollider;
}

namespace ZD {

class AnimationEffect;
class IconControllerByQuorr;

class WeaponSkillMole : public Weapon {
 public:
  static constexpr int RISING = 1, STRIKING = 2, BURROWED = 3;  // in the list of its picture

  engine::Ref<IconControllerByQuorr> IconController;
  engine::Ref<engine::BoxCollider> ColliderShot;  // its body, while it is up
  engine::Ref<AnimationEffect> FXElectric;
  float TimeDelayRiseToAttack = 1;
  float TimeEffect = 0.1f, TimeDelayExplode = 1;  // from the strike to its burst, and to digging in
  float RadiusElectric = 1;
  engine::LayerMask layer;

  using Weapon::Attack;
  void Attack() override;
  void Stop() override;
  engine::Object* PlayFxNew();

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  engine::Routine Strike();
  void HurtAround();
  void Show(int status);
};

}  // namespace ZD
