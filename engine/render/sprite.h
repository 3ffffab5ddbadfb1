// A picture in the world.
#pragma once

#include "engine/core/asset.h"
#include "engine/render/drawable.h"
#include "engine/render/forms.h"
#include "engine/render/picture.h"

namespace engine {

// Plain stretches to the size, Tiled repeats, Sliced keeps the corners, Filled shows a part.
enum class ESpriteMode { Plain, Tiled, Sliced, Filled };
enum class EMasked { No, Inside, Outside };

class SpriteRenderer : public Drawable {
 public:
  Asset<Picture> picture;
  bool flipX = false, flipY = false;
  ESpriteMode mode = ESpriteMode::Plain;
  EFill from = EFill::Left;  // of a filled one
  float fill = 1;            // 0 to 1
  Vec2 offset;  // of a tiled picture, in its own units: belts and beams run by it
  ELook look = ELook::Normal;
  bool glow = false;              // adds light instead of covering
  EMasked masked = EMasked::No;   // by the SpriteMasks above it in the hierarchy or anywhere in the scene

  // In world units before the object's scale. Never set, it is the picture's own. A negative height grows downward.
  Vec2 Size() const;
  void SetSize(Vec2 newSize) { size = newSize; }
  void UseNativeSize() { size = {}; }

  Box LocalBounds() const;
  Box Bounds() const;  // in the world

  void Draw(Painter& painter) override;
  void Fields(FieldList& f) override;
  void OnTaken(const Component& original) override;

 private:
  Vec2 size;
};

// A box or ellipse that shows or hides the sprites that ask for a mask.
class SpriteMask : public Component {
 public:
  Vec2 size{1, 1};
  bool round = false;
  void Fields(FieldList& f) override;
};

// Gives all sprites of an object and below a look: grey while closed, white for the blink of a hit.
void SetLook(Object& root, ELook look);

}  // namespace engine
