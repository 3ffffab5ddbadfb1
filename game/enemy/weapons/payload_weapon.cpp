/*
 * Registers PayloadWeapon, which adds nothing of its own to BaseWeapon.
 */
#include "game/enemy/weapons/payload_weapon.h"

namespace ZD {

static const engine::Registered<PayloadWeapon> registered;

}  // namespace ZD
