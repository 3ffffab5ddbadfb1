// A picture in the world.
#pragma once

#include "engine/core/asset.h"
#include "engine/render/drawable.h"
#include "engine/render/forms.h"
#include "engine/render/picture.h"

namespace engine {

enum class EMasked { No, Inside, Outside };

class SpriteRenderer : public Drawable {
 public:
  Asset<Picture> picture;
  bool flipX = false, flipY = false;
  ELook look = ELook::Normal;
  // Laid over the picture's shape: white for the blink of a hit, red while it burns. Alpha says how much.
  Color cover{1, 1, 1, 0};
  bool glow = false;  // adds light instead of covering

  EForm form = EForm::Plain;
  EFill from = EFill::Left;
  float fill = 1;                // 0 to 1
  Vec2 offset;                   // of a tiled picture, in parts of one: belts and beams run by it
  EMasked masked = EMasked::No;  // by all SpriteMasks of the scene

  // In world units, before the object's scale; the picture's own until it is set. A negative height hangs down.
  Vec2 Size() const;
  void SetSize(Vec2 newSize) { size = newSize; }
  void UseNativeSize() { size = {}; }
  Box LocalBounds() const;
  Box Bounds() const;  // in the world

  void Draw(Painter& painter) override;
  Asset<Picture>* ShownPicture() override { return &picture; }
  void Fields(FieldList& f) override;
  void OnTaken(const Component& original) override;

 private:
  Box PlainBounds() const;
  void DrawLook(Painter& painter, const Picture& shown, Color tint, ELook as) const;
  Vec2 size;
};

// A box or ellipse around its object that shows or hides what is below it of the sprites that ask for a mask.
class SpriteMask : public Component {
 public:
  Vec2 size{1, 1};
  bool round = false;

  std::vector<Vec2> Outline() const;  // in the object's units

  void OnEnabled() override;
  void OnDisabled() override;
  void Fields(FieldList& f) override { f("size", size)("round", round); }
};

}  // namespace engine
