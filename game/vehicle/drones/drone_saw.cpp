/*
 * Flies a blade out and back, hurting the units it touches on both ways without ending on a hit.
 * One flag tells the way out from the way back, and one counter, which runs on over the turn,
 * tells the first hit from later ones.
 */
#include "game/vehicle/drones/drone_saw.h"

#include "engine/time/clock.h"
#include "game/vehicle/base_tank.h"
#include "game/vehicle/drones/drone_ship.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

static const engine::Registered<DroneSawGunWeapon> registeredWeapon;
static const engine::Registered<DroneSawGunBullet> registeredBullet;

void DroneSawGunWeapon::UpdateStatsWeapon(const std::string& dataDrones) {
  // The share is added to what the vehicle already has, so each call counts.
  cachedDrone->Owner().bulletStats.PercentDamage_BULLET_COME_BACK +=
      SubstatsHelper::Share(Helper::GetSubStats(dataDrones), "Percent");
}

void DroneSawGunBullet::Fields(engine::FieldList& f) {
  DroneBullet::Fields(f);
  f.Required("iconBullet", iconBullet)("percentDamageComeBack", percentDamageComeBack);
}

void DroneSawGunBullet::OnDisabled() {
  DroneBullet::OnDisabled();
  // Left as they were, these would end the next flight at its first far point and weaken its first
  // hit.
  isComingStartPos = false;
  counterPiecringEnemy = 0;
}

void DroneSawGunBullet::OnFrame() {
  constexpr float SPIN = 180;  // degrees a second
  iconBullet->transform.Turn(SPIN * engine::DeltaTime());
}

// The exchange yields the old flag: false at the first far point, so the blade turns back, and
// true at the second, so it ends.
void DroneSawGunBullet::OnFar() { std::exchange(isComingStartPos, true) ? Despawn() : TurnBack(); }

void DroneSawGunBullet::OnEnter(engine::Collider& other) {
  GameUnit* unit = Touch(other);
  if (!unit) return;
  const engine::Vec2 impact = MiddleOf(other);
  Excute_IceStrike(*unit);
  // With a Damage of 100 and a share of 0.2 the first hit does 100 and each later one 20,
  // whichever unit it strikes.
  const float cut = counterPiecringEnemy++ > 0 ? Damage * percentDamageComeBack : Damage;
  const float critical = CriticalShare(), damage = cut * (1 + critical);
  Excute_FlameAndPoison(*unit, cut);
  if (critical > 0) unit->ReceiveCritDamage();
  unit->TakeDamage(damage, true);
  Execute_Terrorist(*unit, damage);
  PlayFx(impact);
}

}  // namespace ZD
