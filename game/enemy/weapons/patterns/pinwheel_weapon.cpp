/*
 * Fires one bullet for each arm, spaced evenly round the circle, from a heading that lasts between
 * attacks.
 */
#include "game/enemy/weapons/patterns/pinwheel_weapon.h"

#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<PinwheelWeapon> registered;

void PinwheelWeapon::Fields(engine::FieldList& f) {
  GunWeapon::Fields(f);
  f("arms", arms)("turn", turn);
}

void PinwheelWeapon::Attack() {
  // Turns before it fires: by default the first attack goes to 9, 129 and 249.
  heading = engine::Angle360(heading + turn);
  for (int i = 0; i < arms; ++i)
    Fire(transform.Position(), bulletSpeed, heading + 360 * static_cast<float>(i) / static_cast<float>(arms));
}

}  // namespace ZD
