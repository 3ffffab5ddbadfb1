/*
 * Registers a component that takes all its behaviour from its base.
 */
#include "game/effects/lighting_fx_fix.h"

namespace ZD {

static const engine::Registered<LightingFXFix> registered;

}  // namespace ZD
