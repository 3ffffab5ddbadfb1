// Screenshots of a battle side by side, from its beginning to its end.
#pragma once

#include <string>
#include <vector>

#include "engine/render/window.h"

namespace survey {

class Strip {
 public:
  // A bare one shows nothing but the vehicle, enemies and bullets, in the ten seconds with the most of them.
  explicit Strip(bool isBare) : isBare(isBare) {}
  void Watch(engine::World& world);  // once in each frame of the fight
  void Save(const std::string& file) const;

 private:
  struct Shot {
    engine::Pixels pixels;
    size_t bodies = 0;  // that a bare one shows
  };
  std::vector<const Shot*> Chosen() const;

  bool isBare;
  engine::Window window{{"survey", 360, 640, true}};
  std::vector<Shot> shots;
  int frames = 0;
};

}  // namespace survey
