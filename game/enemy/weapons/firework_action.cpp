/*
 * Runs a salvo on a new object of the current world: Host creates the object, and RunAndGo awaits
 * the salvo before destroying it.
 */
#include "game/enemy/weapons/firework_action.h"

#include <utility>

#include "engine/core/world.h"

namespace ZD {

void FireworkAction::Host(engine::Routine salvo) {
  auto& host = engine::World::Current().Create("Action Firework.").Add<FireworkAction>();
  host.Run(host.RunAndGo(std::move(salvo)));
}

engine::Routine FireworkAction::RunAndGo(engine::Routine salvo) {
  co_await std::move(salvo);
  object.Destroy();
}

}  // namespace ZD
