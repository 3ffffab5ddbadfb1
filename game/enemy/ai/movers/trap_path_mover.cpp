#include "game/enemy/ai/movers/trap_path_mover.h"

#include "engine/core/object.h"

namespace ZD {

static const engine::Registered<TrapPathMover> registered;

void TrapPathMover::Fields(engine::FieldList& f) {
  BaseMover::Fields(f);
  f("Path", Path)("isConectPath", isConectPath);
}

void TrapPathMover::Go(const engine::Vec3& /*position*/) {
  moveTweener.Kill();
  std::vector<engine::Vec3> points = Path;
  for (engine::Vec3& point : points) point += transform.Position();
  if (points.empty()) return;
  moveTweener = engine::MoveAlong(transform, points, engine::EPath::Straight, engine::AtSpeed(moveSpeed), isConectPath)
                    .Ease(engine::EEase::Linear)
                    .Loop(engine::FOREVER, isConectPath ? engine::ELoop::Restart : engine::ELoop::BackAndForth);
}

}  // namespace ZD
