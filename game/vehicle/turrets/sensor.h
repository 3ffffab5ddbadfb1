// How things of the player's side that stand by themselves find their targets: a trigger circle tells its owner who
// comes and goes.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace engine {
class CircleCollider;
}

namespace ZD {

class BaseTank;
class GameUnit;
class ObjectOwnsSensor;

class SensorDetectGameUnit : public engine::Component {
 public:
  void EnableCollider(bool on);

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;

 protected:
  engine::Ref<engine::CircleCollider> circleCollider;

 private:
  engine::Ref<ObjectOwnsSensor> ownSersor;
};

class ObjectOwnsSensor : public engine::Component {
 public:
  virtual void Init(BaseTank& tank);  // all who are inside are told of anew
  void AddUnit(GameUnit& unit);
  void RemoveUnit(GameUnit& unit);

  // Enemies if there are any, else the others; the nearest first.
  const std::vector<GameUnit*>& GetSortedNearestUnit();
  GameUnit* GetNearestUnit();

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 protected:
  static engine::Vec2 AimingPoint(const GameUnit& unit);
  static float AngleFrom(const engine::Transform& from, const GameUnit& unit);  // 0 is up

 private:
  engine::Ref<SensorDetectGameUnit> mySensor;
  std::vector<engine::LifeRef<GameUnit>> unitInRange;
  std::vector<GameUnit*> sorted;
};

}  // namespace ZD
