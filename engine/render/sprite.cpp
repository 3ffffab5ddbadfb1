/*
 * Draws a picture at an object's transform and lets the masks of the same world cut it. Draw sets
 * the glow and any flip, then DrawLook lays down the picture and, over it, a white-look copy in
 * the cover colour. The drawn box and the bounds given to others both come from PlainBounds, so
 * they agree. Enabled masks stand in a list that belongs to the world, and masked sprites read it
 * at each drawing.
 */
#include "engine/render/sprite.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/core/object.h"
#include "engine/core/world.h"
#include "engine/render/painter.h"
#include "engine/render/screen.h"

namespace engine {

static const Registered<SpriteRenderer> registeredSprite;
static const Registered<SpriteMask> registeredMask;

namespace {

struct Masks {
  explicit Masks(World&) {}
  std::vector<SpriteMask*> all;
};

}  // namespace

Vec2 SpriteRenderer::Size() const {
  const Picture* shown = Picture::Shown(picture);
  return size != Vec2{} || !shown ? size : shown->Size() / UNITS_PER_WORLD_UNIT;
}

// Before it is flipped about its pivot.
Box SpriteRenderer::PlainBounds() const {
  Vec2 extent = Size(), pivot = extent / 2;
  // The pivot is scaled from the picture's pixels to the extent: (50, 0) in a 200 x 100 picture
  // shown 2 x 1 units large becomes (0.5, 0), and the box runs from -0.5 to 1.5 across.
  if (picture)
    pivot = {extent.x * picture->Pivot().x / picture->Size().x, extent.y * picture->Pivot().y / picture->Size().y};
  Vec2 a = -pivot, b = extent - pivot;
  // With a negative height b lies below a, so the corners are sorted to keep min under max.
  return {{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::max(a.x, b.x), std::max(a.y, b.y)}};
}

Box SpriteRenderer::LocalBounds() const {
  Box box = PlainBounds();
  // Mirroring swaps the ends: -0.5 to 1.5 becomes -1.5 to 0.5.
  if (flipX) box = {{-box.max.x, box.min.y}, {-box.min.x, box.max.y}};
  if (flipY) box = {{box.min.x, -box.max.y}, {box.max.x, -box.min.y}};
  return box;
}

Box SpriteRenderer::Bounds() const {
  Affine toWorld = Affine::Of(transform);
  Box local = LocalBounds();
  Vec2 middle = toWorld(local.Center()), half = local.Size() / 2;
  // Half the size of the upright box around the turned one: 2 x 1 units turned by 90 degrees reach
  // 0.5 across and 1 up.
  Vec2 reach{std::abs(toWorld.right.x) * half.x + std::abs(toWorld.up.x) * half.y,
             std::abs(toWorld.right.y) * half.x + std::abs(toWorld.up.y) * half.y};
  return {middle - reach, middle + reach};
}

void SpriteRenderer::Draw(Painter& painter) {
  const Picture* shown = Picture::Shown(picture);
  if (!shown) return;
  painter.SetGlow(glow);
  // The flip stands on the right, so it works in the object's own units, about the pivot, before
  // the transform. Without a flip the units that the caller set stay in use.
  if (flipX || flipY) painter.Use(Affine::Of(transform) * Affine{{flipX ? -1.0f : 1, 0}, {0, flipY ? -1.0f : 1}, {}});
  auto draw = [&] {
    DrawLook(painter, *shown, color, look);
    if (cover.a > 0) DrawLook(painter, *shown, cover.WithAlpha(cover.a * color.a), ELook::White);
  };
  if (masked == EMasked::No) return draw();

  const auto& masks = object.world.Part<Masks>().all;
  // Taken after the flip, so that switching back from a mask's units keeps it.
  Affine units = painter.Units();
  for (SpriteMask* mask : masks) {
    painter.Use(mask->transform);
    painter.PushClip(mask->Outline(), masked == EMasked::Outside);
    painter.Use(units);
    // Outside leaves the clips on top of each other, so the one drawing below misses every mask.
    // Inside draws once per mask with that clip alone, which shows the sprite in any of them, and
    // nowhere when there are none.
    if (masked == EMasked::Outside) continue;
    draw();
    painter.PopClip();
  }
  if (masked == EMasked::Inside) return;
  draw();
  for (size_t i = 0; i < masks.size(); ++i) painter.PopClip();
}

void SpriteRenderer::DrawLook(Painter& painter, const Picture& shown, Color tint, ELook as) const {
  Box box = PlainBounds();
  switch (form) {
    case EForm::Plain:
      return painter.Draw(shown, box, tint, as);
    case EForm::Sliced:
      return painter.DrawSliced(shown, box, tint, as);
    case EForm::Tiled:
      return painter.DrawTiled(shown, box, tint, as, offset);
    case EForm::Filled:
      return painter.DrawFilled(shown, box, from, fill, tint, as);
  }
}

void SpriteRenderer::Fields(FieldList& f) {
  Drawable::Fields(f);
  f("picture", picture)("flipX", flipX)("flipY", flipY)("look", look)("cover", cover)("glow", glow);
  f("form", form)("from", from)("fill", fill)("offset", offset)("masked", masked)("size", size);
}

void SpriteRenderer::OnTaken(const Component& original) {
  Drawable::OnTaken(original);
  cover = static_cast<const SpriteRenderer&>(original).cover;
}

// The list holds bare pointers, so a mask has to be disabled before it is destroyed.
void SpriteMask::OnEnabled() { object.world.Part<Masks>().all.push_back(this); }
void SpriteMask::OnDisabled() { std::erase(object.world.Part<Masks>().all, this); }

std::vector<Vec2> SpriteMask::Outline() const {
  Vec2 half = size / 2;
  if (!round) return {-half, {half.x, -half.y}, half, {-half.x, half.y}};
  std::vector<Vec2> outline;
  // 24 corners, 15 degrees apart, go once around the ellipse.
  for (int i = 0; i < 24; ++i) {
    Vec2 way = Direction(i * 15.0f);
    outline.push_back({way.x * half.x, way.y * half.y});
  }
  return outline;
}

}  // namespace engine
