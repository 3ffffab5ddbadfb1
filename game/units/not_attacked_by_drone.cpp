/*
 * Registers the marker component, which has no fields or behaviour of its own.
 */
#include "game/units/not_attacked_by_drone.h"

namespace ZD {

static const engine::Registered<NotAttackedByDrone> registered;

}  // namespace ZD
