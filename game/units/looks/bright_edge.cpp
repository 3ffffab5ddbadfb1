#include "engine/anim/skeleton.h"
#include "engine/core/object.h"
#include "engine/render/painter.h"

namespace ZD {

// A thin line of light round figures, drawn below them: they are found at once in any crowd.
class BrightEdge : public engine::Drawable {
 public:
  std::vector<engine::Ref<engine::Skeleton>> figures;
  float reach = 0.075f;  // of which the figures' own outlines, which stay dark, take half

  void Fields(engine::FieldList& f) override {
    Drawable::Fields(f);
    f.Required("figures", figures);
    f("reach", reach);
  }

  // The same figures in white, moved to all sides.
  void Draw(engine::Painter& painter) override {
    painter.SetGlow(true);
    for (float angle = 0; angle < 360; angle += 45) {
      painter.PushMove(engine::Affine::Of(engine::Direction(angle) * reach, 0));
      for (const auto& figure : figures)
        if (figure && figure->IsRunning()) DrawWhite(*figure, painter);
      painter.PopMove();
    }
  }

 private:
  void DrawWhite(engine::Skeleton& figure, engine::Painter& painter) const {
    const engine::ELook look = std::exchange(figure.look, engine::ELook::White);
    const engine::Color own = std::exchange(figure.color, color.WithAlpha(color.a * figure.color.a));
    painter.Use(figure.transform);
    figure.Draw(painter);
    figure.look = look;
    figure.color = own;
  }
};

static const engine::Registered<BrightEdge> registered;

}  // namespace ZD
