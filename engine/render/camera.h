// The eye of the scene. Points are in the world, in the view (0 to 1 from its lower left corner) or on the screen
// (pixels, y downward).
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/render/affine.h"

namespace engine {

class Camera : public Component {
 public:
  // The first running one of the scene; none when there is none.
  static Camera* Main();

  // Half the visible height in world units. The design area keeps fitting when the screen changes.
  float Size() const;
  void SetSize(float halfHeight);
  float Aspect() const;
  Box View() const;  // the visible part of the world

  Vec2 ViewToWorld(Vec2 view) const;
  Vec2 WorldToView(Vec2 world) const;
  Vec2 ScreenToWorld(Vec2 pixels) const;
  Vec2 WorldToScreen(Vec2 world) const;

  // Where it really looks from while it shakes and glides between physics steps: drawing alone uses it.
  Vec2 DrawnPosition() const;

  void Fields(FieldList& f) override;

 private:
  float designSize = 6.4f;  // half the height of the design area
};

// Moves its camera: behind a target, inside a polygon, shaken, zoomed.
class CameraFollow : public Component {
 public:
  Ref<Object> target;
  float damping = 0;                  // seconds until it has nearly caught up; 0 sticks to the target
  std::vector<Vec2> confiner;         // a polygon in the world that the view stays in; empty for none
  bool confineEdges = true;           // the edges of the view stay inside, else only its middle
  float amplitude = 0, frequency = 1; // of the steady shake

  void Shake(float seconds, float amplitude, float frequency = 1);
  void Zoom(float size, float seconds);  // game time; 0 at once

  void OnLateFrame() override;
  void Fields(FieldList& f) override;
};

}  // namespace engine
