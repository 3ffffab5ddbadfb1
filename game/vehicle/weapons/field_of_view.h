// A cone around the object's right axis, and the units that stand in it and aren't hidden.
#pragma once

#include <vector>

#include "engine/core/layers.h"
#include "engine/core/object.h"

namespace ZD {

class GameUnit;

class FieldOfView2D : public engine::Component {
 public:
  float viewRadius = 5;
  float viewAngle = 20;  // degrees from side to side
  engine::LayerMask obstacleMask, detectionMask;

  void InitRadius(float radius, float angle, float percentAdded);  // 0.5 makes it half as wide again
  std::vector<GameUnit*> GetUnitVisible() const;                   // the living ones, now
  std::vector<const engine::Collider*> FindVisibleTargets() const;
  engine::Vec2 DirFromAngle(float degrees, bool global) const;

  void Fields(engine::FieldList& f) override;
};

// The cones of a gun whose rockets home: one ahead, and one on each side once it shoots to the sides.
class ViewCones {
 public:
  void OpenFront(engine::Object& gun, float radius, float percentAdded);
  void OpenSides(engine::Object& gun, float radius, float percentAdded);  // again only gives them the new numbers
  FieldOfView2D& For(float degreesAside) const;                           // counter-clockwise from the gun's aim

  void ListIn(engine::FieldList& f);  // its settings, among those of the gun

 private:
  FieldOfView2D& InitFov(engine::Ref<FieldOfView2D>& cone, engine::Object& gun, float angle);

  engine::Ref<FieldOfView2D> fovPrefabs;
  float viewAngleFront = 0, viewAngleDiagonalLeft = 0, viewAngleDiagonalRight = 0;
  engine::Ref<FieldOfView2D> fov_front, fov_diagonal_left, fov_diagonal_right;
};

}  // namespace ZD
