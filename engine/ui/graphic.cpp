/*
 * Ties what is drawn to a Rect on the same object, fetched once when created. The painter's Draw
 * passes that rectangle's box on to the derived class.
 */
#include "engine/ui/graphic.h"

#include "engine/core/object.h"
#include "engine/ui/rect.h"

namespace engine {

void Graphic::Fields(FieldList& f) {
  Drawable::Fields(f);
  f("takesTouches", takesTouches)("look", look);
}

void Graphic::OnCreated() { rect = object.Need<Rect>(); }

void Graphic::OnTaken(const Component& original) {
  Drawable::OnTaken(original);
  // The cast isn't checked: original must be a Graphic.
  look = static_cast<const Graphic&>(original).look;
}

void Graphic::Draw(Painter& painter) {
  painter.SetPictureScale(1);
  Draw(painter, rect->LocalBox());
}

void SetLookOfWidgets(Object& root, ELook look) {
  std::vector<Graphic*> all;
  root.Collect(all, true);
  for (Graphic* graphic : all) graphic->look = look;
}

}  // namespace engine
