/*
 * Runs an endless cycle of rocket waves while the parent part lives. Each wave first works out all
 * its landing points from where the battery stands, then launches rockets at a steady interval.
 * Every rocket is a routine of its own that climbs, jumps over to its mark, dives and hurts after
 * a delay, so many are in the air at once and a wave does not wait for them to land.
 */
#include "game/bosses/zone_16/sky_rocket_part.h"

#include <cmath>

#include "engine/time/timer.h"
#include "engine/time/tween.h"
#include "game/core/pool/spawn.h"
#include "game/enemy/zones/hurt_vehicle.h"
#include "game/enemy/zones/mark.h"
#include "game/units/enemy.h"

namespace ZD {

static const engine::Registered<SkyRocketPart> registered;

using engine::Routine;
using engine::Seconds;
using engine::Vec2;

static constexpr float MARK_SCALE = 1.5f;

void SkyRocketPart::Fields(engine::FieldList& f) {
  BaseSkillAction::Fields(f);
  f.Required("parentPart", parentPart).Required("Weapons", Weapons).Required("bulletPrefabs", bulletPrefabs);
  f("attack1Weapon", attack1Weapon)("attack2Weapon", attack2Weapon)("attack3Weapon", attack3Weapon);
  f("warningObj", warningObj)("fxGun", fxGun).Required("fxFlyDown", fxFlyDown)("openAnimDelay", openAnimDelay);
  f("bulletInterval", bulletInterval)("waveDelay", waveDelay)("attackNumb", attackNumb);
  f("bulletDistance", bulletDistance)("startDistance", startDistance)("attack2RotateAngle", attack2RotateAngle);
  f("bulletFlyHigh", bulletFlyHigh)("bulletTimeFly", bulletTimeFly);
  f("damageRadius", damageRadius)("exploseDelay", exploseDelay);
}

void SkyRocketPart::Play() {
  // Repeated calls while the cycle runs do nothing, so two cycles never overlap.
  if (cycle.IsDone()) cycle = Run(IEAttack());
}

void SkyRocketPart::Kill() {
  Stop();
  BaseSkillAction::Kill();
}

// --- Where they fall

SkyRocketPart::Points SkyRocketPart::GetPosSkill1() const {
  const float count = static_cast<float>(attackNumb) * static_cast<float>(Weapons.size());
  // Also keeps the division by columns below from meeting a zero.
  if (count <= 0) return {};
  // The nearest square that holds them all, so there may be points to spare: 10 rockets give 4
  // columns and 3 rows.
  const float columns = std::ceil(std::sqrt(count)), rows = std::ceil(count / columns);
  // Leaves bulletDistance free between the edges of neighbouring blasts.
  const float spacing = bulletDistance + 2 * damageRadius;
  Points points;
  for (float i = 0; i < columns; ++i)
    for (float j = 0; j < rows; ++j)
      points.push_back(Vec2(transform.Position()) + Vec2(i - (columns - 1) / 2, j - (rows - 1) / 2) * spacing);
  return points;
}

SkyRocketPart::Points SkyRocketPart::Arm(int tube, float turn) const {
  if (Weapons.empty()) return {};
  // Whole degrees: seven tubes stand 51 apart, not 51.4. A tube's number, not its place in the
  // list, sets its direction.
  const int base = 360 / static_cast<int>(Weapons.size()) * tube;
  Points points;
  for (float j = 0; j < static_cast<float>(attackNumb); ++j) {
    // With the defaults the rockets of an arm land 3, 5.5, 8 and 10.5 away. With a turn of 30,
    // each also lies 30 degrees further round, which bends the ray into a spiral.
    const float distance = startDistance + (bulletDistance + damageRadius / 2) * j;
    points.push_back(Vec2(transform.Position()) + engine::Direction(static_cast<float>(base) + turn * j) * distance);
  }
  return points;
}

// --- Its cycle

Routine SkyRocketPart::IEAttack() {
  co_await Seconds(openAnimDelay);
  // Looked at only between rounds; Kill is what cuts a round short.
  while (parentPart->IsAlive()) {
    co_await Attack1();
    co_await Seconds(waveDelay);
    co_await FireArms(attack2Weapon, attack2RotateAngle);
    co_await FireArms(attack3Weapon, attack2RotateAngle);
    co_await FireArms(attack3Weapon, 0);
    co_await FireArms(attack2Weapon, 0);
  }
}

Routine SkyRocketPart::Attack1() {
  const Points points = GetPosSkill1();
  size_t next = 0;
  for (int pass = 0; pass < attackNumb; ++pass)
    for (const int tube : attack1Weapon) {
      // The grid is sized by Weapons, so attack1Weapon must not list more tubes than it has points
      // for, or at() throws.
      Run(ShotBullet(tube, points.at(next++)));
      co_await Seconds(bulletInterval);
    }
}

// With the pause after it.
Routine SkyRocketPart::FireArms(std::vector<int> tubes, float turn) {
  std::vector<Points> arms;
  for (const int tube : tubes) arms.push_back(Arm(tube, turn));
  for (int step = 0; step < attackNumb; ++step) {
    for (size_t k = 0; k < tubes.size(); ++k) Run(ShotBullet(tubes[k], arms[k].at(step)));
    co_await Seconds(bulletInterval);
  }
  co_await Seconds(waveDelay);
}

// --- One rocket

Routine SkyRocketPart::ShotBullet(int id, Vec2 endPos) {
  const engine::Ref<engine::Object> tube = Weapons.at(id);
  const Vec2 start = tube->transform.Position(), height{0, bulletFlyHigh};
  if (fxGun) Utils::Spawn(*fxGun, start);
  tube->SetActive(false);
  // Back after three quarters of the interval, 0.225 of 0.3 seconds, so the tube is seen again
  // before the next launch.
  engine::After(0.75f * bulletInterval, {this, [tube] { tube->SetActive(true); }});
  // Lasts for the climb and the dive together.
  const Mark warning(warningObj, endPos, MARK_SCALE, 2 * bulletTimeFly);
  Mark rocket(bulletPrefabs, start);
  co_await engine::MoveTo(rocket.Get()->transform, start + height, bulletTimeFly).Ease(engine::EEase::Linear);
  // The rocket may have gone during the climb, and the lines below use it unchecked.
  if (!rocket) co_return;
  rocket.Get()->transform.SetPosition(endPos + height);
  rocket.Get()->transform.SetAngle(180);
  co_await engine::MoveTo(rocket.Get()->transform, endPos, bulletTimeFly).Ease(engine::EEase::Linear);
  rocket.Hide();
  Utils::Spawn(*fxFlyDown, endPos);
  co_await Seconds(exploseDelay);
  // Measured after the delay, so whoever leaves the circle in that time is not hurt. By the
  // defaults this comes 3.2 seconds after launch.
  HurtVehicleWithin(endPos, damageRadius, Damage, Owner.Get());
}

}  // namespace ZD
