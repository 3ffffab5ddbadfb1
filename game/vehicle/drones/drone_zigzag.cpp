/*
 * Fires sparks that hurt a unit and then leap to another until their jumps run out. The weapon
 * reads the numbers for jumping once from the drone's text and gives them to each spark it fires;
 * the spark leaves the choice of units and the count of jumps to ZigzagJumps.
 */
#include "game/vehicle/drones/drone_zigzag.h"

#include "game/units/battle_targets.h"
#include "game/vehicle/substats/substats_helper.h"

namespace ZD {

static const engine::Registered<DroneZigZagWeapon> registeredWeapon;
static const engine::Registered<DroneZigZagBullet> registeredBullet;

// Every jump costs the same share of the damage.
void DroneZigZagWeapon::UpdateStatsWeapon(const std::string& dataDrones) {
  using SubstatsHelper::Number, SubstatsHelper::Share;
  const Helper::SubStats record = Helper::GetSubStats(dataDrones);
  // A reduction of 0.3 keeps 0.7, used for the first jump and for later ones alike.
  const float kept = 1 - Share(record, "FirstBulletReduceDamage");
  stats = {.maxCounterJump = static_cast<int>(Number(record, "CounterJump")),
           .radiusRange = Number(record, "JumpRange"),
           .speedJump = Number(record, "SpeedJump"),
           .firstDamage = kept,
           .nextDamage = kept,
           .reduceRangeAfterJump = Share(record, "ReduceRangeAfterJump"),
           .percentIncreaseSpeed = Share(record, "IncreaseSpeed")};
}

BaseBullet& DroneZigZagWeapon::GetBullet(const engine::Vec3& place, float angle) {
  auto& bullet = dynamic_cast<DroneZigZagBullet&>(DroneWeapon::GetBullet(place, angle));
  bullet.SetStats(stats);
  return bullet;
}

void DroneZigZagBullet::Fields(engine::FieldList& f) {
  DroneBullet::Fields(f);
  jumps.ListIn(f);
}

void DroneZigZagBullet::OnDisabled() {
  DroneBullet::OnDisabled();
  jumps.Forget();
}

// It jumps only once it has hurt somebody.
void DroneZigZagBullet::OnEnter(engine::Collider& other) {
  GameUnit* unit = Touch(other);
  if (!unit) return;
  const engine::Vec2 impact = ImpactPoint(other);
  PlayFx(impact);
  HitUnit(*unit);
  ExcuteHitCollider();
  // The hit comes before this test, because HasStruck depends on it. JumpZigZag is asked last, so
  // no jump is tried when none is left or nobody was struck; if it finds no way on, the spark ends
  // unless it may pass through.
  if (!jumps.HasJumpsLeft() || !jumps.HasStruck() || !jumps.JumpZigZag(impact)) EndUnlessThrough();
}

void DroneZigZagBullet::HitUnit(GameUnit& unit) {
  // Strike is asked last, so a dead or protected unit is never put to it.
  if (!unit.IsAlive() || !unit.CanBeAttacked || !jumps.Strike(unit)) return;
  Excute_FlameAndPoison(unit, Damage);
  if (BattleTargets::IsRunning()) unit.TakeDamage(Damage, true);
  Execute_Terrorist(unit, Damage);
}

}  // namespace ZD
