// What a widget shows in its rectangle: an image or a text.
#pragma once

#include "engine/render/drawable.h"
#include "engine/render/painter.h"

namespace engine {

class Rect;

class Graphic : public Drawable {
 public:
  bool takesTouches = true;  // off: touches go through to what lies below
  ELook look = ELook::Normal;

  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnTaken(const Component& original) override;
  void Draw(Painter& painter) final;

  Rect& GetRect() const { return *rect; }
  bool HasRect() const { return static_cast<bool>(rect); }  // created

 protected:
  // In units of the canvas, around the object's own place.
  virtual void Draw(Painter& painter, const Box& box) = 0;

 private:
  Ref<Rect> rect;
};

// Grey for what is closed, white for a flash: on everything shown by an object and below.
void SetLookOfWidgets(Object& root, ELook look);

}  // namespace engine
