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
  // The scene's: the running one that was switched on first. None when there is none.
  static Camera* Main();

  // Half the visible height in world units. The design area keeps its size when the screen changes shape, so that it
  // always fits.
  float Size() const;
  void SetSize(float halfHeight);
  float Aspect() const;
  Box View() const;  // the visible part of the world

  Vec2 WorldToView(Vec2 world) const;
  Vec2 ScreenToWorld(Vec2 pixels) const;
  Vec2 WorldToScreen(Vec2 world) const;

  Vec2 shake;  // moves the picture, and nothing that reckons with the camera's place

  void OnEnabled() override;
  void OnDisabled() override;
  void Fields(FieldList& f) override;

 private:
  float designSize = 6.4f;  // half the height of the design area
};

// Where the world lies on the screen, seen by a camera or, without one, from above the origin.
Affine WorldToPixels(const Camera* camera);

}  // namespace engine
