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
  for (bool isLate = false;; co_await engine::Seconds(0.2)) {
    const bool isFull = FightersAround() > MOST;
    isLate = InTheOpen && IsSoonSeen() && (isFull || isLate);  // then it comes when its place is out of view again
    if (!isFull && !isLate && (IsItsTurn() || engine::GameTime() >= called + Longest)) break;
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
