/*
 * Runs two guns that fire only while one of their zones has detected the player, and that take
 * turns. The shared loop in LampGunSkill waits for light and for the partner to finish, runs the
 * gun's own IEWaveAttack, then rests. Both guns get their bullets from Load, which sets them up at
 * the muzzle, and send them off with Glide. The attacking flag is what each gun reads of the
 * other, so it must be cleared on each way out.
 */
#include "game/bosses/zone_15/boss_15_guns.h"

#include <algorithm>
#include <utility>

#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "game/bosses/zone_15/boss_15_detect_zone.h"
#include "game/core/pool/spawn.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/bullets/glide.h"
#include "game/enemy/bullets/no_weapon_enemy_bullet.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/units/aiming/aiming_controller.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<Boss15BazokaAttacSkill> registeredBazooka;
static const engine::Registered<BossZone15MachineGunAttackSkill> registeredMachineGun;

using engine::Routine;
using engine::Seconds;

void LampGunSkill::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f("activeZone", activeZone).Required("gunTransform", gunTransform).Required("firePosTransform", firePosTransform);
  f.Required("aimingController", aimingController).Required("bulletPrefabs", bulletPrefabs);
  f("maxDistance", maxDistance).Required("anim", anim)("attackTrigger", attackTrigger)("gunSfx", gunSfx);
}

void LampGunSkill::Play() {
  if (!std::exchange(isWatching, true)) Run(IEAttack());
}

void LampGunSkill::Stop() {
  // StopRoutines can cut IEAttack off before it clears attacking itself, and the partner would
  // then wait for good.
  attacking = isWatching = false;
  StopRoutines();
}

bool LampGunSkill::IsLit() const {
  // With no zones this is false, and the gun holds its fire.
  return std::ranges::any_of(activeZone, [](const auto& zone) { return zone->detected; });
}

Routine LampGunSkill::IEAttack() {
  while (true) {
    // Waiting first means that the continue below still gives up the frame.
    co_await engine::NextFrame();
    if (!IsLit() || (partner && partner->attacking)) continue;
    // No wait lies between the check of the partner and this line, so the two can't both start in
    // one frame.
    attacking = true;
    co_await IEWaveAttack();
    if (!IsLit()) aimingController->Deactivate();
    attacking = false;
    // attacking is already false here, so the partner may fire during this rest.
    co_await Seconds(RestTime());
  }
}

// The gun fires along its down axis: unturned, its heading is -90, straight down.
float LampGunSkill::Heading() const { return gunTransform->transform.Angle() - 90; }

NoWeaponEnemyBullet& LampGunSkill::Load(float reach, float heading) {
  engine::PlayOnce(gunSfx);
  const engine::Vec3 muzzle = firePosTransform->transform.Position();
  // Bullets point up at angle 0, so a heading of -90 turns them by -180, to face down.
  NoWeaponEnemyBullet& bullet = Utils::Spawn(*bulletPrefabs, muzzle, heading - 90);
  bullet.Setup(Owner.Get(), reach, muzzle, Damage, BulletSpeed);
  return bullet;
}

// --- Bazooka

void Boss15BazokaAttacSkill::Fields(engine::FieldList& f) {
  LampGunSkill::Fields(f);
  f("machineGunSkill", partner)("waveNumb", waveNumb)("warningTime", warningTime)("waveDelay", waveDelay);
  f("attackDelay", attackDelay)("aoeDamageRadius", aoeDamageRadius)("bazokaEndScale", bazokaEndScale);
  f("fxWarning", fxWarning)("warningSfx", warningSfx)("fxDynamicAngle", fxDynamicAngle);
  f("fxWarningScale", fxWarningScale);
}

Routine Boss15BazokaAttacSkill::IEWaveAttack() {
  for (int i = 0; i < waveNumb; ++i) {
    PlayChannelingFX();
    co_await Seconds(warningTime);
    // Aiming stops before the shot and stays off through waveDelay, so the gun holds its direction
    // until the next wave.
    aimingController->Deactivate();
    ShotBullet();
    co_await Seconds(waveDelay);
    aimingController->Active();
  }
}

void Boss15BazokaAttacSkill::PlayChannelingFX() {
  engine::PlayOnce(warningSfx);
  if (!fxWarning) return;
  const engine::Transform& muzzle = firePosTransform->transform;
  engine::Transform& effect = Utils::Spawn(*fxWarning, muzzle.Position(), 0, firePosTransform.Get()).transform;
  effect.SetLocalAngle(muzzle.LocalAngle() - fxDynamicAngle);
  effect.SetScale(fxWarningScale);
}

void Boss15BazokaAttacSkill::ShotBullet() {
  anim->Trigger(attackTrigger);
  // The shell is given 5 more than it glides: with a maxDistance of 15 its reach is 20.
  Bullet& shell = Load(maxDistance + 5, Heading());
  shell.OnMaxDistanceReached = [radius = aoeDamageRadius](Bullet& landed) {
    HurtVehicleWithin(landed.transform.Position(), radius, landed.damage, landed.Shooter());
    landed.OnImpact.Raise();
  };
  // A shell used before may still have its end scale. The growth takes the flight time of the same
  // distance and speed as the glide, so it is full size on landing.
  shell.transform.SetScale(1);
  engine::ScaleTo(shell.transform, bazokaEndScale, FlightTime(maxDistance, BulletSpeed));
  Glide(shell, engine::Direction(Heading()) * maxDistance, BulletSpeed);
}

// --- Machine gun

void BossZone15MachineGunAttackSkill::Fields(engine::FieldList& f) {
  LampGunSkill::Fields(f);
  f("bazokaSKill", partner)("redLineWawrning", redLineWawrning)("attackDoneTrigger", attackDoneTrigger);
  f("aimingDelay", aimingDelay)("timeAttack", timeAttack)("minInterval", minInterval)("maxInterval", maxInterval);
  f("randomAngle", randomAngle);
}

void BossZone15MachineGunAttackSkill::Stop() {
  LampGunSkill::Stop();
  // A stop during aimingDelay would otherwise leave the line showing.
  ShowLine(false);
}

void BossZone15MachineGunAttackSkill::ShowLine(bool show) {
  if (redLineWawrning) redLineWawrning->SetActive(show);
}

Routine BossZone15MachineGunAttackSkill::IEWaveAttack() {
  aimingController->Active();
  ShowLine(true);
  co_await Seconds(aimingDelay);
  ShowLine(false);
  anim->Trigger(attackTrigger);
  for (const float pause : Utils::PausesFor(std::max(timeAttack, 0.001f), minInterval, maxInterval)) {  // one at least
    ShotBullet();
    co_await Seconds(pause);
  }
  anim->Trigger(attackDoneTrigger);
}

void BossZone15MachineGunAttackSkill::ShotBullet() {
  // Reach varies by a factor of 1.2 either way: a maxDistance of 12 gives 10 to 14.4.
  const float reach = engine::RandomFloat(maxDistance / 1.2f, maxDistance * 1.2f);
  const float heading = Heading() + engine::RandomFloat(-randomAngle / 2, randomAngle / 2);
  Bullet& bullet = Load(reach, heading);
  bullet.OnMaxDistanceReached = [](Bullet& spent) { spent.OnImpact.Raise(); };
  const engine::Vec2 aside = engine::RandomInCircle(0.2f);
  bullet.transform.Move(aside);
  // The start is shifted by up to 0.2, and taking that off the path keeps the end at reach along
  // the heading from the muzzle.
  Glide(bullet, engine::Direction(heading) * reach - aside, BulletSpeed);
}

}  // namespace ZD
