// Tasks that bring an enemy to a place of its own.
#include <algorithm>

#include "engine/core/box_format.h"
#include "engine/physics/query.h"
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

// Target wins over Position and Relative. The goal is read once at the start, so a Target that
// moves on is not followed.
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

// Gives a whole number of steps, not a distance: callers multiply by the step. The end is open in
// RandomInt, hence the + 1: from 0 to 2.5 by 1 draws 0, 1 or 2.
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
    // With the start at (1, 2) and a box from (1, 1) to (1.5, 1.5) the corner is (2, 3), and a
    // BoxStep of 1 leaves no other point.
    const Vec2 size = Box->Size(), corner = Origin(*agent, AroundStart) + Box->min;
    return corner + Vec2(AnyStep(0, size.x, BoxStep), AnyStep(0, size.y, BoxStep)) * BoxStep;
  }
};
const RegisteredLeaf<MoveInBox> moveInBox;

// One leg of the enemy's own patrol.
struct Patrol : MoveTask {
  bool UseStep = false;  // only points of a grid in the box
  float Step = 1;
  // Kept from run to run, so that each run is the next leg; from -1 the first leg leads to point
  // 0.
  int patrolIndex = -1;

  void Fields(engine::FieldList& f) override { f("UseStep", UseStep)("Step", Step); }
  Vec3 Goal() override {
    if (agent->patrolType == PatrolType::RandomInBox) return InBox(agent->PatrolBox);
    const int count = static_cast<int>(agent->PatrolPath.size());
    // Without a path it goes to where it stands.
    if (count == 0) return Position();
    // Three points on a Path come as 0, 1, 2, 0. The random draw may give the same point twice
    // running.
    patrolIndex = agent->patrolType == PatrolType::Path ? (patrolIndex + 1) % count : RandomInt(0, count);
    return agent->PatrolPath[patrolIndex];
  }
  Vec3 InBox(const engine::Box& box) const {
    if (!UseStep || Step <= 0) return Utils::RandomPlace(box);
    // This grid counts from the world's origin, not from the box's corner as in MoveInBox.
    return Vec2(AnyStep(box.min.x, box.max.x, Step), AnyStep(box.min.y, box.max.y, Step)) * Step;
  }
};
const RegisteredLeaf<Patrol> patrol;

// Dashes past the target, and then like a ball off whatever it meets. Where that is nothing for long, it comes back.
struct Bounce : MoveTask {
  static constexpr float FARTHEST = 6, BREADTH = 0.45f;
  int Times = 4;
  float SpeedMultiply = 2;
  engine::LayerMask Off;
  // The way of the next leg: Next() uses it up and leaves the one after.
  Vec2 heading;
  int left = 0;

  void Fields(engine::FieldList& f) override { f("Times", Times)("SpeedMultiply", SpeedMultiply)("Off", Off); }
  void OnStart() override {
    if (!agent->Target) return End(false);
    heading = PastTarget(Position());
    left = Times;
    MoveTask::OnStart();
  }
  Vec3 Goal() override {
    // Goal() is called once a run, so the speed is multiplied once. Later legs call Next()
    // directly for that reason.
    SetSpeed(SpeedMultiply * Speed());
    return Next();
  }
  Vec2 PastTarget(Vec2 from) const {
    const float aside = engine::RandomFloat(8, 35) * (RandomInt(0, 2) ? 1 : -1);
    const Vec2 target = agent->Target ? agent->Target->transform.Position() : agent->StartPosition;
    return engine::Direction(engine::AngleOf(target - from) + aside);
  }
  Vec3 Next() {
    const Vec2 here = Position(), way = heading;
    const engine::Hit hit = engine::CastCircle(here, BREADTH, way, FARTHEST, Off, &agent->object);
    // It stops 0.1 short of the touch, so that the next cast does not begin inside the wall.
    const Vec2 end = here + way * (hit ? std::max(hit.distance - 0.1f, 0.0f) : FARTHEST);
    // Mirrors the way at the surface: (1, 0) against a normal of (-1, 0) becomes (-1, 0).
    heading = hit ? (way - hit.normal * (2 * way.Dot(hit.normal))).Normalized() : PastTarget(end);
    return end;
  }
  // The first leg counts too: Times=4 makes four legs, with three calls of GoOn at most.
  void OnDone(GameUnit& /*unit*/) override { --left > 0 ? GoOn(Next()) : End(); }
};
const RegisteredLeaf<Bounce> bounce;

struct Stop : engine::TaskOf<Enemy> {
  void OnStart() override {
    if (agent->Mover) agent->Mover->Stop();
    End();
  }
};
const RegisteredLeaf<Stop> stop;

}  // namespace
}  // namespace ZD
