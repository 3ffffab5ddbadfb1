// Ground made of tiles. A tile kind knows by its rules which picture fits between its neighbours, so that a map only
// says what lies where: edges and corners come by themselves.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/map.h"
#include "engine/render/drawable.h"
#include "engine/render/picture.h"

namespace engine {

// Eight neighbours, row by row from the upper left, without the middle: '#' the same kind, '.' another one, anything
// else does not matter. "?#?##?#?" is a tile with neighbours on all four sides.
struct TileRule {
  std::string around;
  std::vector<Asset<Picture>> pictures;  // several take turns by place, always the same on the same cell
  bool turned = false;                   // also fits when turned by 90, 180 and 270 degrees, picture and all
  void Fields(FieldList& f) { f("around", around)("pictures", pictures)("turned", turned); }
};

struct TileKind {
  std::vector<TileRule> rules;  // the first that fits holds
  void Fields(FieldList& f) { f("rules", rules); }
};

class TileMap : public Drawable {
 public:
  Map<std::string, TileKind> kinds;  // by the letter that stands for them in the rows
  std::vector<std::string> rows;     // from the top; a blank is no tile
  float cellSize = 1;                // world units

  // Cells count from the lower left corner, which is the object's place.
  char TileAt(int column, int row) const;  // a blank outside
  void SetTile(int column, int row, char kind);
  Vec2 CellAt(Vec2 world) const;
  Box Bounds() const;  // in the world

  void Draw(Painter& painter) override;
  void Fields(FieldList& f) override;

 private:
  struct Placed {
    const Picture* picture = nullptr;
    int turns = 0;
  };
  void Place();
  std::vector<Placed> placed;  // empty after a change
};

}  // namespace engine
