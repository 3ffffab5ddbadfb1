/*
 * A mark first stands where the target is, and the attack then aims anew. AttackWarning keeps that
 * mark in warningSign. Attack starts a routine that waits, takes the mark down and sends a rocket
 * to where the target stands by then. What happens on landing is left to the rocket's callback.
 */
#include "game/enemy/weapons/launchers/fall_down_weapon.h"

#include "game/core/pool/spawn.h"
#include "game/enemy/bullets/rockets/rocket.h"
#include "game/enemy/zones/damage_zone.h"

namespace ZD {

static const engine::Registered<FallDownWeapon> registered;

constexpr float DELAY = 0.5f, HEIGHT = 13;

void FallDownWeapon::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("AttackWarningPrefab", AttackWarningPrefab)("fxBulletExplosion", fxBulletExplosion);
  f.Required("DameZonePrefab", DameZonePrefab)("OnAttack", OnAttack);
}

void FallDownWeapon::AttackWarning(bool show) {
  warningSign = show && OwnerTarget() ? Mark(AttackWarningPrefab, OwnerTarget()->transform.Position()) : Mark();
}

void FallDownWeapon::Attack() {
  OnAttack.Raise();
  Run(Drop());
}

// The rocket takes the mark along, and lands also when its launcher has fallen meanwhile.
engine::Routine FallDownWeapon::Drop() {
  co_await engine::Seconds(DELAY);
  warningSign.Hide();
  if (!OwnerTarget()) co_return;
  // The place is read once, after the wait, and stays fixed for the whole fall. A target at (4, 1)
  // gets a rocket that begins at (4, 14).
  const engine::Vec3 place = OwnerTarget()->transform.Position();
  Rocket& rocket = Spawn<Rocket>(place + engine::Vec3(0, HEIGHT), 180);
  rocket.SetDestination(place);
  rocket.bulletSpeed = bulletSpeed;
  rocket.Init();
  // The callback holds its own mark, blast and zone and uses nothing of the weapon. Keep it so,
  // since the weapon may be gone by then.
  rocket.OnDestroyCallback = [&rocket, mark = Mark(AttackWarningPrefab, place), blast = fxBulletExplosion,
                              zone = DameZonePrefab](int) {
    if (blast) Utils::Spawn(*blast, rocket.transform.Position());
    Utils::Spawn(*zone, rocket.transform.Position()).Need<DamageZone>().SetDame(rocket.damage);
  };
}

void FallDownWeapon::OnDisabled() {
  Weapon::OnDisabled();
  warningSign.Hide();
}

}  // namespace ZD
