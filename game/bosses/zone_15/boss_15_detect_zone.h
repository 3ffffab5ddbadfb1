// A pool of lamplight. The fort's guns fire only while the vehicle stands in one.
#pragma once

#include "game/enemy/zones/sensor_detect_player.h"

namespace ZD {

class Boss15DetectZone : public DetectPlayer {};

}  // namespace ZD
