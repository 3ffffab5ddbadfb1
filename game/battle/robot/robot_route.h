// Where the robot wants to go: within shot of who is in view, and when nobody is, on to the level's targets, through
// the boss's gate and out by the exit. Where no way leads there, it looks for what would open one.
#pragma once

#include <vector>

#include "engine/core/ref.h"
#include "game/battle/robot/robot_ground.h"

namespace engine {
class Object;
}

namespace ZD {

class GameUnit;
class GateWarning;
class Map;

class RobotRoute {
 public:
  using Foes = std::vector<GameUnit*>;

  RobotRoute(Map& map, float vehicleRadius);
  bool IsOn(const Map* other) const { return map && map == other; }
  const RobotGround& Ground() const { return ground; }

  // A direction, or none to stay. `range` is that of the gun.
  engine::Vec2 Wish(engine::Vec2 place, float range, const Foes& inView);
  // Since it came to a new place or hurt a target; 0 in survival and after the battle.
  double SecondsWithoutProgress() const;

 private:
  using Way = RobotGround::Way;

  void NoteProgress();
  void NoteBlocking();
  void Plan(const Foes& inView);
  Way WayToFight(const Foes& inView);
  Way WayToPickUp();
  Way WayOn();
  Way WayOut(engine::Vec2 goal);
  Way WayToLift();
  Way WayToShoot(const Foes& foes, float longest = RobotGround::ANY_LENGTH);
  Way WayInto(const engine::Box& box, float longest = RobotGround::ANY_LENGTH);
  Foes Targets() const;
  const GateWarning* GateAhead() const;
  engine::Vec2 OnLeash(engine::Vec2 wish);
  engine::Vec2 Follow();
  engine::Vec2 Circle();

  engine::Ref<Map> map;
  RobotGround ground;
  engine::Vec2 place;
  float reach = 0;  // from how far it shoots

  Way way;
  size_t passed = 0;                 // of its points
  engine::LifeRef<GameUnit> quarry;  // whom it leads to
  bool isFighting = false;
  float side = 1;  // to which it circles
  std::vector<engine::Ref<engine::Object>> boardedLifts;

  // Game times.
  double nextPlan = 0, wayOnUntil = 0, lastAdvance = 0, lastProgress = 0, lastFreeMove = 0, truckMoved = 0;
  engine::Vec2 lastFreePlace, truckPlace;
  float targetsHp = 0;
};

}  // namespace ZD
