// In the dark, a pool of light goes along with each of the player's shots.
#pragma once

#include <vector>

#include "engine/render/drawable.h"

namespace engine {
class SpriteRenderer;
}  // namespace engine

namespace ZD {

class ShotLights : public engine::Drawable {
 public:
  engine::Asset<engine::Picture> picture;
  std::vector<engine::Ref<engine::SpriteRenderer>> dark;  // they shine as far as one of these is seen
  float size = 1.8f;                                      // of each, in world units
  float headlights = 4;                                   // how far these reach: shots near the vehicle need no light
  float reach = 10;                                       // from here, to the edge of the screen

  void Draw(engine::Painter& painter) override;
  void Fields(engine::FieldList& f) override;

 private:
  float Darkness() const;
};

}  // namespace ZD
