#include "engine/render/tiles.h"

#include <algorithm>
#include <cmath>

#include "engine/render/painter.h"

namespace engine {

static const Registered<TileMap> registered;

namespace {

const Picture* OneOf(const std::vector<Asset<Picture>>& pictures, TileMap::Cell cell) {
  if (pictures.empty()) return nullptr;
  uint32_t place = uint32_t(cell.column) * 0x9e3779b1u + uint32_t(cell.row) * 0x85ebca77u;
  place = (place ^ place >> 15) * 0x2c1b3c6du;
  place = (place ^ place >> 12) * 0x297a2d39u;
  return Picture::Shown(pictures[(place ^ place >> 15) % pictures.size()]);
}

// Turned clockwise by so many quarters.
void DrawTurned(Painter& painter, const Picture* picture, const Box& box, int turns, Color color) {
  if (!picture) return;
  const Vec2 corners[] = {box.min, {box.max.x, box.min.y}, box.max, {box.min.x, box.max.y}};
  auto corner = [&](int i) { return corners[(i - turns) & 3]; };
  painter.DrawQuad(picture, {corner(0), corner(1), corner(2), corner(3)}, color);
}

}  // namespace

int TileMap::Columns() const {
  size_t columns = 0;
  for (const std::string& row : rows) columns = std::max(columns, row.size());
  return static_cast<int>(columns);
}

char TileMap::TileAt(int column, int row) const {
  if (row < 0 || row >= Rows() || column < 0) return ' ';
  const std::string& line = rows[rows.size() - 1 - row];
  return column < int(line.size()) ? line[column] : ' ';
}

TileMap::Cell TileMap::CellAt(Vec2 world) const {
  Vec2 local = transform.ToLocal(world);
  return {int(std::floor(local.x / cellSize)), int(std::floor(local.y / cellSize))};
}

Box TileMap::Bounds() const {
  Vec2 a = transform.Position(), b = transform.ToWorld(Vec2{float(Columns()), float(Rows())} * cellSize);
  return {{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)}};
}

void TileMap::Draw(Painter& painter) {
  Kinds kindOf = {};
  for (const auto& [letter, kind] : kinds)
    if (!letter.empty()) kindOf[static_cast<unsigned char>(letter[0])] = &kind;
  Box seen = painter.Seen();
  int left = std::max(0, int(std::floor(seen.min.x / cellSize))),
      right = std::min(Columns() - 1, int(seen.max.x / cellSize));
  int bottom = std::max(0, int(std::floor(seen.min.y / cellSize))),
      top = std::min(Rows() - 1, int(seen.max.y / cellSize));
  for (int row = bottom; row <= top; ++row)
    for (int column = left; column <= right; ++column) DrawCell(painter, kindOf, TileAt(column, row), {column, row}, 0);
}

void TileMap::DrawCell(Painter& painter, const Kinds& kindOf, unsigned char letter, Cell cell, int depth) const {
  const TileKind* kind = kindOf[letter];
  constexpr int DEEPEST = 4;  // kinds that lie below each other in a circle
  if (!kind || depth > DEEPEST) return;
  Vec2 corner = Vec2{float(cell.column), float(cell.row)} * cellSize;
  // The same sum as the neighbour's, so that no gap is seen between them.
  Box box{corner, Vec2{float(cell.column + 1), float(cell.row + 1)} * cellSize};
  if (!kind->HasEdges()) return DrawTurned(painter, OneOf(kind->pictures, cell), box, 0, color);

  // Clockwise from the top.
  static constexpr int X[] = {0, 1, 1, 1, 0, -1, -1, -1}, Y[] = {1, 1, 0, -1, -1, -1, 0, 1};
  bool goesOn[8], isWhole = true;
  for (int i = 0; i < 8; ++i) isWhole &= goesOn[i] = GoesOn(kindOf, letter, cell.column + X[i], cell.row + Y[i]);
  if (!isWhole && !kind->below.empty()) DrawCell(painter, kindOf, kind->below[0], cell, depth + 1);

  // Each quarter as if it were the upper left one, turned.
  Vec2 middle = box.Center();
  const Box quarters[] = {{{box.min.x, middle.y}, {middle.x, box.max.y}},
                          {middle, box.max},
                          {{middle.x, box.min.y}, {box.max.x, middle.y}},
                          {box.min, middle}};
  for (int turns = 0; turns < 4; ++turns) {
    bool above = goesOn[turns * 2], before = goesOn[(turns * 2 + 6) % 8], between = goesOn[(turns * 2 + 7) % 8];
    const Box& quarter = quarters[turns];
    if (above && before && between)
      DrawTurned(painter, OneOf(kind->pictures, {cell.column * 2 + turns / 2, cell.row * 2 + turns % 2}), quarter, 0,
                 color);
    else if (above && before)
      DrawTurned(painter, Picture::Shown(kind->inner), quarter, turns, color);
    else if (above || before)
      DrawTurned(painter, Picture::Shown(kind->edge), quarter, above ? turns + 3 : turns, color);
    else
      DrawTurned(painter, Picture::Shown(kind->corner), quarter, turns, color);
  }
}

// Also below a kind that lies on it, and beyond the map: roads do not end at its sides.
bool TileMap::GoesOn(const Kinds& kindOf, unsigned char letter, int column, int row) const {
  unsigned char other = TileAt(column, row);
  if (other == letter) return true;
  if (other == ' ' && (column < 0 || row < 0 || column >= Columns() || row >= Rows())) return true;
  return kindOf[other] && !kindOf[other]->below.empty() && kindOf[other]->below[0] == char(letter);
}

void TileMap::Fields(FieldList& f) {
  Drawable::Fields(f);
  f("kinds", kinds)("rows", rows)("cellSize", cellSize);
}

}  // namespace engine
