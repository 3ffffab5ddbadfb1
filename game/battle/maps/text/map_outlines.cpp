#include "game/battle/maps/text/map_outlines.h"

#include <cmath>

#include "game/battle/maps/text/map_settings.h"
#include "game/battle/maps/text/map_values.h"

namespace ZD {

using engine::Bends;
using engine::Data;
using engine::EBend;
using engine::Vec2;

static MapCell FirstCell(const MapThing& thing) { return MapGrid::CellAt(thing.place - (thing.size - Vec2{1, 1}) / 2); }
static bool IsBox(const MapThing& thing) { return thing.use == "Maps/Box"; }

MapOutlines::MapOutlines(const MapPlan& plan, const std::vector<std::string>& groundRows)
    : grid(plan.grid), walls(Walls(plan)) {
  const Data& kinds = (*plan.Template(plan.root.use))["children"]["Ground"]["components"]["TileMap"]["kinds"];
  ground = Bends(groundRows, [&](char letter) {
    const Data& kind = kinds[std::string(1, letter)];
    return engine::BendOf({.hasEdges = !kind["edge"].AsText().empty(),
                           .liesOnOther = !kind["below"].AsText().empty(),
                           .isWall = kind["wall"].AsBool(),
                           .isBuilt = kind["built"].AsBool(),
                           .isSquare = kind["square"].AsBool()});
  });
}

// They meet gates and houses as these stand.
Bends MapOutlines::Walls(const MapPlan& plan) const {
  constexpr char WALL = '#', HOUSE = 'H', FREE = ' ';
  std::vector<std::string> rows(grid.Rows(), std::string(grid.Columns() + 2, FREE));
  const auto mark = [&](MapCell cell, char letter) {
    char& old = rows[grid.Rows() - 1 - cell.row][cell.column + 1];
    if (old == FREE) old = letter;
    return old == letter;
  };
  for (const MapThing& thing : plan.things)
    if (thing.Is("bends")) mark(MapGrid::CellAt(thing.place), WALL);
  for (const MapThing& thing : plan.things) {
    const MapCell first = FirstCell(thing);
    if (IsBox(thing) && thing.letter)
      for (int i = 0; i < int(thing.size.x * thing.size.y); ++i)
        if (const MapCell cell{first.column + i % int(thing.size.x), first.row + i / int(thing.size.x)};
            grid.IsInside(cell))
          mark(cell, HOUSE);
    if (thing.Is("exit") || thing.Is("gate") || thing.Is("bossGate"))
      for (const int way : {-1, 1})
        for (MapCell cell = first; grid.IsInside(cell) && mark(cell, HOUSE);) cell.column += way;
  }
  return Bends(rows, [](char letter) {
    return letter == WALL ? EBend::Wall : letter == HOUSE ? EBend::Square : EBend::Plain;
  });
}

// Of quarters of the grid's cells, in the grid's places. What lies further beside the map isn't seen.
Vec2 MapOutlines::Corner(const Bends& bends, int x, int y) const {
  const bool isSeen = x >= -2 && y >= 0 && x <= grid.Columns() * 2 + 2 && y <= grid.Rows() * 2;
  const Vec2 corner = isSeen ? bends.Corner(x + 2, y) - Vec2{1, 0} : Vec2{float(x), float(y)} / 2;
  return corner - Vec2{0.5f, 0.5f};
}

void MapOutlines::Shape(MapThing& thing) const {
  if (thing.Is("bends")) return ShapePictures(thing);
  if (IsBox(thing) && grid.IsInside(FirstCell(thing))) ShapeBox(thing, thing.letter ? walls : ground);
}

void MapOutlines::ShapeBox(MapThing& thing, const Bends& bends) const {
  constexpr float STRAIGHT = 0.02f;  // cells
  const MapCell first = FirstCell(thing);
  const int wide = int(thing.size.x) * 2, high = int(thing.size.y) * 2;
  std::vector<Vec2> outline;
  bool isBent = false;
  const auto add = [&](int x, int y) {
    const Vec2 corner = Corner(bends, first.column * 2 + x, first.row * 2 + y);
    isBent = isBent || corner != Vec2{first.column + (x - 1) / 2.0f, first.row + (y - 1) / 2.0f};
    if (const size_t count = outline.size(); count > 1) {
      const Vec2 way = (corner - outline[count - 2]).Normalized();
      if (std::abs(way.Cross(outline[count - 1] - outline[count - 2])) < STRAIGHT) outline.pop_back();
    }
    outline.push_back(corner);
  };
  for (int x = 0; x < wide; ++x) add(x, 0);
  for (int y = 0; y < high; ++y) add(wide, y);
  for (int x = wide; x > 0; --x) add(x, high);
  for (int y = high; y > 0; --y) add(0, y);
  if (!isBent) return;
  Data points = Data::List();
  for (const Vec2 corner : outline) points.Add(MapValues::Of((corner - thing.place) * MapGrid::CELL));
  SetAt(thing.form, {"components", "BoxCollider"}, Data());
  SetAt(thing.form, {"components", "PolygonCollider", "points"}, std::move(points));
}

static void BendPictures(const Data& from, const Data& bent, Data& into) {
  if (const Data* sprite = from["components"].Find("SpriteRenderer")) {
    Data bentSprite = *sprite;
    bentSprite.Set("bent", bent);
    SetAt(into, {"components", "SpriteRenderer"}, Data());
    SetAt(into, {"components", "BentSprite"}, std::move(bentSprite));
  }
  for (const auto& [name, child] : from["children"].AsObject()) {
    Data below = into["children"][name];
    BendPictures(child, bent, below);
    if (!below.IsNull()) SetAt(into, {"children", name}, std::move(below));
  }
}

void MapOutlines::ShapePictures(MapThing& thing) const {
  constexpr float OVERLAP = 0.04f;  // cells; leaning pictures show a hairline between them
  const MapCell cell = MapGrid::CellAt(thing.place);
  const Vec2 middle{float(cell.column), float(cell.row)};
  Data bent = Data::List();
  Vec2 sum;
  bool isBent = false;
  for (const Vec2 corner : {Vec2{-1, -1}, {1, -1}, {1, 1}, {-1, 1}}) {
    const Vec2 drawn = Corner(walls, cell.column * 2 + 1 + int(corner.x), cell.row * 2 + 1 + int(corner.y));
    const Vec2 moved = drawn - middle - corner / 2;
    isBent = isBent || moved != Vec2();
    sum += moved;
    bent.Add(MapValues::Of((moved + corner * OVERLAP) * MapGrid::CELL));
  }
  if (!isBent) return;
  if ((*thing.whole)["children"].AsObject().empty())  // no part of a whole, as a tyre
    thing.form.Set("position", MapValues::Of(grid.InWorld(thing.place + sum / 2)));
  else
    BendPictures(*thing.whole, bent, thing.form);
}

}  // namespace ZD
