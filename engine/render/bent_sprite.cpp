#include "engine/render/painter.h"
#include "engine/render/sprite.h"

namespace engine {

// One whose corners are moved, so that a row of them goes round a bend.
class BentSprite : public SpriteRenderer {
 public:
  std::array<Vec2, 4> bent;  // how far, from the lower left, counter-clockwise

  void Draw(Painter& painter) override {
    const Picture* shown = Picture::Shown(picture);
    const Box box = LocalBounds();
    const std::array<Vec2, 4> corners{box.min + bent[0], Vec2{box.max.x, box.min.y} + bent[1], box.max + bent[2],
                                      Vec2{box.min.x, box.max.y} + bent[3]};
    if (shown) painter.DrawQuad(shown, corners, color);
  }
  void Fields(FieldList& f) override {
    SpriteRenderer::Fields(f);
    f("bent", bent);
  }
};

static const Registered<BentSprite> registered;

}  // namespace engine
