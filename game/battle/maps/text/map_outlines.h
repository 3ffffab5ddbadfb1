// Where the outlines of ground and walls are drawn, which have no steps. What bars the way there goes by them.
#pragma once

#include "engine/render/bends.h"
#include "game/battle/maps/text/map_plan.h"

namespace ZD {

class MapOutlines {
 public:
  MapOutlines(const MapPlan& plan, const std::vector<std::string>& groundRows);  // those of its TileMap

  // Writes into its form how it differs from the cells that it stands on.
  void Shape(MapThing& thing) const;

 private:
  engine::Bends Walls(const MapPlan& plan) const;
  engine::Vec2 Corner(const engine::Bends& bends, int x, int y) const;
  void ShapeBox(MapThing& thing, const engine::Bends& bends) const;
  void ShapePictures(MapThing& thing) const;

  const MapGrid& grid;
  engine::Bends ground, walls;  // both go on for a cell beside the grid
};

}  // namespace ZD
