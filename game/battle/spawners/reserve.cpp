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

// Who would appear out of nothing while the crowd is full has missed his entrance: he comes once his place is out of
// view again, or at last in plain view, for a gate may wait for him.
engine::Routine Reserve::Hold() {
  constexpr float PATIENCE = 20;  // seconds
  const double last = engine::GameTime() + Longest;
  for (bool isMissed = false;; co_await engine::Seconds(0.2)) {
    const bool isFull = FightersAround() > MOST;
    isMissed = (isFull || isMissed) && InTheOpen && IsSoonSeen() && engine::GameTime() < last + PATIENCE;
    if (!isFull && !isMissed && (IsItsTurn() || engine::GameTime() >= last)) break;
  }
  object.world.Part<LastReserve>().came = engine::GameTime();
  object.Need<BaseSpawner>().Go();
}

bool Reserve::IsItsTurn() const {
  if (InTheOpen && IsSoonSeen()) return true;
  return engine::GameTime() > object.world.Part<LastReserve>().came + 2 && FightersAround() <= Left;
}

bool Reserve::IsSoonSeen() const {
  constexpr float MARGIN = 2;  // units
  return Utils::IsPointInScreen(transform.Position(), MARGIN, MARGIN);
}

int Reserve::FightersAround() const {
  constexpr float VIEW = 8;  // units
  const auto& target = object.Need<BaseSpawner>().Target;
  return FightersNear((target ? *target : object).transform.Position(), VIEW);
}

}  // namespace ZD
