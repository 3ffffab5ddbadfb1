// The sea or a river: the more of it is on the screen, the louder.
#include <algorithm>

#include "engine/audio/sound_source.h"
#include "engine/core/object.h"
#include "engine/render/tiles.h"
#include "game/core/utils/screen_edges.h"

namespace ZD {
namespace {

class WaterSound : public engine::SoundSource {
 public:
  std::string tiles;  // which letters of the ground are water

  WaterSound() { loop = playWhenEnabled = true; }
  void Fields(engine::FieldList& f) override {
    SoundSource::Fields(f);
    f.Required("tiles", tiles);
  }
  void OnFrame() override {
    constexpr float LOUDEST = 0.5f;  // where half of the screen is water
    SetVolume(std::min(1.0f, Share() / LOUDEST));
  }

 private:
  float Share() const {
    constexpr int COLUMNS = 8, ROWS = 14;  // enough to tell
    const auto& ground = object.Need<engine::TileMap>();
    const engine::Box screen = Utils::ScreenBox();
    int wet = 0;
    for (int i = 0; i < COLUMNS * ROWS; ++i) {
      const engine::Vec2 part{(i % COLUMNS + 0.5f) / COLUMNS, (i / COLUMNS + 0.5f) / ROWS};
      const auto [column, row] =
          ground.CellAt(screen.min + engine::Vec2{part.x * screen.Size().x, part.y * screen.Size().y});
      wet += tiles.find(ground.TileAt(column, row)) != std::string::npos;
    }
    return static_cast<float>(wet) / (COLUMNS * ROWS);
  }
};

const engine::Registered<WaterSound> registered;

}  // namespace
}  // namespace ZD
