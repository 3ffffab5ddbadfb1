// Harmless animals run away from the vehicle, frightened and fast.
#include <algorithm>

#include "engine/physics/query.h"
#include "engine/time/random.h"
#include "game/core/utils/constant.h"
#include "game/core/utils/geometry.h"
#include "game/enemy/ai/tasks/move_task.h"
#include "game/enemy/kinds/critters.h"

namespace ZD {
namespace {

using engine::Param;
using engine::RandomFloat;
using engine::RandomInCircle;
using engine::RegisteredLeaf;
using engine::Vec2;
using engine::Vec3;

struct CritterFlight : MoveTask {
  Param<float> speedMultiplierMin = 4.0f, speedMultiplierMax = 6.0f, maxSpeed = 4.0f;

  void Fields(engine::FieldList& f) override {
    f("speedMultiplierMin", speedMultiplierMin)("speedMultiplierMax", speedMultiplierMax)("maxSpeed", maxSpeed);
  }
  void OnStart() override {
    if (agent->Target) MoveTask::OnStart();
  }
  void OnStop(bool interrupted) override {
    Scare(false);
    MoveTask::OnStop(interrupted);
  }
  void Hurry() {
    Scare(true);
    SetSpeed(std::min(Speed() * RandomFloat(speedMultiplierMin, speedMultiplierMax), *maxSpeed));
  }
  void Scare(bool on) {
    const auto* critter = agent->Get<ChickenController>();
    if (critter && critter->Scare) critter->Scare->SetActive(on);
  }
};

struct FrogMoveOutPlayer : CritterFlight {
  Param<int> dirToPlayer = 1, randomSize = 1;

  void Fields(engine::FieldList& f) override {
    CritterFlight::Fields(f);
    f("dirToPlayer", dirToPlayer)("randomSize", randomSize);
  }
  Vec3 Goal() override {
    Hurry();
    const auto* frog = agent->Get<FrogController>();
    const Vec2 way = Vec2(TargetPosition() - Position()).Normalized();
    const float hop = 2 * (frog ? frog->stepDistance : 1) * static_cast<float>(*dirToPlayer);
    return Vec2(Position()) + RandomInCircle(static_cast<float>(*randomSize)) - way * hop;
  }
};
const RegisteredLeaf<FrogMoveOutPlayer> frogMoveOutPlayer;

// One hop towards some point of its patrol box.
struct FrogPatrol : MoveTask {
  void OnStart() override {
    if (agent->patrolType == PatrolType::RandomInBox) MoveTask::OnStart();
  }
  Vec3 Goal() override {
    const engine::Box& box = agent->PatrolBox;
    const Vec2 here = Position(), point = Utils::RandomPlace(box);
    const auto* frog = agent->Get<FrogController>();
    return here + (point - here).Normalized() * (frog ? frog->stepDistance : 1);
  }
};
const RegisteredLeaf<FrogPatrol> frogPatrol;

// In a wild zigzag to a point that is no nearer to the vehicle, or past that when it is cornered.
struct MoveOutOfPlayer : CritterFlight {
  static constexpr float LOOK_BACK = 2, HOP = 3, NEAR_ENOUGH = 0.1f;
  Vec2 start, goal, ahead;
  int hops = 0, hop = 0;

  void OnStart() override {
    if (!agent->Target) return;
    start = Position();
    goal = Choose();
    (goal - start).Length() < NEAR_ENOUGH ? End() : CritterFlight::OnStart();
  }
  Vec3 Goal() override {
    ahead = (goal - start).Normalized();
    hops = static_cast<int>((goal - start).Length() / HOP);
    hop = 0;
    Hurry();
    return Next();
  }
  Vec2 Choose() const {
    const Vec2 target = TargetPosition(), away = start - target;
    const float distance = away.Length();
    if (engine::CastRay(start, away, LOOK_BACK, {Constant::LAYER_BLOCK_PLAYER_AND_ENEMY_HITABLE}))
      return target - away * 2 + RandomInCircle(distance);
    for (int i = 0; i < 100; ++i)
      if (Vec2 point = start + RandomInCircle(1.2f * distance); (point - target).Length() >= distance) return point;
    return start + away;
  }
  Vec3 Next() {
    last = hop == hops;
    if (last) return goal;
    return start + ahead * (static_cast<float>(hop++) + HOP / 2) + RandomInCircle(HOP / 2);
  }
  void OnDone(GameUnit&) override { last ? End() : GoOn(Next()); }
  bool last = false;  // it runs for the goal
};
const RegisteredLeaf<MoveOutOfPlayer> moveOutOfPlayer;

}  // namespace
}  // namespace ZD
