// Screenshots of a battle side by side, from its beginning to its end.
#pragma once

#include <string>
#include <vector>

#include "engine/render/window.h"

namespace survey {

class Strip {
 public:
  void Watch(engine::World& world);  // once in each frame of the fight
  void Save(const std::string& file) const;

 private:
  engine::Window window{{"survey", 360, 640, true}};
  std::vector<engine::Pixels> shots;
  int frames = 0;
};

}  // namespace survey
