/*
 * Bombs, burning ground and small attack planes. A bomb carries a handler that goes off at the end
 * of its reach, hurts the vehicle at once and spawns a fire zone, which then hurts the vehicle
 * inside it at intervals. A plane flies one sortie: SetUp gives it a station and its numbers,
 * Attack sends it there, Hover fires rings while OnFrame aims it, and FlyDown breaks that off for
 * a dive that fires rockets and ends in Crash.
 */
#include "game/bosses/zone_19/boss_19_weapons.h"

#include <algorithm>

#include "engine/physics/collider.h"
#include "engine/time/clock.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/looks/common_fx_action.h"
#include "game/enemy/weapons/bullet_service.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/mark.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<Boss19FireZone> registeredZone;
static const engine::Registered<Boss19BigBombWeapon> registeredBomb;
static const engine::Registered<Boss19MiniPlane> registeredPlane;

static constexpr float MOST_FLAMES = 200;
static constexpr float OVERSHOOT = 2, LONGEST_DIVE = 20;

// --- The fire

void Boss19FireZone::Fields(engine::FieldList& f) {
  f.Required("damageCollider", damageCollider).Required("fireEffect", fireEffect);
}

void Boss19FireZone::SetUp(GameUnit* owner, float timeAlive, float damage, float interval, float fireDistance,
                           float damageRadius) {
  fire = {owner, nullptr, timeAlive, damage, interval, fireDistance, damageRadius};
  damageCollider->SetRadius(damageRadius);
}

engine::Routine Boss19FireZone::Burn() {
  co_await engine::NextFrame();  // it is set up by then
  // The number of flames grows with the area: a radius of 2 and a distance of 0.3 give 6.67,
  // squared 44.4, so 45 flames. A distance of 0 counts as 0.01, and the cap keeps that from asking
  // for 40000.
  const float across = fire.damageRadius / std::max(fire.fireDistance, 0.01f);
  const auto count = static_cast<int>(std::min(std::ceil(across * across), MOST_FLAMES));
  std::vector<Mark> currentEffect;
  for (int i = 0; i < count; ++i)
    currentEffect.emplace_back(Utils::Random(fireEffect),
                               transform.Position() + engine::RandomInCircle(fire.damageRadius));
  co_await engine::Seconds(fire.timeAlive);
  Utils::Despawn(object);
}

void Boss19FireZone::OnEnter(engine::Collider& other) {
  if (GameUnit* vehicle = LivingVehicle(other)) fire.target = vehicle;
}

void Boss19FireZone::OnExit(engine::Collider& other) {
  if (IsVehicle(other)) fire.target = nullptr;
}

void Boss19FireZone::OnFrame() {
  // The timer runs on with nobody inside, so a vehicle that enters a fire older than the interval
  // is hurt on the next frame. After a hit the excess is dropped: with an interval of 0.1 and
  // frames of 0.04 s, hits come 0.12 s apart.
  fire.timer += engine::DeltaTime();
  if (!fire.target || fire.timer <= fire.damageInterval) return;
  if (!fire.Owner || !fire.Owner->IsAlive() || !fire.Owner->object.IsActiveInScene()) return;
  fire.timer = 0;
  fire.target->TakeDamage(fire.damage, fire.Owner.Get());
}

// --- The bomb

void Boss19BigBombWeapon::Fields(engine::FieldList& f) {
  SingleShotWeapon::Fields(f);
  f.Required("fireZonePrefabs", fireZonePrefabs)("buringTime", buringTime)("fireInterval", fireInterval);
  f("fireDamageMultiplier", fireDamageMultiplier)("exploseRadius", exploseRadius);
  f("fireRadius", fireRadius)("fireDistance", fireDistance);
}

void Boss19BigBombWeapon::Attack() {
  OnStartAttack.Raise(*this);
  Bullet& bomb = SpawnBullet(Muzzle());
  BulletService::ShotBullet(*this, bomb, bulletSpeed, Facing());
  OnShot.Raise(bomb);
  OnEndAttack.Raise(*this);
}

// Hooks the fire to the bomb as it is spawned, before it is shot. The bullet's own handler is
// moved into the new one and runs first.
Bullet& Boss19BigBombWeapon::SpawnBullet(const engine::Vec3& position, float rotation, engine::Object* parent) {
  Bullet& bomb = Weapon::SpawnBullet(position, rotation, parent);
  // The weapon may be gone while its bomb still flies, so the Ref is tested on landing; without
  // the weapon there is no blast and no fire.
  auto land = [bay = engine::Ref<Boss19BigBombWeapon>(this), own = std::move(bomb.OnMaxDistanceReached)](Bullet& far) {
    own(far);
    if (bay) bay->CallFire(far);
  };
  bomb.OnMaxDistanceReached = std::move(land);
  return bomb;
}

void Boss19BigBombWeapon::CallFire(const Bullet& bomb) {
  const engine::Vec3 place = bomb.transform.Position();
  HurtVehicleWithin(place, exploseRadius, damage, Owner.Get());
  if (FxOnMaxDistance)
    Utils::Spawn(*FxOnMaxDistance, place + FxOnMaxDistanceOffset).transform.SetLocalScale(FxOnMaxDistanceScale);
  // SetUp has to follow in the same frame as the spawn, since Burn reads the values one frame
  // after it starts.
  Utils::Spawn(*fireZonePrefabs, place)
      .SetUp(Owner.Get(), buringTime, damage * fireDamageMultiplier, fireInterval, fireDistance, fireRadius);
}

// --- The small plane

void Boss19MiniPlane::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f.Required("hitCollider", hitCollider).Required("fxAction", fxAction).Required("rocketPrefabs", rocketPrefabs);
  f("moveSpeed", moveSpeed)("moveCurve", moveCurve)("flyDownSpeed", flyDownSpeed)("flyDownCurve", flyDownCurve);
  f("OffsetRotation", OffsetRotation)("rotateSpeed", rotateSpeed)("frontFlyDistance", frontFlyDistance);
  f("dirNumb", dirNumb)("attack1Interval", attack1Interval)("attack2Interval", attack2Interval);
  f("wingAngleOffset", wingAngleOffset)("rocketAngleOffset", rocketAngleOffset);
}

void Boss19MiniPlane::OnEnabled() {
  // Wipes what an earlier sortie left, so SetUp has to come after enabling or its numbers are
  // lost.
  sortie = {};
  hitCollider->SetEnabled(false);
}

void Boss19MiniPlane::SetUp(GameUnit& owner, const engine::Vec3& endPos, float ringDamage, float ringSpeed,
                            float rocketDamage, float rocketSpeed) {
  Owner = owner;
  sortie = {endPos, ringDamage, ringSpeed, rocketDamage, rocketSpeed};
}

void Boss19MiniPlane::Attack() {
  engine::KillTweens(object);  // it may still be docking
  const std::vector<engine::Vec3> way{transform.Position() + transform.Right() * frontFlyDistance, sortie.endPos};
  engine::MoveAlong(transform, way, engine::EPath::CatmullRom, engine::AtSpeed(moveSpeed))
      .Facing()
      .Ease(moveCurve)
      .OnComplete({this, [this] { Run(Hover()); }});
  hitCollider->SetEnabled(true);
}

engine::Routine Boss19MiniPlane::Hover() {
  sortie.aiming = true;
  while (true) {
    co_await engine::Seconds(attack1Interval);
    Attack1();
  }
}

void Boss19MiniPlane::Attack1() {
  damage = sortie.attack1BulletDamage;
  for (int i = 0; i < dirNumb; ++i) {
    // Whole degrees: 8 directions give steps of 45, while 7 give 51 and leave 54 between the last
    // and the first. With dirNumb 0 the loop has no pass, so nothing is divided by it.
    const int around = 360 / dirNumb * i;
    BulletService::ShotBullet(*this, SpawnBullet(transform.Position()), sortie.attack1BulletSpeed,
                              transform.Angle() + static_cast<float>(around));
  }
}

void Boss19MiniPlane::OnFrame() {
  if (!sortie.aiming || !OwnerTarget()) return;
  const float wanted = engine::AngleOf(OwnerTarget()->transform.Position() - transform.Position());
  // Angle() + 90 is the plane's top and OffsetRotation leads from there to the nose, so -90 aims
  // the +x side. A difference within one frame's step, 3.6 degrees at a speed of 180 and 0.02 s,
  // is left alone, so the plane doesn't swing to and fro.
  const float turn = engine::AngleBetween(transform.Angle() + 90 + OffsetRotation, wanted);
  const float step = rotateSpeed * engine::DeltaTime();
  if (std::abs(turn) > step) transform.Turn(std::copysign(step, turn));
}

void Boss19MiniPlane::FlyDown() {
  // Aiming, the ring loop and a flight still under way would turn, fire or move the plane during
  // the dive, so they end first.
  sortie.aiming = false;
  StopRoutines();
  engine::KillTweens(object);
  engine::Vec2 way = transform.Right();
  if (OwnerTarget()) way = OwnerTarget()->transform.Position() - transform.Position();
  transform.SetAngle(engine::AngleOf(way));
  // The target's place is taken once, as the dive begins: 5 away gives a dive of 7, 30 away is cut
  // to 20. Without a target the way has length 1 and the dive is 3 long.
  const engine::Vec2 dive = way.Normalized() * std::min(way.Length() + OVERSHOOT, LONGEST_DIVE);
  engine::MoveTo(transform, transform.Position() + dive, engine::AtSpeed(flyDownSpeed))
      .Ease(flyDownCurve)
      .OnComplete({this, [this] { Crash(); }});
  Run(FireFromWings(engine::AngleOf(way)));
}

engine::Routine Boss19MiniPlane::FireFromWings(float flyDownAngle) {
  while (true) {
    co_await engine::Seconds(attack2Interval);
    for (const float side : {-1.0f, 1.0f}) ShotRocket(flyDownAngle + side * (90 + wingAngleOffset) - OffsetRotation);
  }
}

void Boss19MiniPlane::ShotRocket(float heading) {
  // Rockets don't go through SpawnBullet, so their setup is done here. rocketAngleOffset turns the
  // rocket at its spawning but is left out of the heading it is shot at.
  Bullet& rocket = Utils::Spawn(*rocketPrefabs, transform.Position(), rocketAngleOffset + heading);
  damage = sortie.attack2BulletDamage;
  rocket.canImpactObstacle = bulletImpactObstacle;
  rocket.Setup(*this, MaxDistance, transform.Position());
  BulletService::ShotBullet(*this, rocket, sortie.attack2BulletSpeed, heading);
}

void Boss19MiniPlane::Crash() {
  fxAction->PlayAnimationFX();
  object.Need<GameUnit>().Die();
}

}  // namespace ZD
