// All that stands on a map, with its place and its name: what the letters put there, and what is scattered between.
#pragma once

#include <memory>

#include "engine/core/data.h"
#include "game/battle/maps/text/map_grid.h"
#include "game/battle/maps/text/map_legend.h"

namespace ZD {

struct MapThing {
  const MapRecipe* recipe;
  std::string use;  // the template; none for a mark
  char letter = 0;  // none for ground and what is scattered
  MapPlace source;
  engine::Vec2 place, size{1, 1};  // in cells
  float angle = 0;
  std::string path;  // of its object below the map: "Things/Guard"

  engine::Data form;                          // how it differs from its template
  std::shared_ptr<const engine::Data> whole;  // and all of it

  bool Is(std::string_view role) const { return recipe->Has(role); }
};

class MapPlan {
 public:
  // Equal seeds scatter alike.
  MapPlan(const MapText& text, MapLegend& legend, engine::TemplateFiles& files, const MapComplain& complain,
          std::string_view seed);

  MapGrid grid;
  std::vector<MapThing> things;  // from the bottom
  MapThing root;                 // the map itself, in the middle of its lowest edge

  // All of a name, "*Gate" all with that component, or those of a letter in the nearest row that has one; the nearest
  // first in that case. Throws when a name or letter stands nowhere.
  std::vector<const MapThing*> Find(std::string_view name, const MapThing& from) const;
  // So many cells beyond the wall, or the row's end, that bounds the road on the side of `way` (-1 or 1); below 0 on
  // the road. Beyond lies out of sight, but where something else lies behind that wall it is in the wall itself.
  float BesideRoad(MapCell road, int way, float beyond) const;
  bool IsWall(MapCell cell) const;  // or water, or a hole
  char Tile(MapCell cell) const;    // the letter by which the ground is drawn; beside the map, that of its edge
  std::shared_ptr<const engine::Data> Template(const std::string& path) const;  // with all that it extends

 private:
  void PutLetters();
  void PutGround();
  void NoteWalls();
  void Put(const MapRecipe& recipe, char letter, const std::function<bool(MapCell)>& holds);
  MapThing& Add(const MapRecipe& recipe, MapBlock block, char letter);
  void Scatter(const MapLegend::Scatter& scatter, std::vector<bool>& taken);
  void Name();
  void CheckUse(const MapText& text) const;
  float Chance(MapCell cell, int purpose) const;  // 0 to 1

  MapLegend& legend;
  engine::TemplateFiles& files;
  const MapComplain& complain;
  uint32_t seed = 0;
  std::vector<bool> walls;
  std::map<char, char> tiles;  // of ground that looks like another
  mutable std::map<std::string, std::shared_ptr<const engine::Data>> templates;
};

}  // namespace ZD
