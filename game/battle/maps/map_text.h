// Battle maps are small texts that a person can read and a machine can write:
//
//   zone valley
//
//   map                         from the top: the ground, then what stands on it
//   gggrrrrrggg  #.....G...#
//   gggrrrrrggg  #T...a....#
//   gggrrrrrggg  #....S....#
//
//   waves                       what comes out of the small letters
//   a  Roadside  near 6  rifleman 4 every 1.2, buggy 1 after 3
//
// The zone's legend (map_legend.h) says what the letters stand for. Such a file is a template like any other.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/data.h"
#include "engine/core/map.h"
#include "engine/core/template_files.h"

namespace ZD {

struct MapWave {
  std::string enemy;
  int count = 1;
  float interval = 1, delay = 0;
};

struct MapSpawner {
  std::string kind;
  float near = 0;  // starts when the vehicle is that close; 0: as the kind has it
  std::vector<MapWave> waves;
};

struct MapText {
  std::string zone;
  std::vector<std::string> ground, things;  // from the top, equally long
  engine::Map<char, MapSpawner> spawners;

  static MapText Parse(std::string_view text, const engine::TemplateFormat::Complain& complain);
};

// Makes the map's template and complains about maps that cannot be played.
engine::Data MakeMap(std::string_view text, const engine::TemplateFormat::Complain& complain);

}  // namespace ZD
