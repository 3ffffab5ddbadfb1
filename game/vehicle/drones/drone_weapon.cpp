#include "game/vehicle/drones/drone_weapon.h"

#include "engine/physics/collider.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/random_picks.h"
#include "game/vehicle/drones/drone_ship.h"

namespace ZD {

static const engine::Registered<DroneWeapon> registered;
static const engine::Registered<DroneBullet> registeredBullet;

void DroneWeapon::Init(float speed, DroneShip& drone) {
  cachedDrone = drone;
  BaseWeapon::Init(speed);
}

float DroneWeapon::Damage() const { return cachedDrone->Damage(); }

void DroneWeapon::Attack() {
  if (GameplayManager::Instance->State() != GameState::GameOver) ShootAll();
}

BaseBullet& DroneWeapon::GetBullet(const engine::Vec3& place, float angle) {
  return Launch(place, angle, cachedDrone->RadiusRange());
}

void DroneWeapon::CopyBulletStats(BaseBullet& bullet) { static_cast<DroneBullet&>(bullet).drone = cachedDrone; }

void DroneBullet::OnDisabled() {
  BaseBullet::OnDisabled();
  drone = nullptr;
}

void DroneBullet::OnEnter(engine::Collider& other) {
  GameUnit* unit = GameUnit::Of(other);
  if (!unit || other.object.HasTag(Constant::TAG_DAMAGE_OBSTACLE)) return;
  float damage = Damage;
  if (drone && Utils::Chance(drone->bulletStats.CritDamageRate.ValueCount())) {
    unit->isReceiveCritDamage = true;
    damage += damage * drone->bulletStats.CritDamageChance;
  }
  if (GameplayManager::IsRunning()) unit->TakeDamage(damage, true);
  PlayFx(other);
  if (!IsThroughTarget) Despawn();
}

}  // namespace ZD
