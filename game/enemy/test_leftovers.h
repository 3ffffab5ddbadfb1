// What a fight has left in the world: for tests.
#pragma once

#include <string>

#include "engine/core/world.h"
#include "game/enemy/bullets/bullet.h"
#include "game/enemy/zones/hazard_zone.h"

namespace ZD {

// The names of all bullets, hazards and things from the pool that are still there. What is called Wreck may stay.
inline std::string LeftBehind(const engine::World& world) {
  std::string names;
  for (const engine::Object* root : world.Roots()) {
    const bool isLeft = root->IsTaken() || root->GetInChildren<Bullet>() || root->GetInChildren<HazardZone>();
    if (isLeft && root->IsActive() && root->Name().find("Wreck") == std::string::npos) names += root->Name() + " ";
  }
  return names;
}

// Runs the world until that holds; false when it doesn't in time.
template <class Condition>
bool RunUntil(engine::World& world, float seconds, Condition holds) {
  for (int frame = 0; !holds(); ++frame) {
    if (static_cast<float>(frame) >= seconds * 60) return false;
    world.Frames(1);
  }
  return true;
}

}  // namespace ZD
