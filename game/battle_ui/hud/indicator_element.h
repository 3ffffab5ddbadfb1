// Signs that lead the way: above their target while it is on the screen, else at the screen's edge, pointing from the
// vehicle towards it. Their parent fills the screen.
#pragma once

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/core/object.h"

namespace engine {
class Image;
class Picture;
class Rect;
}  // namespace engine

namespace ZD {

class GameUnit;

// With a picture of its target; none covers another. Of several at the edges that lead to the same kind, each way only
// the nearest one's shows, and all but the nearest of all hold back. It comes from the pool, and goes back when its
// target has died or gone.
class IndicatorElement : public engine::Component {
 public:
  // The margin keeps it off the screen's edges, in units of the canvas.
  void SetTargetTracking(GameUnit& unit, engine::Asset<engine::Picture> picture, engine::Vec2 margin);
  void SetTargetTracking(engine::Object& place, engine::Asset<engine::Picture> picture, engine::Vec2 margin);
  bool isUrgent = false;  // larger, and throbs; until it goes back

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;
  void OnDisabled() override;

 private:
  void StepAside(engine::Rect& sign, engine::Vec2 most) const;
  bool IsFartherThanOneWithin(float reach) const;
  void GoBack();

  engine::Ref<engine::Object> pointer;
  engine::Ref<engine::Rect> miniIcon, arrow;
  engine::Ref<engine::Image> icon;
  engine::Ref<GameUnit> target;
  engine::Ref<engine::Object> targetTransform;
  engine::Vec2 offsetScreen;
  engine::Vec2 wanted;  // its place, had it not to step aside
  bool isInitialized = false;
  bool isShown = true;
};

// A bare compass needle, for an object or a fixed point.
class Laban : public engine::Component {
 public:
  void SetTargetTracking(engine::Object& target) { targetTransform = target; }
  void SetTargetTracking(const engine::Vec3& point);
  static bool IsOffCamera(engine::Vec2 point);  // the very edge is on the screen

  void OnLateFrame() override;

 private:
  engine::Ref<engine::Object> targetTransform;
  engine::Vec3 targetVector3;
};

}  // namespace ZD
