#include "game/enemy/formations/firing_line.h"

#include "game/enemy/ai/tasks/move_task.h"

namespace ZD {

static const engine::Registered<LineAiming> registered;
static const engine::Registered<ParadeAiming> registeredParade;

static constexpr float SHORTEST = 1.8f;  // march

bool LineAiming::IsInLine() const { return MarchedIn().Length() > SHORTEST; }

engine::Vec2 LineAiming::Front() const {
  const engine::Vec2 way = MarchedIn();
  if (way.Length() < SHORTEST) return {0, -1};
  if (std::abs(way.x) > std::abs(way.y)) return {std::copysign(1.0f, way.x), 0};
  return {0, std::copysign(1.0f, way.y)};
}

engine::Vec2 LineAiming::WayToTarget() const {
  return IsInLine() ? Front() : SoldierGunAimingController::WayToTarget();
}

bool ParadeAiming::IsInLine() const {
  constexpr float PLACE = 0.4f;
  return (transform.Position() - unit->StartPosition).Length() < PLACE;
}

namespace {

struct InLine : engine::ConditionOf<Enemy> {
  bool Check() override {
    const auto* line = agent->Get<LineAiming>();
    return line && line->IsInLine();
  }
};
const engine::RegisteredLeaf<InLine> inLine;

// A pace to his right, and the next time back into his place: the whole line shifts as one, and with it the gaps
// between its shots.
struct Shuffle : MoveTask {
  float Pace = 0.77f;

  void Fields(engine::FieldList& f) override { f("Pace", Pace); }
  engine::Vec3 Goal() override {
    const engine::Vec3 home = agent->StartPosition;
    const auto* line = agent->Get<LineAiming>();
    if (!line || (Position() - home).Length() > Pace / 2) return home;
    const engine::Vec2 front = line->Front();
    return home + engine::Vec2(front.y, -front.x) * Pace;
  }
};
const engine::RegisteredLeaf<Shuffle> shuffle;

}  // namespace
}  // namespace ZD
