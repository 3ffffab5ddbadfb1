// The sheet that the widgets of a screen stand on. It fills the screen and follows the camera, 100 units to a world
// unit at the camera's usual size, so that widgets and battle share positions: 720 x 1280 units, more on longer
// screens. A part of it that needs an order of its own is a lifted Group.
#pragma once

#include "engine/ui/group.h"

namespace engine {

class Rect;

class Canvas : public Group {
 public:
  Canvas() { Lift("UI", 0); }

  void OnCreated() override;

  void FollowCamera();  // each frame before drawing

 private:
  Ref<Rect> rect;
};

// Keeps its rectangle out of notches and round corners: the parent of all that must be seen or reached.
class SafeArea : public Component {
 public:
  void OnEnabled() override { Fit(); }
  void OnLateFrame() override { Fit(); }

 private:
  void Fit();
};

// Pixels of the screen in the world and back, as the player sees them.
Vec2 ScreenToWorld(Vec2 pixels);
Vec2 WorldToScreen(Vec2 world);

}  // namespace engine
