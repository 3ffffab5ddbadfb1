// Ground made of tiles. A map only says what lies where; edges and corners come by themselves, from four pictures of a
// quarter of a cell that are turned as needed, and outlines run in slants and bends where the cells have steps.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/map.h"
#include "engine/render/bends.h"
#include "engine/render/drawable.h"
#include "engine/render/picture.h"

namespace engine {

struct TileKind {
  std::vector<Asset<Picture>> pictures;  // several take turns by place, always the same on the same cell
  // A kind that ends somewhere is made of quarters, its pictures too. These three end at the top, at the top and on
  // the left, and only in the upper left corner.
  Asset<Picture> edge, corner, inner;
  std::string below;    // the letter of the kind that is seen around it
  bool wall = false;    // walls stand on its rim: it bends as they do
  bool built = false;   // laid by people: it keeps its corners, and only steps of one cell are slants
  bool square = false;  // a house: it keeps every angle

  bool HasEdges() const { return edge || !edge.Path().empty(); }
  void Fields(FieldList& f);
};

class TileMap : public Drawable {
 public:
  Map<std::string, TileKind> kinds;  // by the letter that stands for them in the rows
  std::vector<std::string> rows;     // from the top; a blank is no tile
  float cellSize = 0.64f;            // world units

  // Cells count from the lower left corner, which is the object's place.
  char TileAt(int column, int row) const;  // a blank outside
  struct Cell {
    int column, row;
  };
  Cell CellAt(Vec2 world) const;
  int Columns() const;
  int Rows() const { return static_cast<int>(rows.size()); }
  Box Bounds() const;  // in the world

  void Draw(Painter& painter) override;
  void Fields(FieldList& f) override;

 private:
  enum class EPart { Bottom, Rest };
  void Prepare();
  void DrawCell(Painter& painter, unsigned char letter, Cell cell, EPart part, int depth) const;
  void DrawQuarter(Painter& painter, const TileKind& kind, Cell cell, int turns, const bool (&goesOn)[8]) const;
  bool GoesOn(unsigned char letter, int column, int row) const;

  // Both are made when it is first drawn.
  const TileKind* kindOf[256] = {};  // by letter
  Bends bends;
};

}  // namespace engine
