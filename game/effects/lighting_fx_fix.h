#pragma once

#include "game/effects/lightning_fx_raylight.h"

namespace ZD {

// The bolt of nets and of leaping flashes.
class LightingFXFix : public LightningFXRaylight {};

}  // namespace ZD
