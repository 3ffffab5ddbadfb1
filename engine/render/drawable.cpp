/*
 * Ties each drawable to its object through the object's `drawable` pointer, which the drawing walk
 * reads.
 */
#include "engine/render/drawable.h"

#include "engine/core/object.h"
#include "engine/render/drawing.h"

namespace engine {

Drawable::Drawable() { object.drawable = this; }
Drawable::~Drawable() {
  // Another drawable may have taken the place since, and its entry must stay.
  if (object.drawable == this) object.drawable = nullptr;
}

void Drawable::Fields(FieldList& f) { f("color", color)("layer", sorting.layer)("order", sorting.order); }

void Drawable::OnTaken(const Component& original) {
  const auto& drawable = static_cast<const Drawable&>(original);
  color = drawable.color;
  sorting = drawable.sorting;
}

std::span<Drawable* const> DrawingOrder(World& world) { return world.Part<Drawing>().Order(); }

}  // namespace engine
