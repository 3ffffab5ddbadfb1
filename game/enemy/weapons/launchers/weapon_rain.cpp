/*
 * Lets numBullet bullets fall at once on the target's surroundings. Attack checks that there is a
 * target and a speed, and Drop then picks a place, marks it if wanted, spawns a bullet straight
 * above and moves it down. The end of that move hides the mark and ends the bullet's way.
 */
#include "game/enemy/weapons/launchers/weapon_rain.h"

#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/zones/mark.h"

namespace ZD {

static const engine::Registered<WeaponRain> registered;

void WeaponRain::Fields(engine::FieldList& f) {
  Weapon::Fields(f);
  f("offset", offset)("distance", distance)("fallTime", fallTime)("numBullet", numBullet);
  f("isRandomPosition", isRandomPosition);
  f("radiusMin", radiusMin)("radiusMax", radiusMax)("prefabAttackWarning", prefabAttackWarning);
  f("isCustomSpeedAnimWarning", isCustomSpeedAnimWarning)("animationCurve", animationCurve);
}

void WeaponRain::Attack() {
  // Drop relies on both: it reads the target unchecked and may divide by the speed. A fallTime
  // does not lift the need for a speed above 0.
  if (!OwnerTarget() || bulletSpeed <= 0) return;
  for (int i = 0; i < numBullet; ++i) Drop();
}

void WeaponRain::Drop() {
  engine::Vec3 place = OwnerTarget()->transform.ToWorld(offset);
  if (isRandomPosition)
    place += engine::Direction(engine::RandomFloat(0, 360)) * engine::RandomFloat(radiusMin, radiusMax);
  // With a distance of 12 and a speed of 6 a fall lasts 2 seconds.
  const float seconds = fallTime > 0 ? fallTime : distance / bulletSpeed;
  Mark mark = isCustomSpeedAnimWarning ? Mark(prefabAttackWarning, place, 1, seconds) : Mark();
  Bullet& bullet = SpawnBullet(place + engine::Vec3(0, distance));
  // The callback takes the mark over, since Drop returns long before the bullet is down.
  auto land = [&bullet, mark = std::move(mark)]() mutable {
    mark.Hide();
    bullet.EndWay();
  };
  engine::MoveTo(bullet.transform, place, seconds).Ease(animationCurve).OnComplete({&bullet, std::move(land)});
}

}  // namespace ZD
