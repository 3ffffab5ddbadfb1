// When something on a map begins or ends: at once, when the vehicle comes near, when units have died, when spawners are
// done, after a time, or when it is told.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/math.h"
#include "engine/core/ref.h"
#include "engine/time/timer.h"

namespace engine {
class Object;
}

namespace ZD {

class BaseActivator;
class BaseSpawner;
class GameUnit;

enum class StartAction {
  Auto,
  ByEndSpawners,
  ByDetectTarget,
  ByUnitsDie,
  ByEndActivators,
  ByTimer,
  ByAllUnitsInSpawnersDie,
  ByCustomEvent,
  None
};
enum class DetectShape { Circle, Rectangle, Polygon };

class StartCondition : public engine::Referable {
 public:
  StartAction action = StartAction::Auto;
  std::vector<engine::Ref<BaseActivator>> activators;  // whose end counts
  std::vector<engine::Ref<BaseSpawner>> spawners;      // whose units' deaths count
  std::vector<engine::Ref<GameUnit>> units;
  float seconds = 5;

  // The target must come into this area so many times. It lies around the object.
  int detectNum = 1;
  DetectShape shape = DetectShape::Circle;
  engine::Vec2 position{0, 1};
  float radius = 5;
  engine::Box rectangle{{-0.5f, -0.5f}, {0.5f, 0.5f}};
  std::vector<engine::Vec2> polygon;
  bool polygonInWorld = false;
  bool endsWithOwner = false;  // an activator ends with its `owner`, not with the unit on its object

  // Calls once it holds, at once if it does already. With nobody to wait for it never holds.
  void Watch(BaseActivator& own, engine::Ref<engine::Object> watched, std::function<void()> then);
  void Stop();                         // watching
  void Forget() { forgotten = true; }  // its owner died: only the target's coming still counts
  bool IsOwnerDead() const;

 private:
  void WatchArea();
  void WatchEnds();
  bool HasEnded(const BaseActivator& one) const;
  void TimeIsUp();
  void WatchUnits();
  void WatchSpawners();
  bool Covers(engine::Vec2 point) const;
  void LookForTarget();
  void OnEnd() { Count(activators.size()); }
  void OnUnitDie(GameUnit& unit);
  void OnAllDied(BaseSpawner& spawner);
  void OnBuildingDie(GameUnit& building);
  void Count(size_t needed);

  engine::Ref<BaseActivator> owner;
  engine::Ref<engine::Object> target;
  std::function<void()> run;
  engine::Timer looking;
  bool isInside = false, forgotten = false;
  size_t count = 0;  // of deaths, ends or entries
};

}  // namespace ZD
