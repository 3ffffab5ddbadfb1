// The circle of a tower that a captain has set down. A unit in it is a target as long as it is no farther from the
// tower than the vehicle could shoot.
#pragma once

#include <vector>

#include "engine/core/object.h"

namespace engine {
class CircleCollider;
}

namespace ZD {

class GameUnit;

class SkillRange : public engine::Component {
 public:
  using Units = std::vector<engine::LifeRef<GameUnit>>;

  void Init(float radius);
  void ActiveShot(bool on) { activeShot = on; }  // off: it looks for no more targets
  const Units& Available() const { return available; }

  void Fields(engine::FieldList& f) override;
  void OnEnter(engine::Collider& other) override;
  void OnExit(engine::Collider& other) override;
  void OnFrame() override;

 protected:
  virtual bool Accepts(const GameUnit& /*unit*/) const { return true; }
  float DistanceTo(engine::Vec2 point) const;

 private:
  void UpdateUnit(GameUnit& unit);
  void RemoveUnit(GameUnit& unit);

  engine::Ref<engine::Object> parent;  // that distances are measured from
  engine::Ref<engine::CircleCollider> circleCollider;
  Units units, available;
  bool activeShot = false;
};

// Takes whatever can be attacked.
class MiniTownerRange : public SkillRange {};

// Takes enemies only.
class DroneFireSeaRange : public SkillRange {
 public:
  bool PositionInRange(engine::Vec2 point) const;  // without the bonuses on the vehicle's range

 protected:
  bool Accepts(const GameUnit& unit) const override;
};

}  // namespace ZD
