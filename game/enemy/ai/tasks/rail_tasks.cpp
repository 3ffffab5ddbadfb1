// Tasks of enemies that are bound to their patrol path: carts on rails, guards on walls. They ride along it without
// their mover.
#include <algorithm>

#include "engine/ai/task.h"
#include "engine/anim/animator.h"
#include "engine/time/random.h"
#include "engine/time/tween.h"
#include "game/core/utils/random_picks.h"
#include "game/enemy/ai/movers/face_way.h"
#include "game/enemy/ai/movers/ground_enemy_mover.h"
#include "game/units/enemy.h"

namespace ZD {
namespace {

using engine::Param;
using engine::RegisteredLeaf;
using engine::Vec2;
using engine::Vec3;

// A path on which places are told by their distance from its start.
class Rail {
 public:
  explicit Rail(const std::vector<Vec3>& corners) : corners(corners) {
    for (size_t i = 0; i < corners.size(); ++i)
      at.push_back(i == 0 ? 0 : at.back() + Vec2(corners[i] - corners[i - 1]).Length());
  }
  float Length() const { return at.back(); }
  Vec3 Place(float distance) const {
    const size_t end = std::clamp<size_t>(std::ranges::lower_bound(at, distance) - at.begin(), 1, at.size() - 1);
    const float length = at[end] - at[end - 1];
    const float share = length > 0 ? std::clamp((distance - at[end - 1]) / length, 0.0f, 1.0f) : 0;
    return corners[end - 1] + (corners[end] - corners[end - 1]) * share;
  }
  float Nearest(Vec2 point) const {
    float best = 0, nearest = INFINITY;
    for (size_t i = 1; i < corners.size(); ++i) {
      const Vec2 way = corners[i] - corners[i - 1];
      const float length = at[i] - at[i - 1];
      const float along = std::clamp((point - corners[i - 1]).Dot(way.Normalized()), 0.0f, length);
      const float away = (point - Place(at[i - 1] + along)).Length();
      if (away < nearest) nearest = away, best = at[i - 1] + along;
    }
    return best;
  }
  // The corners between two places, and the second place.
  std::vector<Vec3> Way(float from, float to) const {
    std::vector<Vec3> way;
    for (size_t i = 0; i < corners.size(); ++i)
      if (at[i] > std::min(from, to) && at[i] < std::max(from, to)) way.push_back(corners[i]);
    if (to < from) std::ranges::reverse(way);
    way.push_back(Place(to));
    return way;
  }

 private:
  const std::vector<Vec3>& corners;
  std::vector<float> at;
};

struct RailTask : engine::TaskOf<Enemy> {
  engine::Curve curveMove;
  engine::EPath pathType = engine::EPath::Straight;
  engine::Tween ride;

  void Fields(engine::FieldList& f) override { f("curveMove", curveMove)("pathType", pathType); }
  void OnStart() override {
    if (agent->PatrolPath.size() < 2) return End(false);
    const Rail rail(agent->PatrolPath);
    Plan(rail, rail.Nearest(agent->transform.Position()));
  }
  virtual void Plan(const Rail& rail, float here) = 0;

  engine::Tween& Ride(const std::vector<Vec3>& way) {
    ShowSpeed(1);
    ride = engine::MoveAlong(agent->transform, way, pathType, engine::AtSpeed(agent->MoveSpeed))
               .Ease(curveMove)
               .OnComplete(Ending());
    return ride;
  }
  void OnStop(bool) override {
    ShowSpeed(0);
    ride.Kill();
  }
  void ShowSpeed(float speed) {
    agent->IsMoving = speed > 0;
    const auto* walker = dynamic_cast<GroundEnemyMover*>(agent->Mover.Get());
    if (walker && walker->Anim) walker->Anim->Set("Speed", speed);
  }
};

// To some point of the path that is neither too near nor too far.
struct PatrolOnPath : RailTask {
  float Step = 1, minDistanceFromeCurrent = 2, maxDistanceFromeCurrent = 8;

  void Fields(engine::FieldList& f) override {
    RailTask::Fields(f);
    f("Step", Step)("minDistanceFromeCurrent", minDistanceFromeCurrent);
    f("maxDistanceFromeCurrent", maxDistanceFromeCurrent);
  }
  virtual bool IsGood(const Vec3& /*place*/) const { return true; }
  void Plan(const Rail& rail, float here) override {
    std::vector<float> places;
    for (float place = 0; place <= rail.Length(); place += std::max(Step, 0.1f)) {
      const float way = std::abs(place - here);
      if (way > minDistanceFromeCurrent && way < maxDistanceFromeCurrent && IsGood(rail.Place(place)))
        places.push_back(place);
    }
    if (places.empty()) return End(false);
    Ride(rail.Way(here, Utils::Random(places)));
  }
};
const RegisteredLeaf<PatrolOnPath> patrolOnPath;

// From there it reaches its target.
struct MoveToAttackPositionOnPath : PatrolOnPath {
  Param<float> AttackRadius = 3.0f;

  MoveToAttackPositionOnPath() {
    minDistanceFromeCurrent = 1;
    maxDistanceFromeCurrent = 5;
  }
  void Fields(engine::FieldList& f) override {
    PatrolOnPath::Fields(f);
    f("AttackRadius", AttackRadius);
  }
  bool IsGood(const Vec3& place) const override {
    return agent->Target && Vec2(agent->Target->transform.Position() - place).Length() < AttackRadius;
  }
};
const RegisteredLeaf<MoveToAttackPositionOnPath> moveToAttackPositionOnPath;

// A cart looks where it rides, and its picture turns round with the direction.
struct CartTask : RailTask {
  Param<engine::Ref<engine::Object>> IconController;
  bool rodeForward = true;

  void Fields(engine::FieldList& f) override {
    RailTask::Fields(f);
    f("IconController", IconController);
  }
  void RideTo(const Rail& rail, float here, float goal) {
    const bool forward = goal > here;
    if (forward != rodeForward && *IconController) (*IconController)->transform.Turn(180);
    rodeForward = forward;
    FaceWay(Ride(rail.Way(here, goal)), agent->transform);
  }
};

// Between random stops of its rails.
struct MineCartMoverGround : CartTask {
  int CutPath = 3;  // stops on each stretch

  void Fields(engine::FieldList& f) override {
    CartTask::Fields(f);
    f("CutPath", CutPath);
  }
  void Plan(const Rail& rail, float here) override {
    const int stops = std::max(1, CutPath * static_cast<int>(agent->PatrolPath.size() - 1));
    const float length = rail.Length() / static_cast<float>(stops);
    const int now = static_cast<int>(std::lround(here / length));
    int next = engine::RandomInt(0, stops);
    if (next >= now) ++next;
    RideTo(rail, here, static_cast<float>(next) * length);
  }
};
const RegisteredLeaf<MineCartMoverGround> mineCartMoverGround;
const RegisteredLeaf<MineCartMoverGround> mineCartAttackOnPath("MineCartAttackOnPath");

// All the way, and back with the next run.
struct MineCartMoverLoop : CartTask {
  void Plan(const Rail& rail, float here) override { RideTo(rail, here, here < rail.Length() / 2 ? rail.Length() : 0); }
};
const RegisteredLeaf<MineCartMoverLoop> mineCartMoverLoop;

}  // namespace
}  // namespace ZD
