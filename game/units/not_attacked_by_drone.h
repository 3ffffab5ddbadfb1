// Drones and the captains' seeking shots leave the unit that carries this alone.
#pragma once

#include "engine/core/component.h"

namespace ZD {

class NotAttackedByDrone : public engine::Component {};

}  // namespace ZD
