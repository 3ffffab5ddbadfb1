// Shows a thing of the battle in a widget: the sprites of its template as they stand there, as large as fits, without
// shadows and effects. Nothing of it lives.
#pragma once

#include <vector>

#include "engine/core/asset.h"
#include "engine/ui/graphic.h"

namespace ZD {

class UnitPortrait : public engine::Graphic {
 public:
  UnitPortrait() { takesTouches = false; }

  void Show(const engine::Object& figure);
  void Show(const engine::Asset<engine::Picture>& picture);
  void Clear() { pieces.clear(); }

 protected:
  void Draw(engine::Painter& painter, const engine::Box& box) override;

 private:
  struct Piece {
    engine::Asset<engine::Picture> picture;
    engine::Affine place;
    engine::Box box;
    engine::Color color;
  };
  void AddGroup(const engine::Object& group);
  void Sharpen();
  float ScaleIn(engine::Vec2 room) const;

  std::vector<Piece> pieces;  // the lowest first
  engine::Box bounds;         // of all, in world units
};

}  // namespace ZD
