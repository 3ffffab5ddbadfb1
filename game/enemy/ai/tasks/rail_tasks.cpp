// Tasks of enemies that are bound to their patrol path: carts on rails, guards on walls. They ride along it without
// their mover.
#include <algorithm>
#include <utility>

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
  float Corner(int index) const { return at[index]; }
  int Stretches() const { return static_cast<int>(at.size()) - 1; }
  int StretchAt(float distance) const {
    return std::clamp(static_cast<int>(std::ranges::lower_bound(at, distance) - at.begin()), 1, Stretches()) - 1;
  }
  Vec3 Place(float distance) const {
    const size_t end = StretchAt(distance) + 1;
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
    ride.Kill();
    ride = engine::MoveAlong(agent->transform, WithoutStart(way, agent->transform), pathType,
                             engine::AtSpeed(agent->MoveSpeed))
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
  int lineFromCurrent = 2;  // stretches that it looks at, to both sides of its own

  void Fields(engine::FieldList& f) override {
    RailTask::Fields(f);
    f("Step", Step)("minDistanceFromeCurrent", minDistanceFromeCurrent);
    f("maxDistanceFromeCurrent", maxDistanceFromeCurrent)("lineFromCurrent", lineFromCurrent);
  }
  virtual bool IsGood(const Vec3& /*place*/) const { return true; }
  void Plan(const Rail& rail, float here) override {
    std::vector<float> places;
    const float step = std::max(Step, 0.1f);
    const int own = rail.StretchAt(here), last = std::min(own + lineFromCurrent, rail.Stretches() - 1);
    for (int stretch = std::max(own - lineFromCurrent, 0); stretch <= last; ++stretch)
      for (int i = 0; i <= static_cast<int>((rail.Corner(stretch + 1) - rail.Corner(stretch)) / step); ++i) {
        const float place = rail.Corner(stretch) + step * static_cast<float>(i), way = std::abs(place - here);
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
    lineFromCurrent = 1;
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
  Param<bool> FrontCheck = true;  // this ride goes towards the path's end
  float LevelRotate = 0.03f;      // it looks that share of its ride ahead
  bool rodeForward = true, setsOffForward = true;
  engine::LifeRef<Enemy> life;

  void Fields(engine::FieldList& f) override {
    RailTask::Fields(f);
    f("IconController", IconController)("FrontCheck", FrontCheck)("LevelRotate", LevelRotate);
  }
  void RideThrough(const std::vector<Vec3>& way) {
    if (*FrontCheck != rodeForward && *IconController) (*IconController)->transform.Turn(180);
    rodeForward = *FrontCheck;
    FaceAhead(Ride(way), agent->transform, LevelRotate);
  }

  void OnInit() override { setsOffForward = FrontCheck; }
  void OnStart() override {
    if (!std::exchange(life, agent)) BeginLife();
    RailTask::OnStart();
  }
  // A cart from the pool stands at the start of its rails again.
  virtual void BeginLife() {
    FrontCheck = setsOffForward;
    rodeForward = true;
  }
};

// Between random stops of its rails.
struct MineCartAttackOnPath : CartTask {
  int CutPath = 3;                     // stops on each stretch
  Param<bool> checkFisrtMove = false;  // it has been on a ride
  int stop = 0;
  int endStops = 0, spareStops = 0;  // at the path's last point, and those that a ride forward leaves out

  void Fields(engine::FieldList& f) override {
    CartTask::Fields(f);
    f("CutPath", CutPath)("checkFisrtMove", checkFisrtMove);
  }
  void BeginLife() override {
    CartTask::BeginLife();
    if (std::exchange(stop, 0) > 0) checkFisrtMove = false;
  }
  std::vector<Vec3> Stops(const Rail& rail) const {
    std::vector<Vec3> stops;
    const int cuts = std::max(CutPath, 1);
    for (int i = 0; i < rail.Stretches(); ++i)
      for (int cut = 0; cut < cuts; ++cut)
        stops.push_back(rail.Place(std::lerp(rail.Corner(i), rail.Corner(i + 1), static_cast<float>(cut) / cuts)));
    stops.insert(stops.end(), endStops, agent->PatrolPath.back());
    return stops;
  }
  int NextStop(int count) {
    const auto any = [](int from, int end) { return from < end ? engine::RandomInt(from, end) : from; };
    const int drawn = !*checkFisrtMove      ? any(0, count - CutPath)
                      : Utils::Chance(0.5f) ? any(0, stop)
                                            : any(stop, count - spareStops);
    checkFisrtMove = true;
    return std::min(drawn == stop ? drawn + 1 : drawn, count);
  }
  void Plan(const Rail& rail, float /*here*/) override {
    const std::vector<Vec3> stops = Stops(rail);
    const int count = static_cast<int>(stops.size()), from = stop = std::min(stop, count);
    stop = NextStop(count);
    std::vector<Vec3> way(stops.begin() + std::min(from, stop), stops.begin() + std::max(from, stop));
    if (way.size() < 2) {
      stop = from;  // not worth a ride; to pass the stop over would cut a corner
      return End();
    }
    FrontCheck = stop > from;
    if (stop < from) std::ranges::reverse(way);
    RideThrough(way);
  }
};
const RegisteredLeaf<MineCartAttackOnPath> mineCartAttackOnPath;

struct MineCartMoverGround : MineCartAttackOnPath {
  MineCartMoverGround() {
    endStops = 2;
    spareStops = 4;
  }
};
const RegisteredLeaf<MineCartMoverGround> mineCartMoverGround;

// All the way, and back with the next run.
struct MineCartMoverLoop : CartTask {
  void Plan(const Rail& /*rail*/, float /*here*/) override {
    std::vector<Vec3> way = agent->PatrolPath;
    if (!*FrontCheck) std::ranges::reverse(way);
    RideThrough(way);
  }
  void OnStop(bool interrupted) override {
    if (!interrupted) FrontCheck = !*FrontCheck;
    CartTask::OnStop(interrupted);
  }
};
const RegisteredLeaf<MineCartMoverLoop> mineCartMoverLoop;

}  // namespace
}  // namespace ZD
