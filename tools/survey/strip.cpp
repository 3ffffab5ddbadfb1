#include "tools/survey/strip.h"

#include <algorithm>

namespace survey {

static constexpr int FRAMES_A_SHOT = 240, SHOWN = 6, SEAM = 4;

void Strip::Watch(engine::World& world) {
  if (++frames % FRAMES_A_SHOT != 0) return;
  window.Draw(world);
  shots.push_back(window.Screenshot());
}

void Strip::Save(const std::string& file) const {
  if (shots.empty()) return;
  const int taken = static_cast<int>(shots.size()), shown = std::min(taken, SHOWN), width = shots[0].width;
  engine::Pixels strip(shown * (width + SEAM) - SEAM, shots[0].height);
  std::ranges::fill(strip.colors, 0xff000000);
  for (int i = 0; i < shown; ++i) {
    const engine::Pixels& shot = shots[(2 * i + 1) * taken / (2 * shown)];
    for (int y = 0; y < shot.height; ++y)
      std::copy_n(&shot.colors[size_t(y) * width], width, &strip.At(i * (width + SEAM), y));
  }
  engine::SavePng(strip, file);
}

}  // namespace survey
