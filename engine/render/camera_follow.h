// Moves its camera: behind a target, inside a polygon, shaken, zoomed.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/core/object.h"

namespace engine {

class Camera;

class CameraFollow : public Component {
 public:
  Ref<Object> target;
  Vec2 offset;                         // of the view's middle from the target
  float delay = 0;                     // seconds in which most of the way to the target is made; 0 sticks to it
  std::vector<Vec2> confiner;          // a polygon in the world; empty for none
  bool confinesEdges = true;           // the whole view stays inside, else its middle
  float roomBelow = 0;                 // below the target, which the view shows also outside the polygon; 0 for none
  float amplitude = 0, frequency = 1;  // of a steady shake, in world units and swings a second

  // For a while, on top of the steady one, fading out.
  void Shake(float seconds, float amplitude, float frequency = 12);
  // Goes there if need be, and follows no further than shows it for so long, inside today's polygon also if another is
  // set; then it softly catches up. Returns the nearest place that can be seen so far from the edges.
  Vec2 KeepInView(Vec2 place, float margin, float seconds);
  // To half the visible height, in game time.
  void Zoom(float size, float seconds);

  void OnLateFrame() override;
  void Fields(FieldList& f) override;

 private:
  struct Swing {
    float left = 0, seconds = 1, amplitude = 0, frequency = 0;
    double swings = 0;
  };
  void Follow();
  float ShareOfWay();  // to the target, in this frame
  Vec2 Showing(Vec2 middle) const;
  Vec2 Confined(Vec2 middle) const;

  Swing shaking;
  Vec2 kept;
  std::vector<Vec2> keptConfiner;
  float keptMargin = 0, keeping = 0, catchingUp = 0;  // the latter in seconds that are left
  double swings = 0;                                  // of the steady shake so far, whose frequency may change
  float zoomFrom = 0, zoomTo = 0, zoomSeconds = 0, zoomed = 0;
};

}  // namespace engine
