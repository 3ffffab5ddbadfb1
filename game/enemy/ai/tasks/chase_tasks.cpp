// Tasks that move an enemy by where its target is.
#include <algorithm>

#include "engine/physics/query.h"
#include "engine/time/clock.h"
#include "engine/time/random.h"
#include "game/enemy/ai/tasks/move_task.h"

namespace ZD {
namespace {

using engine::Direction;
using engine::Param;
using engine::RandomFloat;
using engine::RandomInCircle;
using engine::RegisteredLeaf;
using engine::Vec2;
using engine::Vec3;

// After the target until it is reached.
struct Chase : TargetMoveTask {
  float RandomRadius = 0.5f, UpdateTargetInterval = 1;
  float time = 0;

  void Fields(engine::FieldList& f) override {
    f("RandomRadius", RandomRadius)("UpdateTargetInterval", UpdateTargetInterval);
  }
  void OnStart() override {
    agent->IsAlert = true;
    // It leaves its group before it sets out, since from here on it goes its own way.
    if (agent->InGroup) agent->LeftGroup();
    time = 0;
    TargetMoveTask::OnStart();
  }
  // Draws a new point on each call, so every new goal lies somewhere else within RandomRadius of
  // the target.
  Vec3 Goal() override { return Vec2(TargetPosition()) + RandomInCircle(RandomRadius); }
  void Follow() override {
    time += engine::DeltaTime();
    // Between two updates it keeps to the old goal, even when the target has moved on.
    if (time <= UpdateTargetInterval) return;
    time = 0;
    Go(Goal());
  }
};
const RegisteredLeaf<Chase> chase;

// Cuts the target's way off: goes where it will be, and looks again every few frames.
struct Catch : TargetMoveTask {
  // Ticks that are let pass between two looks; the one after them measures.
  static constexpr int SAMPLES = 10;
  float SpeedMultiply = 2, Time = 3;  // seconds ahead
  int frameCount = 0;
  Vec2 before;
  double since = 0;

  void Fields(engine::FieldList& f) override { f("SpeedMultiply", SpeedMultiply)("Time", Time); }
  Vec3 Goal() override {
    SetSpeed(SpeedMultiply * Speed());
    // The first measurement needs a point to start from.
    Sample();
    // No velocity is known yet, so it begins by going straight at the target.
    return TargetPosition();
  }
  // Place, time and count are taken together, for the velocity is worked out from all that
  // happened since.
  void Sample() {
    frameCount = 0;
    before = TargetPosition();
    since = engine::GameTime();
  }
  void Follow() override {
    if (frameCount++ < SAMPLES) return;
    const auto seconds = static_cast<float>(engine::GameTime() - since);
    // A target that went 0.5 in 0.2 seconds has a velocity of 2.5, and with a Time of 3 the goal
    // lies 7.5 ahead of it. If no game time has passed there is nothing to divide by, and it
    // counts as standing.
    const Vec2 velocity = seconds > 0 ? (Vec2(TargetPosition()) - before) / seconds : Vec2();
    // For a target that hardly moves the last goal stays.
    if (velocity.Length() > 0.1f) Go(Vec2(TargetPosition()) + velocity * Time);
    // Also when there was no new goal, so the velocity is that of the last stretch and not an
    // average since the start.
    Sample();
  }
};
const RegisteredLeaf<Catch> catches;

enum class FleeType { ToStartPosition, ByDistance };

// Off from the target, or back to a point, in a hurry.
struct Flee : MoveTask {
  float SpeedMultiply = 2;
  FleeType Type = FleeType::ToStartPosition;
  Param<Vec3> StartPosition;
  bool AroundStart = false;  // that lies around its home, not in the world
  float Distance = 3;
  bool UseRandom = false;
  float RandomRadius = 1;

  void Fields(engine::FieldList& f) override {
    f("SpeedMultiply", SpeedMultiply)("Type", Type)("StartPosition", StartPosition)("Distance", Distance);
    f("UseRandom", UseRandom)("RandomRadius", RandomRadius)("AroundStart", AroundStart);
  }
  // The way back to a point needs no target; only the way off from one fails without it.
  void OnStart() override { agent->Target || Type == FleeType::ToStartPosition ? MoveTask::OnStart() : End(false); }
  Vec3 Goal() override {
    SetSpeed(SpeedMultiply * Speed());
    // Drawn once for the run, as is the goal it is added to.
    const Vec2 stray = UseRandom ? RandomInCircle(RandomRadius) : Vec2();
    if (Type == FleeType::ToStartPosition) return Origin(*agent, AroundStart) + *StartPosition + stray;
    const Vec2 here = Position();
    // From (1, 0) with the target at (4, 0) and a Distance of 3 it goes to (-2, 0).
    return here + (here - TargetPosition()).Normalized() * Distance + stray;
  }
};
const RegisteredLeaf<Flee> flee;

// One step along a circle around the target.
struct MoveAroundPlayer : TargetMoveTask {
  Param<bool> isIgnoreDirection = false;  // always counter-clockwise, else where it looks
  Param<float> StepDistance = 1.0f, AroundRadius = 4.0f;

  void Fields(engine::FieldList& f) override {
    f("isIgnoreDirection", isIgnoreDirection)("StepDistance", StepDistance)("AroundRadius", AroundRadius);
  }
  Vec3 Goal() override {
    // Where it stands as seen from the target, not the other way round.
    const float bearing = engine::AngleOf((Vec2(Position()) - TargetPosition()).Normalized());
    // A body at angle 0 looks up, while bearings count from the right, hence the 90.
    const float heading = agent->transform.Angle() + 90;
    // It goes on to the side it already looks to: at a bearing of 0 and a heading of 30 that is
    // counter-clockwise.
    const float side = isIgnoreDirection || engine::AngleBetween(bearing, heading) >= 0 ? 90 : -90;
    // With the target at the origin, a bearing of 0, a radius of 4 and a step of 1 the goal is (4,
    // 1). That is a little outside the circle, but the next step measures from AroundRadius again,
    // so it does not drift away.
    return TargetPosition() + Direction(bearing) * AroundRadius + Direction(bearing + side) * StepDistance;
  }
};
const RegisteredLeaf<MoveAroundPlayer> moveAroundPlayer;

// To where the target was at first, ever again 45 degrees to the other side.
struct MoveZigZacToPlayer : TargetMoveTask {
  int minStep = 5;
  float minStepWitdh = 3, maxStepWitdh = 5;
  // How far each leg goes past the middle line, measured along the leg.
  std::vector<float> widths;
  int currentStep = 0;
  float startAngle = 0, side = 1;  // the next run begins on the other side than this one ended

  void Fields(engine::FieldList& f) override {
    f("minStep", minStep)("minStepWitdh", minStepWitdh)("maxStepWitdh", maxStepWitdh);
  }
  Vec3 Goal() override {
    const Vec2 way = TargetPosition() - Position();
    startAngle = engine::AngleOf(way);
    // It starts on the middle line, so the first leg has nothing to come back from.
    widths = {0};
    // Goes on until the widths cover the way and there are enough of them. At least three are
    // needed, so that NextStep finds a pair even with a minStep of 0 or less.
    for (float sum = 0; sum < way.Length() || static_cast<int>(widths.size()) < std::max(minStep, 1) + 2;) {
      widths.push_back(RandomFloat(minStepWitdh, maxStepWitdh));
      // A width of 0 or less still counts for something, or the loop might never end.
      sum += 2 * std::max(widths.back(), 0.1f);
    }
    currentStep = 0;
    return NextStep();
  }
  Vec3 NextStep() {
    // Kept below the end of the list, so both widths of the pair exist.
    const size_t i = std::min<size_t>(++currentStep, widths.size() - 2);
    // For a target straight up, at 90 degrees, the legs go at 45 and 135 in turn.
    const float angle = startAngle - 45 * side;
    side = -side;
    // Back to the middle line by the last width and past it by the new one: widths of 0, 4 and 3
    // make legs of 4 and then 7.
    return Position() + Direction(angle) * (widths[i - 1] + widths[i]);
  }
  // Seven widths make six legs. The direction is not taken again between them, so a target that
  // moves away is not followed.
  void OnDone(GameUnit&) override { currentStep + 1 < static_cast<int>(widths.size()) ? GoOn(NextStep()) : End(); }
};
const RegisteredLeaf<MoveZigZacToPlayer> moveZigZacToPlayer;

// Runs after the target for a time that is drawn anew at each start.
struct MoveFollowPlayerByTime : TargetMoveTask {
  float MinTime = 2, MaxTime = 5, SpeedThrough = 3, UpdateTargetInterval = 1;
  float followTime = 0, timeUpdateTarget = 0;

  void Fields(engine::FieldList& f) override {
    f("MinTime", MinTime)("MaxTime", MaxTime)("SpeedThrough", SpeedThrough);
    f("UpdateTargetInterval", UpdateTargetInterval);
  }
  Vec3 Goal() override {
    // Left over from the last run otherwise, which would bring the first update too early.
    timeUpdateTarget = 0;
    followTime = RandomFloat(MinTime, MaxTime);
    SetSpeed(SpeedThrough);
    return TargetPosition();
  }
  void Follow() override {
    timeUpdateTarget += engine::DeltaTime();
    if (timeUpdateTarget > UpdateTargetInterval) {
      timeUpdateTarget = 0;
      Go(TargetPosition());
    }
    // Asked on each tick and apart from the updates, so the time can run out between two of them.
    if (Elapsed() > followTime) End();
  }
};
const RegisteredLeaf<MoveFollowPlayerByTime> moveFollowPlayerByTime;

// Into the target's way: ahead of where its body faces.
struct MoveHeadBlockPlayer : TargetMoveTask {
  Param<float> BlockDistance = 3.0f;
  float SpeedHeadBlock = 3;

  void Fields(engine::FieldList& f) override { f("BlockDistance", BlockDistance)("SpeedHeadBlock", SpeedHeadBlock); }
  Vec3 Goal() override {
    SetSpeed(SpeedHeadBlock);
    const auto* unit = agent->Target->Get<GameUnit>();
    // The icon is what shows where a unit faces; a target without one is taken by its own
    // transform.
    const engine::Object& body = unit && unit->Icon ? *unit->Icon : *agent->Target;
    // For a target at (2, 1) that faces up, a BlockDistance of 3 gives (2, 4).
    return TargetPosition() + body.transform.Up() * BlockDistance;
  }
};
const RegisteredLeaf<MoveHeadBlockPlayer> moveHeadBlockPlayer;

// Past the target in a straight line, to a point behind it.
struct MoveThroughPlayer : TargetMoveTask {
  Param<float> ThroughDistance = 3.0f;
  float SpeedThrough = 3;  // its own when there is none

  void Fields(engine::FieldList& f) override { f("ThroughDistance", ThroughDistance)("SpeedThrough", SpeedThrough); }
  Vec3 Goal() override {
    if (SpeedThrough > 0.01f) SetSpeed(SpeedThrough);
    const Vec3 target = TargetPosition();
    // From (0, 0) through a target at (4, 0) with a ThroughDistance of 3 it goes to (7, 0).
    return target + Vec2(target - Position()).Normalized() * ThroughDistance;
  }
};
const RegisteredLeaf<MoveThroughPlayer> moveThroughPlayer;

// To a place around the target, at a distance from which it can attack.
struct MoveToAttackPosition : TargetMoveTask {
  static constexpr float FARTHEST = 22.36f, NO_LIMIT = 100;
  Param<float> AttackRadius = 3.0f;
  bool RandomDistance = false;  // a little nearer
  Param<float> DeltaDistance = 0.1f;
  int StepAngle = 10, MinAngle = -90, MaxAngle = 90;  // from where it stands now, seen from the target
  float maxTimeExcute = 1e9f;                         // seconds until it does with where it is
  engine::LayerMask ObstacleLayer;                    // fails when one of these is in the way

  void Fields(engine::FieldList& f) override {
    f("AttackRadius", AttackRadius)("RandomDistance", RandomDistance)("DeltaDistance", DeltaDistance);
    f("StepAngle", StepAngle)("MinAngle", MinAngle)("MaxAngle", MaxAngle)("maxTimeExcute", maxTimeExcute);
    f("ObstacleLayer", ObstacleLayer);
  }
  void OnStart() override {
    // Asked here already, since Choose reads the target's position.
    if (!agent->Target) return End(false);
    const Vec3 goal = Choose();
    if (ObstacleLayer.bits && engine::CastLine(Position(), goal, ObstacleLayer)) return End(false);
    // Choose draws at random, so its point is kept: Goal has to give the very one that the line
    // was cast to.
    chosen = goal;
    TargetMoveTask::OnStart();
  }
  Vec3 Goal() override { return chosen; }
  Vec3 Choose() const {
    float distance = AttackRadius < 0 ? 1 : *AttackRadius;
    // With a radius of 3 and a DeltaDistance of 0.1 this is between 2.9 and 3.
    if (RandomDistance) distance = RandomFloat(distance - DeltaDistance, distance);
    // A step of 0 would divide by zero below.
    const int step = std::max(StepAngle, 1);
    const int bearing = static_cast<int>(engine::Angle360(engine::AngleOf(Position() - TargetPosition()))) / step;
    // Counts in whole steps. Standing at 47 degrees with a StepAngle of 10, the bearing is 4;
    // limits of -90 and 90 then give steps from -5 to 13, so angles from -50 to 130.
    const int angle = engine::RandomInt(bearing + MinAngle / step, bearing + MaxAngle / step) * step;
    const Vec2 point = TargetPosition() + Direction(static_cast<float>(angle)) * distance;
    // A point too far from where it stands is given up for its start position.
    return (point - Position()).Length() > FARTHEST ? agent->StartPosition : Vec3(point);
  }
  void Follow() override {
    // A limit of 100 seconds or more counts as none.
    if (maxTimeExcute < NO_LIMIT && Elapsed() >= maxTimeExcute) End();
  }
  Vec3 chosen;
};
const RegisteredLeaf<MoveToAttackPosition> moveToAttackPosition;

// Floats after the target without a mover, ever slower, until it is near and looks at it.
struct BossFlyChase : engine::TaskOf<Enemy> {
  static constexpr float RADIAN = 57.29578f;
  Param<float> MoveSpeed = 0.5f;      // share of the way a second
  Param<float> RotationSpeed = 1.0f;  // radians a second
  Param<float> StopDistance = 2.0f, StopRotationAngle = 0.1f;
  Param<engine::Ref<engine::Object>> Target;  // for one that has none
  bool doneMove = false;

  void Fields(engine::FieldList& f) override {
    f("MoveSpeed", MoveSpeed)("RotationSpeed", RotationSpeed)("StopDistance", StopDistance);
    f("StopRotationAngle", StopRotationAngle)("Target", Target);
  }
  void OnStart() override {
    // This stays with the enemy after the task, so other tasks have a target too.
    if (!agent->Target && *Target) agent->Target = (*Target).Get();
    doneMove = false;
  }
  void OnTick() override {
    if (!agent->Target) return End();
    engine::Transform& body = agent->transform;
    const Vec2 way = agent->Target->transform.Position() - body.Position();
    // Signed, so that Turn goes the shorter way round.
    const float off = engine::AngleBetween(body.Angle() + 90, engine::AngleOf(way));
    // A share of what is left, so it slows down: at 0.5 it flies 5 a second from 10 away and 2 a
    // second from 4 away. The clamp keeps a long frame from carrying it past the target.
    if (way.Length() > StopDistance)
      body.Move(way * std::clamp(MoveSpeed * engine::DeltaTime(), 0.0f, 1.0f));
    else
      doneMove = true;
    // With a RotationSpeed of 1 and a StopRotationAngle of 0.1 it looks at the target once it is
    // off by 0.6 degrees or less. At a speed of 0 it does not turn, and being near is enough.
    // Having once been near counts until the next start, even when the target moves off while it
    // turns.
    if (RotationSpeed > 0 && std::abs(off) > RotationSpeed / 2 + StopRotationAngle) {
      // One radian a second makes about 1.15 degrees in a frame of 0.02 seconds; a smaller rest is
      // turned exactly.
      const float most = RotationSpeed * engine::DeltaTime() * RADIAN;
      body.Turn(std::clamp(off, -most, most));
    } else if (doneMove) {
      End();
    }
  }
};
const RegisteredLeaf<BossFlyChase> bossFlyChase;

// To a place that moves with the target.
struct MoveToAttackPositionBalloon : TargetMoveTask {
  Param<Vec3> HeightPosition;

  void Fields(engine::FieldList& f) override { f("HeightPosition", HeightPosition); }
  Vec3 Goal() override { return TargetPosition() + *HeightPosition; }
};
const RegisteredLeaf<MoveToAttackPositionBalloon> moveToAttackPositionBalloon;

// Up or down the map, away from the target.
struct RunAway : TargetMoveTask {
  static constexpr float ASIDE = 2.5f, LOOK_AHEAD = 0.5f;
  float speedRunAway = 4, maxDistance = 1, minDistance = 0.9f;
  engine::LayerMask ObstacleLayer;

  void Fields(engine::FieldList& f) override {
    f("speedRunAway", speedRunAway)("maxDistance", maxDistance)("minDistance", minDistance);
    f("ObstacleLayer", ObstacleLayer);
  }
  Vec3 Goal() override {
    SetSpeed(speedRunAway);
    float distance = RandomFloat(minDistance, maxDistance);
    // Limits below zero would lead it towards the target.
    if (distance < 0) distance = 1;
    const Vec2 here = Position();
    // Down when the target is above it, up when it is below or level.
    Vec2 way{0, TargetPosition().y > here.y ? -1.0f : 1.0f};
    // With something close in that direction it goes the other way, even though that is towards
    // the target.
    if (ObstacleLayer.bits && engine::CastLine(here, here + way * LOOK_AHEAD, ObstacleLayer)) way = -way;
    // The stray to the side can be longer than the way itself: up to 2.5 against 1 at most by
    // default.
    return here + way * distance + Vec2(RandomFloat(-ASIDE, ASIDE), 0);
  }
};
const RegisteredLeaf<RunAway> runAway;

}  // namespace
}  // namespace ZD
