#include "game/battle/maps/text/map_grid.h"

#include <algorithm>

namespace ZD {

using engine::Vec2;

MapGrid::MapGrid(const std::vector<MapRow>& text, const MapComplain& complain) {
  for (const MapRow& row : text) columns = std::max(columns, static_cast<int>(row.ground.size()));
  for (auto source = text.rbegin(); source != text.rend(); ++source) {
    const size_t missing = columns - source->ground.size();
    if (missing % 2)
      complain({"", source->line}, "rows lie around the middle, so all have an odd length or all an even one");
    Row row{std::string(missing / 2, OUTSIDE) + source->ground, std::string(missing / 2, EMPTY) + source->things,
            &*source};
    row.ground.resize(columns, OUTSIDE);
    row.things.resize(columns, EMPTY);
    row.left = std::max(0, static_cast<int>(row.ground.find_first_not_of(OUTSIDE)));
    row.right = std::max(0, static_cast<int>(row.ground.find_last_not_of(OUTSIDE)));
    rows.insert(rows.end(), source->times, row);
  }
}

const MapGrid::Row& MapGrid::RowAt(int row) const { return rows[std::clamp(row, 0, Rows() - 1)]; }

std::vector<MapCell> MapGrid::Cells() const {
  std::vector<MapCell> cells;
  for (int row = 0; row < Rows(); ++row)
    for (int column = 0; column < columns; ++column)
      if (IsInside({column, row})) cells.push_back({column, row});
  return cells;
}

char MapGrid::Ground(MapCell cell) const {
  if (cell.column < 0 || cell.row < 0 || cell.column >= columns || cell.row >= Rows()) return OUTSIDE;
  return rows[cell.row].ground[cell.column];
}
char MapGrid::Thing(MapCell cell) const { return IsInside(cell) ? rows[cell.row].things[cell.column] : EMPTY; }

Vec2 MapGrid::InWorld(Vec2 place) const { return Vec2{place.x + 0.5f - columns / 2.0f, place.y + 0.5f} * CELL; }
Vec2 MapGrid::FromWorld(Vec2 point) const { return (point - InWorld({})) / CELL; }
MapCell MapGrid::CellAt(Vec2 place) { return {int(std::floor(place.x + 0.5f)), int(std::floor(place.y + 0.5f))}; }

std::vector<MapBlock> MapGrid::Blocks(const std::function<bool(MapCell)>& belongs) const {
  std::vector<bool> taken((columns + 2) * (Rows() + 2));
  const auto index = [&](int column, int row) { return (row + 1) * (columns + 2) + column + 1; };
  const auto isFree = [&](int column, int row, int wide) {
    for (int at = column; at < column + wide; ++at)
      if (at > columns || row > Rows() || taken[index(at, row)] || !belongs({at, row})) return false;
    return true;
  };
  std::vector<MapBlock> blocks;
  for (int row = -1; row <= Rows(); ++row)
    for (int column = -1; column <= columns; ++column) {
      if (!isFree(column, row, 1)) continue;
      MapBlock& block = blocks.emplace_back(MapBlock{{column, row}});
      while (isFree(column + block.wide, row, 1)) ++block.wide;
      while (isFree(column, row + block.high, block.wide)) ++block.high;
      for (int i = 0; i < block.wide * block.high; ++i)
        taken[index(column + i % block.wide, row + i / block.wide)] = true;
    }
  return blocks;
}

MapBlock MapGrid::BeyondSides(MapBlock block) const {
  constexpr int MORE = 5;
  bool atLeft = true, atRight = true;
  for (int row = block.first.row; row < block.first.row + block.high; ++row) {
    atLeft = atLeft && block.first.column == Left(row);
    atRight = atRight && block.first.column + block.wide - 1 == Right(row);
  }
  block.first.column -= atLeft * MORE;
  block.wide += (atLeft + atRight) * MORE;
  return block;
}

// Up the right side and down the left one, with two corners wherever a side steps.
std::vector<Vec2> MapGrid::Outline() const {
  std::vector<Vec2> right, left;
  const auto extend = [](std::vector<Vec2>& side, float x, int row) {
    if (side.empty() || std::abs(side.back().x - x) > 0.01f) side.insert(side.end(), 2, {x, row * CELL});
    side.back().y = (row + 1) * CELL;
  };
  for (int row = 0; row < Rows(); ++row) {
    const float middle = InWorld({(Left(row) + Right(row)) / 2.0f, 0}).x;
    const float half = std::max((Right(row) - Left(row) + 1) * CELL, SCREEN) / 2;
    extend(right, middle + half, row);
    extend(left, middle - half, row);
  }
  right.insert(right.end(), left.rbegin(), left.rend());
  return right;
}

}  // namespace ZD
