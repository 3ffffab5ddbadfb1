// The gun on the truck that the player escorts.
#pragma once

#include "game/vehicle/weapons/base_weapon.h"

namespace ZD {

class PayloadWeapon : public BaseWeapon {};

}  // namespace ZD
