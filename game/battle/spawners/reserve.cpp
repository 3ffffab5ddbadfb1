#include "game/battle/spawners/reserve.h"

#include "engine/time/clock.h"
#include "engine/time/routine.h"
#include "game/battle/spawners/base_spawner.h"
#include "game/core/utils/screen_edges.h"
#include "game/units/crowd.h"

namespace ZD {

static const engine::Registered<Reserve> registered;

// One group at a time: the last one must be there to be counted.
struct LastReserve {
  double came = -1e9;
  explicit LastReserve(engine::World&) {}
};

void Reserve::Fields(engine::FieldList& f) { f("Left", Left)("Longest", Longest)("InTheOpen", InTheOpen); }

void Reserve::OnStarted() {
  auto& spawner = object.Need<BaseSpawner>();
  spawner.start.Watch(spawner, spawner.Target, [this] { Run(Hold()); });
}

engine::Routine Reserve::Hold() {
  const double called = engine::GameTime();
  while (!IsItsTurn() && engine::GameTime() < called + Longest) co_await engine::Seconds(0.2);
  object.world.Part<LastReserve>().came = engine::GameTime();
  object.Need<BaseSpawner>().Go();
}

bool Reserve::IsItsTurn() const {
  constexpr float VIEW = 8, MARGIN = 2;  // units
  const engine::Vec2 place = transform.Position();
  if (InTheOpen && Utils::IsPointInScreen(place, MARGIN, MARGIN)) return true;
  const auto& target = object.Need<BaseSpawner>().Target;
  const engine::Vec2 fight = (target ? *target : object).transform.Position();
  return engine::GameTime() > object.world.Part<LastReserve>().came + 2 && FightersNear(fight, VIEW) <= Left;
}

}  // namespace ZD
