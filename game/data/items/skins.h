// Dresses captains and vehicles. A figure without the skin wears its default one.
#pragma once

#include "engine/anim/skeleton.h"
#include "engine/core/enum_names.h"
#include "game/data/ids/captain_ids.h"
#include "game/data/ids/vehicle_ids.h"

namespace ZD::Helper {

inline void Dress(engine::Skeleton& skeleton, std::string_view skin) {
  skeleton.SetSkin(skeleton.HasSkin(skin) ? skin : "default");
}
inline void LoadSkinCaptain(engine::Skeleton& skeleton, ESkinCaptain skin) { Dress(skeleton, engine::NameOf(skin)); }
inline void LoadSkinTank(engine::Skeleton& skeleton, ESkinVehicle skin) { Dress(skeleton, engine::NameOf(skin)); }

}  // namespace ZD::Helper
