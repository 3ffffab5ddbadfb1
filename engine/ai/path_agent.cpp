/*
 * Leads an object to a destination along a path from the PathGrid. SetDestination starts a search,
 * TakePath keeps the corners of the answer, and OnFrame then walks, stands or arrives, which
 * raises Reached or Unreachable. A nonzero `request` marks a search under way; SearchNow cancels
 * it before it asks again. Halt drops search, path and destination together.
 */
#include "engine/ai/path_agent.h"

#include <algorithm>

#include "engine/ai/path_grid.h"
#include "engine/core/world.h"
#include "engine/physics/body.h"
#include "engine/time/clock.h"

namespace engine {

static const Registered<PathAgent> registered;

namespace {

constexpr float LEAST_PACE = 0.1f;  // of its speed, when it brakes: it has to arrive
constexpr float AT_CORNER = 0.1f;   // this near it goes for the next one

}  // namespace

void PathAgent::Fields(FieldList& f) {
  f("searching", searching)("stopped", stopped)("speed", speed)("acceleration", acceleration);
  f("slowDownDistance", slowDownDistance)("endDistance", endDistance)("repathRate", repathRate);
  f("turns", turns)("turnSpeed", turnSpeed)("Reached", Reached)("Unreachable", Unreachable);
}

void PathAgent::OnStarted() { body = Get<Body>(); }
void PathAgent::OnDisabled() { Halt(); }

void PathAgent::SetDestination(Vec2 point) {
  bool isNew = !hasDestination || destination != point;
  destination = point;
  hasDestination = true;
  // During a search the new point only waits: TakePath compares it with the one searched for and
  // searches again. So a destination that moves each frame doesn't keep cancelling its own search.
  if (isNew && !request) SearchNow();
}

void PathAgent::SearchNow() {
  if (!hasDestination) return;
  PathGrid& grid = object.world.Part<PathGrid>();
  grid.Cancel(request);
  sinceSearch = 0;
  searchedFor = destination;
  body = Get<Body>();
  request = grid.Find(transform.Position(), destination, {this, [this](const PathAnswer& answer) { TakePath(answer); }},
                      body && body->comesOut);
}

void PathAgent::Halt() {
  if (request) object.world.Part<PathGrid>().Cancel(request);
  request = 0;
  hasDestination = hasPath = false;
  corners.clear();
  Stand();
}

void PathAgent::TakePath(const PathAnswer& answer) {
  request = 0;
  hasPath = true;
  reachesGoal = answer.reachesGoal;
  // Back to front, so that the next corner is the last element and pop_back takes it off.
  corners.assign(answer.corners.rbegin(), answer.corners.rend());
  pathFor = searchedFor;
  if (pathFor != destination) SearchNow();
}

float PathAgent::RemainingDistance() const {
  float distance = 0;
  Vec2 from = transform.Position();
  // From the next corner, at the back, to the goal at index 0. From (0,0) with corners {(3,4),
  // (3,0)} it adds 3 and 4.
  for (size_t i = corners.size(); i-- > 0; from = corners[i]) distance += (corners[i] - from).Length();
  return distance;
}

void PathAgent::OnFrame() {
  float seconds = DeltaTime();
  // Walk divides by the seconds, so a frame without time ends here.
  if (seconds <= 0) return;
  if (!hasDestination) return Stand();
  sinceSearch += seconds;
  if (searching && !request && sinceSearch >= repathRate) SearchNow();
  if (!hasPath || stopped) return Stand();
  while (corners.size() > 1 && (corners.back() - Vec2(transform.Position())).Length() < AT_CORNER) corners.pop_back();
  if (RemainingDistance() > endDistance) return Walk(seconds);
  // The path may lead to an earlier destination. At its end the object then waits for the new path
  // instead of reporting an arrival.
  const bool isOldPath = (pathFor - destination).Length() > endDistance;
  isOldPath ? Stand() : Arrive();
}

void PathAgent::Walk(float seconds) {
  float wanted = speed;
  // With 1 left of a slowDownDistance of 4 it goes at a quarter of its speed, and never below a
  // tenth.
  if (slowDownDistance > 0) wanted *= std::clamp(RemainingDistance() / slowDownDistance, LEAST_PACE, 1.0f);
  // The acceleration limits only speeding up; a lower wanted pace holds at once.
  pace = acceleration > 0 ? std::min(wanted, pace + acceleration * seconds) : wanted;

  Vec2 start = transform.Position(), place = start;
  // One frame may pass several corners: with 3 to go and the next corner 2 away, it takes that
  // corner and goes 1 towards the following one.
  for (float left = pace * seconds; left > 0 && !corners.empty();) {
    Vec2 way = corners.back() - place;
    float length = way.Length();
    if (length > left) {
      place += way * (left / length);
      break;
    }
    place = corners.back();
    left -= length;
    // The last corner stays in the list; the remaining distance shrinks to 0 by itself.
    if (corners.size() == 1) break;
    corners.pop_back();
  }
  Vec2 step = place - start;
  if (turns && step != Vec2{}) {
    // Limits the turn to both sides: a turnSpeed of 360 allows 18 in 0.05 s.
    float turn = AngleBetween(transform.Angle(), AngleOf(step) - 90), most = turnSpeed * seconds;
    transform.SetAngle(transform.Angle() + std::clamp(turn, -most, most));
  }
  // A free body gets the velocity that covers the step in this time. Otherwise the position is set
  // directly and keeps its z.
  if (body && body->IsEnabled() && body->motion == EMotion::Free)
    body->velocity = step / seconds;
  else
    transform.SetPosition({place, transform.Position().z});
}

// A free body would keep the velocity of a shove.
void PathAgent::Stand() {
  pace = 0;
  if (body && body->motion == EMotion::Free) body->velocity = {};
}

void PathAgent::Arrive() {
  bool reached = reachesGoal;
  // Before the event, so that a destination set by a listener isn't dropped again.
  Halt();
  (reached ? Reached : Unreachable).Raise();
}

}  // namespace engine
