// What has a place in the drawing order: sprites, lines, texts, particles, widgets. An object has one at most.
// Switching the component off hides it.
#pragma once

#include <span>

#include "engine/core/component.h"
#include "engine/render/sorting.h"

namespace engine {

class Painter;
class Picture;
class World;

class Drawable : public Component {
 public:
  Drawable();
  ~Drawable() override;

  // Called each frame in drawing order, in the units of the object.
  virtual void Draw(Painter& painter) = 0;

  Sorting sorting;
  Color color;

  void Fields(FieldList& f) override;
  void OnTaken(const Component& original) override;  // colour and sorting of the template come back

  // The picture that animations may change; none of what shows something else.
  virtual Asset<Picture>* ShownPicture() { return nullptr; }
};

// Where an object is drawn now: what physics steps move, between its places in the last two of them.
Vec2 DrawnPosition(const Transform& transform);

// All that is drawn, the lowest first. Touches go by it, with or without a window.
std::span<Drawable* const> DrawingOrder(World& world);

}  // namespace engine
