// The cells of a map. Its rows may differ in length: they lie around the middle, and what is beside them is outside.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/math.h"
#include "game/battle/maps/text/map_text.h"

namespace ZD {

struct MapCell {
  int column = 0, row = 0;  // from the lower left corner
};

// Cells side by side and above one another.
struct MapBlock {
  MapCell first;
  int wide = 1, high = 1;

  engine::Vec2 Middle() const { return {first.column + (wide - 1) / 2.0f, first.row + (high - 1) / 2.0f}; }
};

class MapGrid {
 public:
  static constexpr float CELL = 0.64f, SCREEN = 7.2f;  // world units across
  static constexpr char EMPTY = '.', OUTSIDE = '_';

  MapGrid(const std::vector<MapRow>& text, const MapComplain& complain);

  int Columns() const { return columns; }
  int Rows() const { return static_cast<int>(rows.size()); }
  std::vector<MapCell> Cells() const;  // all that are inside, from the bottom
  bool IsInside(MapCell cell) const { return Ground(cell) != OUTSIDE; }
  char Ground(MapCell cell) const;
  char Thing(MapCell cell) const;
  const MapRow& Source(int row) const { return *RowAt(row).source; }
  MapPlace Place(int row) const { return {"", Source(row).line}; }
  // The first and last column of a row that is inside.
  int Left(int row) const { return RowAt(row).left; }
  int Right(int row) const { return RowAt(row).right; }

  // Places count in cells too, with whole numbers in their middles. The map's bottom is at y 0, its middle at x 0.
  engine::Vec2 InWorld(engine::Vec2 place) const;
  engine::Vec2 FromWorld(engine::Vec2 point) const;
  static MapCell CellAt(engine::Vec2 place);

  // As few blocks as their rows allow, of the map's cells and of one more all around.
  std::vector<MapBlock> Blocks(const std::function<bool(MapCell)>& belongs) const;
  MapBlock BeyondSides(MapBlock block) const;  // a few cells wider where it reaches the end of its rows
  // Around all rows, in the world, and nowhere narrower than a screen.
  std::vector<engine::Vec2> Outline() const;

 private:
  struct Row {
    std::string ground, things;
    const MapRow* source;
    int left, right;
  };
  const Row& RowAt(int row) const;  // the nearest

  int columns = 0;
  std::vector<Row> rows;  // from the bottom
};

}  // namespace ZD
