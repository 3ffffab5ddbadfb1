// Tasks that bring an enemy to a place of its own.
#include "engine/core/box_format.h"
#include "engine/time/random.h"
#include "game/core/utils/geometry.h"
#include "game/enemy/ai/tasks/move_task.h"

namespace ZD {
namespace {

using engine::Param;
using engine::RandomInt;
using engine::RegisteredLeaf;
using engine::Vec2;
using engine::Vec3;

struct MoveTo : MoveTask {
  Param<Vec3> Position;
  bool Relative = false;  // to where it stands
  Param<engine::Ref<engine::Object>> Target;

  void Fields(engine::FieldList& f) override { f("Position", Position)("Relative", Relative)("Target", Target); }
  Vec3 Goal() override {
    if (*Target) return (*Target)->transform.Position();
    return Relative ? MoveTask::Position() + *Position : *Position;
  }
};
const RegisteredLeaf<MoveTo> moveTo;

// Back to its start, or to another point.
struct MoveBack : MoveTask {
  Param<Vec3> Position;

  bool AroundStart = false;
  void Fields(engine::FieldList& f) override { f("Position", Position)("AroundStart", AroundStart); }
  Vec3 Goal() override { return Origin(*agent, AroundStart) + *Position; }
};
const RegisteredLeaf<MoveBack> moveBack;

int AnyStep(float from, float end, float step) {
  if (step <= 0) return 0;
  return RandomInt(static_cast<int>(from / step), static_cast<int>(end / step) + 1);
}

// To a point of a grid that begins in the box's corner.
struct MoveInBox : MoveTask {
  Param<engine::Box> Box;
  float BoxStep = 1;
  bool AroundStart = false;

  void Fields(engine::FieldList& f) override { f("Box", Box)("BoxStep", BoxStep)("AroundStart", AroundStart); }
  Vec3 Goal() override {
    const Vec2 size = Box->Size(), corner = Origin(*agent, AroundStart) + Box->min;
    return corner + Vec2(AnyStep(0, size.x, BoxStep), AnyStep(0, size.y, BoxStep)) * BoxStep;
  }
};
const RegisteredLeaf<MoveInBox> moveInBox;

// One leg of the enemy's own patrol.
struct Patrol : MoveTask {
  bool UseStep = false;  // only points of a grid in the box
  float Step = 1;
  int patrolIndex = -1;

  void Fields(engine::FieldList& f) override { f("UseStep", UseStep)("Step", Step); }
  Vec3 Goal() override {
    if (agent->patrolType == PatrolType::RandomInBox) return InBox(agent->PatrolBox);
    const int count = static_cast<int>(agent->PatrolPath.size());
    if (count == 0) return Position();
    patrolIndex = agent->patrolType == PatrolType::Path ? (patrolIndex + 1) % count : RandomInt(0, count);
    return agent->PatrolPath[patrolIndex];
  }
  Vec3 InBox(const engine::Box& box) const {
    if (!UseStep || Step <= 0) return Utils::RandomPlace(box);
    return Vec2(AnyStep(box.min.x, box.max.x, Step), AnyStep(box.min.y, box.max.y, Step)) * Step;
  }
};
const RegisteredLeaf<Patrol> patrol;

struct Stop : engine::TaskOf<Enemy> {
  void OnStart() override {
    if (agent->Mover) agent->Mover->Stop();
    End();
  }
};
const RegisteredLeaf<Stop> stop;

}  // namespace
}  // namespace ZD
