/*
 * Supplies a boss fight with drones and gives them two ways to fight. The door skill runs one
 * endless routine that waits for room, opens doors and releases drones whose kind follows the
 * boss's phase; enemyInMap rises when a door starts and falls when its drone dies. The shield
 * swaps two colliders between Attack and Stop, and answers a tank bullet that enters with a spray
 * outwards. The gun announces its attack at once and fires after a delay.
 */
#include "game/bosses/zone_20/boss_20_drones.h"

#include "engine/anim/animator.h"
#include "engine/core/box_format.h"
#include "engine/physics/collider.h"
#include "engine/time/random.h"
#include "game/bosses/zone_20/boss_20.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/angles.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/zones/kill_zone.h"
#include "game/units/base_mover.h"
#include "game/units/strikes/slowdown.h"
#include "game/vehicle/bullets/tank_bullet.h"

namespace ZD {

static const engine::Registered<Boss20SpawnSkill> registeredDoors;
static const engine::Registered<Boss20DroneAttackSkill> registeredShield;
static const engine::Registered<Boss20WarningGun> registeredGun;

constexpr float LOOK_AGAIN = 0.5f;  // seconds, while too many are out
constexpr float HOLD_RADIUS = 10;

// --- The doors

void Boss20SpawnSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("boss", boss).Required("dronePrefabs", dronePrefabs);
  f.Required("dronePrefabs2", dronePrefabs2)("HpMul", HpMul)("damageMul", damageMul);
  f.Required("spawnPos1", spawnPos1).Required("spawnPos2", spawnPos2);
  f.Required("animPos1", animPos1).Required("animPos2", animPos2);
  f("OpenTrigger", OpenTrigger)("CloseTrigger", CloseTrigger)("openDelay", openDelay)("closeDelay", closeDelay);
  f("startDelay", startDelay)("phase1SpawnInterval", phase1SpawnInterval)("phase2SpawnInterval", phase2SpawnInterval);
  f("maxEnemyInMap", maxEnemyInMap)("startRotation", startRotation);
  f("StartPositon", StartPositon)("PatrolBox", PatrolBox);
}

// The phase is looked at only after both doors have had their turn, so a change in between still
// lets the second door open alone. In the second phase one check for room covers both doors: with
// maxEnemyInMap at 10 and 9 out, both open and 11 are counted.
engine::Routine Boss20SpawnSkill::IESpawn() {
  co_await engine::Seconds(startDelay);
  while (boss->CurrentPhase() == 1)
    for (const int door : {1, 2}) {
      co_await UntilThereIsRoom();
      Run(IESpawn(door));
      co_await engine::Seconds(phase1SpawnInterval);
    }
  for (;;) {
    co_await UntilThereIsRoom();
    for (const int door : {1, 2}) Run(IESpawn(door));
    co_await engine::Seconds(phase2SpawnInterval);
  }
}

engine::Routine Boss20SpawnSkill::UntilThereIsRoom() {
  while (enemyInMap >= maxEnemyInMap) co_await engine::Seconds(LOOK_AGAIN);
}

engine::Routine Boss20SpawnSkill::IESpawn(int door) {
  const engine::Ref<engine::Animator> leaves = door == 2 ? animPos2 : animPos1;
  // Counted before the door opens, since these routines can overlap and UntilThereIsRoom must see
  // the drones still on their way.
  ++enemyInMap;
  leaves->Trigger(OpenTrigger);
  co_await engine::Seconds(openDelay);
  Release((door == 2 ? spawnPos2 : spawnPos1)->transform.Position());
  co_await engine::Seconds(closeDelay);
  leaves->Trigger(CloseTrigger);
}

void Boss20SpawnSkill::Release(engine::Vec3 place) {
  // Read after openDelay, so a door that began to open in the first phase can let out the second
  // kind.
  const bool isFirstPhase = boss->CurrentPhase() == 1;
  const engine::Vec2 here = transform.Position();
  Enemy& drone = Utils::Spawn(*(isFirstPhase ? dronePrefabs : dronePrefabs2), place, startRotation);
  // AutoReady is off so that target, patrol box and hold radius are in place before Ready is
  // called by hand.
  drone.AutoReady = false;
  drone.Target = Owner->Target;
  drone.patrolType = PatrolType::RandomInBox;
  drone.PatrolBox = {PatrolBox.min + here, PatrolBox.max + here};
  drone.HoldRegionRadius = HOLD_RADIUS;
  drone.Ready();
  drone.StartPosition = transform.Position() + StartPositon;
  if (!isFirstPhase)
    drone.GoActive();
  else if (drone.Mover)
    drone.Mover->Go(drone.StartPosition);
  // Without this the count would never fall, and after maxEnemyInMap drones UntilThereIsRoom would
  // wait for ever.
  drone.OnDie.Add(this, [this] { --enemyInMap; });
  InitEnemyStats(drone);
}

void Boss20SpawnSkill::InitEnemyStats(Enemy& enemy) const {
  enemy.InitWithFactors({.HP = HpMul, .BulletDamage = damageMul});
}

// --- The shield

void Boss20DroneAttackSkill::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f.Required("enemy", enemy).Required("ownerCollider", ownerCollider);
  f.Required("blockCollider", blockCollider).Required("killZone", killZone);
  f.Required("anim", anim)("attackBoolTrigger", attackBoolTrigger)("moveSpeedWhenAttack", moveSpeedWhenAttack);
  f("minBulletNumb", minBulletNumb)("maxBulletNumb", maxBulletNumb);
  f("randomAngle", randomAngle)("speedRandomPercent", speedRandomPercent)("bulletSpeedCurve", bulletSpeedCurve);
}

void Boss20DroneAttackSkill::Attack() {
  killZone->damage = enemy->Damage;
  Shield(true);
}

// Answer may have changed the mover's speed, so that is put back along with the colliders.
void Boss20DroneAttackSkill::Stop() {
  Slowdown::SetOwnSpeed(*enemy->Mover, enemy->MoveSpeed);
  Shield(false);
}

void Boss20DroneAttackSkill::Shield(bool up) {
  anim->Set(attackBoolTrigger, up);
  blockCollider->SetEnabled(up);
  ownerCollider->SetEnabled(!up);
}

void Boss20DroneAttackSkill::OnEnter(engine::Collider& other) {
  auto* bullet = other.Get<TankBullet>();
  if (!bullet) return;
  // The point is taken before Despawn, while the bullet's collider is still where it struck.
  Answer(other.ClosestPoint(transform.Position()));
  bullet->Despawn();
}

void Boss20DroneAttackSkill::Answer(engine::Vec2 point) {
  const float outward = Utils::Get2DAngle((point - engine::Vec2(transform.Position())).Normalized());
  Slowdown::SetOwnSpeed(*enemy->Mover, moveSpeedWhenAttack);
  engine::PlayOnce(gunSfx);
  // The upper bound is left out, so 2 and 5 give two to four bullets.
  for (int left = engine::RandomInt(minBulletNumb, maxBulletNumb); left > 0; --left) ShotBullet(outward, point);
}

// randomAngle is the whole width of the spread, so 30 turns a bullet by up to 15 degrees either
// way. speedRandomPercent is a fraction: with bulletSpeed 10 and 0.2 the speed lies between 8 and
// 12.
void Boss20DroneAttackSkill::ShotBullet(float startAngle, engine::Vec2 start) {
  const engine::Vec2 way =
      engine::Direction(startAngle + engine::RandomFloat(-randomAngle / 2, randomAngle / 2)) * MaxDistance;
  const float speed = bulletSpeed * (1 + engine::RandomFloat(-speedRandomPercent, speedRandomPercent));
  Bullet& bullet = SpawnBullet(start);
  MoveTo(bullet.transform, start + way, FlightTime(MaxDistance, speed))
      .Ease(bulletSpeedCurve)
      .OnComplete({&bullet, [&bullet] { bullet.OnFar(); }});
}

// --- The gun

void Boss20WarningGun::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f.Required("Anim", Anim)("attackTrigger", attackTrigger)("fxDelay", fxDelay);
}

// Refuses without raising an event when the gun is not running or its owner is gone or dead.
// OnEndAttack comes from DelayedShot, so a Stop during fxDelay means neither shot nor end.
void Boss20WarningGun::Attack() {
  if (!IsRunning() || !Owner || !Owner->IsAlive()) return;
  OnStartAttack.Raise(*this);
  Run(DelayedShot());
}

engine::Routine Boss20WarningGun::DelayedShot() {
  co_await engine::Seconds(fxDelay);
  Anim->Trigger(attackTrigger);
  Bullet& bullet = SpawnBullet(transform.Position(), angle - 90);
  TellWhenFar(bullet);
  OnShot.Raise(bullet);
  OnEndAttack.Raise(*this);
}

}  // namespace ZD
