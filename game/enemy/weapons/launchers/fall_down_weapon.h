// Drops a rocket from the sky onto the target, half a second after the attack. The ground burns where it lands.
#pragma once

#include "engine/time/routine.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

class FallDownWeapon : public Weapon {
 public:
  engine::Ref<engine::Object> AttackWarningPrefab, fxBulletExplosion;
  engine::Ref<engine::Object> DameZonePrefab;  // a DamageZone
  engine::Event<> OnAttack;

  using Weapon::Attack;
  void Attack() override;
  void AttackWarning(bool show) override;

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  engine::Routine Drop();
  Mark warningSign;
};

}  // namespace ZD
