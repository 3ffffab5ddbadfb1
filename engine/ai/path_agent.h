// Walks its object along paths over the map's grid to a destination. A free body on the object walks by its
// velocity, so that what is in the way stops it. A shove moves one that stands aside, and doesn't stay with it.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {

class Body;
struct PathAnswer;

class PathAgent : public Component {
 public:
  bool searching = true;       // off: keeps the path it has and asks for no other
  bool stopped = false;        // on: stands still and keeps destination and path
  float speed = 1;             // at most, in units a second
  float acceleration = 0;      // units a second squared; 0 is at once
  float slowDownDistance = 0;  // from here to the end it brakes
  float endDistance = 0.2f;    // this near it has arrived
  float repathRate = 0.5f;     // seconds between paths while it walks
  bool turns = true;           // towards where it walks, its up axis ahead
  float turnSpeed = 360;       // degrees a second

  void Fields(FieldList& f) override;
  void OnStarted() override;
  void OnFrame() override;
  void OnDisabled() override;

  void SetDestination(Vec2 point);
  void SearchNow();  // a new path to the destination
  void Halt();       // forgets destination and path

  float RemainingDistance() const;  // along the path; 0 without one

  // Once for each destination: there, or as near as one can get when it can't be reached.
  Event<> Reached;
  Event<> Unreachable;

 private:
  void TakePath(const PathAnswer& answer);
  void Walk(float seconds);
  void Stand();
  void Arrive();

  Vec2 destination;
  Vec2 searchedFor, pathFor;  // the destination when the last search began, and that of the path it walks
  bool hasDestination = false, hasPath = false, reachesGoal = false;
  std::vector<Vec2> corners;  // still ahead, the next one last
  Ref<Body> body;             // of its object, looked up again with each path
  float pace = 0, sinceSearch = 0;
  int request = 0;
};

}  // namespace engine
