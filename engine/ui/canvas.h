// The sheet that widgets stand on. The root one follows the camera and fills the screen, 100 units to a world
// unit at the camera's usual size, so that widgets and battle share positions: at least 720 x 1280 units,
// more on longer screens. A canvas below another lifts its widgets to an order of their own.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {

class Canvas : public Component {
 public:
  std::string layer = "UI";  // sorting layer
  int order = 0;
  bool ownOrder = true;      // below another canvas: off to be drawn in its place among the siblings
  bool takesTouches = true;  // off: everything on it lets touches through

  void Fields(FieldList& f) override;
  void OnCreated() override;

  bool IsRoot() const;
  float UnitsPerPixel() const;

 private:
  void FollowCamera();
};

// Keeps its rectangle out of notches and round corners: the parent of everything that must be seen or
// reached.
class SafeArea : public Component {
 public:
  void OnEnabled() override;
  void OnLateFrame() override;
};

}  // namespace engine
