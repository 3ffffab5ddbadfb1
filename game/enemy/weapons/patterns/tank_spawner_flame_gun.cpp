/*
 * Lights and puts out a kill zone by switching its object on and off; there are no bullets and no
 * timer.
 */
#include "engine/core/object.h"
#include "game/enemy/weapons/weapon.h"
#include "game/enemy/zones/kill_zone.h"

namespace ZD {

// A flame that is nothing but a zone, lit until it is stopped.
class TankSpawnerFlameGun : public Weapon {
 public:
  using Weapon::Attack;
  void Attack() override {
    // Damage and owner are handed over before the zone goes live, and anew with each attack, so
    // later changes to them reach it.
    flameGunKillZone->damage = damage;
    flameGunKillZone->Owner = Owner;
    flameGunKillZone->object.SetActive(true);
  }
  void Stop() override { flameGunKillZone->object.SetActive(false); }

  void Fields(engine::FieldList& f) override {
    Weapon::Fields(f);
    f.Required("flameGunKillZone", flameGunKillZone);
  }
  void OnDisabled() override {
    Weapon::OnDisabled();
    // Puts the flame out even when nobody called Stop.
    if (flameGunKillZone) Stop();
  }

 private:
  engine::Ref<NewBossKillZone> flameGunKillZone;
};

static const engine::Registered<TankSpawnerFlameGun> registered;

}  // namespace ZD
