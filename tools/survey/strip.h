// Screenshots of a battle side by side, from its beginning to its end.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/render/window.h"
#include "tools/survey/dots.h"

namespace survey {

// As players see it, spread over the whole battle; or nothing but the vehicle, enemies and bullets, in the stretch with
// the most of them; or dots for these, in the fullest moment of each tenth of the battle; or each second of the boss
// fight, in rows of ten.
enum class EStrip { Whole, Bare, Dots, Boss };

class Strip {
 public:
  explicit Strip(EStrip kind);
  void Watch(engine::World& world);  // once in each frame of the fight
  void Save(const std::string& file) const;

 private:
  struct Shot {
    engine::Pixels pixels;
    size_t bodies = 0;  // that it shows, unless it shows all
  };
  Shot Take(engine::World& world);
  std::vector<const Shot*> Chosen() const;

  EStrip kind;
  std::optional<engine::Window> window;  // dots need none
  Dots dots;
  std::vector<Shot> shots;
  int frames = 0;
};

}  // namespace survey
