// Whom enemies go for. Those who bring them into the battle set them; both are none outside of one.
#pragma once

#include "engine/core/ref.h"
#include "engine/core/world.h"

namespace engine {
class Collider;
}

namespace ZD {

class GameUnit;

struct BattleTargets {
  explicit BattleTargets(engine::World&) {}
  static BattleTargets& Current() { return engine::World::Current().Part<BattleTargets>(); }

  engine::Ref<GameUnit> Vehicle;  // what the player drives now, or the captain on foot
  engine::Ref<GameUnit> Payload;  // the truck to escort
};

bool IsVehicle(const engine::Collider& collider);  // or a part of it

}  // namespace ZD
