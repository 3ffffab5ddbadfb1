/*
 * Draws a picture into the rectangle in one of four forms, or a plain box in the image's color
 * when there is no picture to show.
 */
#include "engine/ui/image.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/ui/rect.h"

namespace engine {

static const Registered<Image> registered;

void Image::Fields(FieldList& f) {
  Graphic::Fields(f);
  f("picture", picture)("form", form)("from", from)("fill", fill)("keepsShape", keepsShape);
}

void Image::UseNativeSize() {
  if (picture) object.Need<Rect>().SetSize(picture->Size());  // also before it has first been shown
}

// The smaller of the two ratios decides, so neither side sticks out. A 50 x 50 shape in a 200 x
// 100 box grows by 2, to 100 x 100 in the middle. Both sides of the shape must be above zero.
static Box Fitted(const Box& box, Vec2 shape) {
  Vec2 room = box.Size();
  Vec2 half = shape * (std::min(room.x / shape.x, room.y / shape.y) / 2);
  return {box.Center() - half, box.Center() + half};
}

void Image::Draw(Painter& painter, const Box& box) {
  const Picture* shown = Picture::Shown(picture);
  if (!shown) return painter.DrawBox(box, color);
  switch (form) {
    case EForm::Plain:
      return painter.Draw(*shown, keepsShape ? Fitted(box, shown->Size()) : box, color, look);
    case EForm::Sliced:
      return painter.DrawSliced(*shown, box, color, look);
    case EForm::Tiled:
      return painter.DrawTiled(*shown, box, color, look);
    case EForm::Filled:
      return painter.DrawFilled(*shown, box, from, fill, color, look);
  }
}

}  // namespace engine
