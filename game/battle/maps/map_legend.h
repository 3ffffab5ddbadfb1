// What the letters of a zone's map texts stand for: assets/data/maps/ZONE.json.
#pragma once

#include <memory>
#include <string>

#include "engine/core/map.h"
#include "engine/core/table.h"

namespace ZD {

// The arena of the bosses begins at their gate and reaches to the top of the map.
enum class EMapRole { Thing, Start, BossStart, Target, Boss, BossGate };

struct MapThing {
  std::string use;  // the template that is put there; a start needs none
  EMapRole role = EMapRole::Thing;
  bool solid = false;
  int wide = 1, high = 1;  // cells, around the letter
  std::string mission;     // that counts it: "FoodHouse", "HousePrision" ...

  void Fields(engine::FieldList& f);
};

struct MapLegend {
  std::string base;                               // the template that the zone's maps extend
  std::string walls;                              // letters of walls, which grow together
  engine::Map<std::string, MapThing> things;      // by letter
  engine::Map<std::string, MapThing> spawners;    // by the name that waves give them
  engine::Map<std::string, std::string> enemies;  // templates, by the name that waves give them

  void Fields(engine::FieldList& f);
  static std::shared_ptr<MapLegend> Load(const std::string& path) { return engine::LoadTable<MapLegend>(path); }
};

}  // namespace ZD
