/*
 * Fires a ring of bullets in one call, turning the heading by a step after each, or by
 * loopholeAngle where a gap lies.
 */
#include "game/enemy/weapons/patterns/hole_circle_weapon.h"

#include "engine/core/object.h"
#include "engine/time/random.h"

namespace ZD {

static const engine::Registered<HoleCircleWeapon> registered;

void HoleCircleWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("numberOfBullet", numberOfBullet)("numberOfLoophole", numberOfLoophole)("loopholeAngle", loopholeAngle);
  f("scaleFx", scale);
}

void HoleCircleWeapon::Attack() {
  if (numberOfBullet <= 0) return;
  const int between = numberOfLoophole > 0 ? numberOfBullet / numberOfLoophole : 0;  // bullets from gap to gap
  const auto gaps = static_cast<float>(numberOfLoophole);
  const int wholeDegrees = 360 / numberOfBullet;
  auto step = static_cast<float>(wholeDegrees);
  // The gaps take their share of the circle, so the other steps shrink: 45 bullets with 4 gaps of
  // 20 degrees get (8 * 4 + 360 - 80) / 45, about 6.9 instead of 8.
  if (between > 0) step = (step * gaps + 360 - loopholeAngle * gaps) / static_cast<float>(numberOfBullet);

  int nextGap = between > 2 ? engine::RandomInt(1, between) : 1;
  float heading = Facing();
  for (int i = 1; i <= numberOfBullet; ++i) {
    Fire(transform.Position(), bulletSpeed, heading);
    heading += i == nextGap ? loopholeAngle : step;
    // With 11 bullets from gap to gap and the first after bullet 4, the next follow 15, 26 and 37.
    if (i == nextGap) nextGap += between;
  }
}

}  // namespace ZD
