// The calm after the last boss of a fight.
#pragma once

#include "engine/time/routine.h"

namespace engine {
class World;
}

namespace ZD {

// For so long it takes away what was fired, thrown or lit, and at first also what was only announced. Barrages end. The
// map's own things stay, and so does whoever lives.
engine::Routine KeepCalm(const engine::World& world, float seconds);

}  // namespace ZD
