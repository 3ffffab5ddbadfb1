/*
 * Turns enemy guns to their owner's target, gradually or at once. OnCreated fills in an owner and
 * a gun where the fields name none, and OnFrame then reads the target's place anew, so the guns
 * follow a moving one. Only WeaponAimAction has to be started, by Play; the other two aim from
 * their first frame on.
 */
#include "game/enemy/weapons/aim_actions.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "game/enemy/ai/skills/window_enemy_attack_skill.h"
#include "game/units/enemy.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<WeaponAimAction> registeredAction;
static const engine::Registered<TowerRocketAimingController> registeredTower;
static const engine::Registered<WindowGunAimingController> registeredWindow;

// The part of the remaining turn to cover in this frame: speed 3 at 60 frames a second gives 0.05.
// The upper limit keeps a long frame from overshooting.
static float ShareOfFrame(float speed) { return std::clamp(speed * engine::DeltaTime(), 0.0f, 1.0f); }

static Vec2 WayToTarget(const engine::Object& from, const Enemy& enemy) {
  return enemy.Target->transform.Position() - from.transform.Position();
}

void WeaponAimAction::Fields(engine::FieldList& f) {
  f("Agent", Agent)("weaponTransform", weaponTransform)("AimSpeed", AimSpeed)("delay", delay)("CanPlay", CanPlay);
  f("Play", &WeaponAimAction::Play)("Kill", &WeaponAimAction::Kill)("Neutral", &WeaponAimAction::Neutral);
}

void WeaponAimAction::OnCreated() {
  if (!Agent) Agent = object.GetInParents<Enemy>();
  if (!weaponTransform) weaponTransform = object;
}

void WeaponAimAction::Play() {
  if (delay > 0)
    Run(PlayLater());
  else if (CanPlay)
    canAim = true;
}

// CanPlay is read after the wait, so a change made meanwhile counts. The enemy is alerted either
// way.
engine::Routine WeaponAimAction::PlayLater() {
  co_await engine::Seconds(delay);
  if (CanPlay) canAim = true;
  Agent->IsAlert = true;
}

void WeaponAimAction::Neutral() { weaponTransform->transform.SetLocalAngle(0); }

void WeaponAimAction::OnFrame() {
  if (!canAim) return;
  engine::Transform& gun = weaponTransform->transform;
  // The way keeps its full length while Up is a mere direction, so a far target pulls the gun
  // round faster than a near one.
  if (Agent->IsAlert && Agent->Target)
    gun.SetUp(engine::Lerp(gun.Up(), -WayToTarget(*weaponTransform, *Agent), ShareOfFrame(AimSpeed)));
  else
    gun.Turn(engine::AngleBetween(gun.LocalAngle(), 0) * ShareOfFrame(2 * AimSpeed));
}

void TowerRocketAimingController::Fields(engine::FieldList& f) {
  f("owner", owner)("gunContainer", gunContainer)("isStopRotationWhenAttacking", isStopRotationWhenAttacking);
  f("offsetAngle", offsetAngle)("speedRotation", speedRotation)("Rotation", &TowerRocketAimingController::Rotation);
}

void TowerRocketAimingController::OnCreated() {
  if (!owner) owner = object.GetInParents<Enemy>();
  if (!gunContainer) gunContainer = object;
}

void TowerRocketAimingController::OnFrame() {
  if (!isStopRotationWhenAttacking || !owner->IsAttacking) Rotation();
}

// Rotations are mixed as directions of half their angle.
void TowerRocketAimingController::Rotation() {
  if (!owner->Target) return;
  engine::Transform& gun = gunContainer->transform;
  const float left = engine::AngleBetween(gun.Angle(), engine::AngleOf(WayToTarget(object, *owner)) + offsetAngle);
  // With the target right behind, left is 180 and its half 90, so the two directions can't cancel
  // out. A share of 0.05 then mixes (0.95, 0.05), about 3 degrees, which turns the gun by 6.
  const Vec2 mixed = engine::Lerp(Vec2{1, 0}, engine::Direction(left / 2), ShareOfFrame(speedRotation));
  gun.SetAngle(gun.Angle() + 2 * engine::AngleOf(mixed));
}

void WindowGunAimingController::Fields(engine::FieldList& f) {
  f("Owner", Owner)("GunContainer", GunContainer)("windowEnemy", windowEnemy);
}

void WindowGunAimingController::OnCreated() {
  if (!Owner) Owner = object.GetInParents<Enemy>();
  if (!GunContainer) GunContainer = object;
  if (!windowEnemy) windowEnemy = object.GetInParents<WindowEnemyAttackSkill>();
}

void WindowGunAimingController::OnFrame() {
  if (!Owner->Target) return;
  const float middle = 180 - windowEnemy->angleDynamic, most = std::abs(windowEnemy->detectAngle);
  // The turn away from the middle is limited, not the angle itself. With middle 0 and most 45, a
  // target straight to the right asks for 90 and gets 45.
  const float aside = engine::AngleBetween(middle, engine::AngleOf(WayToTarget(object, *Owner)) + 90);
  GunContainer->transform.SetAngle(middle + std::clamp(aside, -most, most));
}

}  // namespace ZD
