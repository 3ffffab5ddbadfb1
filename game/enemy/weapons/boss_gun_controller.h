// The straight guns of the late bosses. One of their own overrides Attack with a routine, which Stop ends, and shows
// the muzzle's flash where it wants one.
#pragma once

#include "game/enemy/weapons/patterns/single_shot_weapon.h"

namespace ZD {

class BossGunController : public SingleShotWeapon {
 public:
  bool CheckHeadWeapon = false;  // bullets start at HeadWeapon instead of the Offset
  engine::Ref<engine::Object> HeadWeapon;
  engine::Ref<engine::Object> FxTransformPos;  // where the flash shows; at offsetFx unless said

  using Weapon::Shot;
  void Shot() override { Attack(); }
  void Stop() override { StopRoutines(); }
  void PlayFx() override { Flash(); }
  virtual void PlayFxNew() { Flash(); }  // for kinds with two flashes

  void Fields(engine::FieldList& f) override;

 protected:
  engine::Vec3 Muzzle() const override;

 private:
  void Flash();
};

// Switching it off ends its attack.
class Boss13GunController : public BossGunController {
 public:
  void OnDisabled() override;
};

// Its attack goes on while only the component is switched off.
class Boss16GunController : public BossGunController {};

}  // namespace ZD
