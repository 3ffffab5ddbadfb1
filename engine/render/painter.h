// What a Drawable draws with. Everything lands in one list of triangles, so that all that shares an atlas page
// costs one draw call; repeats, fills and clips are cut as geometry.
#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/render/affine.h"

namespace engine {

class Picture;
class TextLayout;
struct DrawList;
struct Region;

// Copies of a picture: as drawn, without colours (closed, disabled), all white (hit).
enum class ELook : uint8_t { Normal, Grey, White };

enum class EFill : uint8_t { Horizontal, Vertical, Radial };

// The part of a picture that is drawn, from 0 (none) to 1 (all).
struct Fill {
  float amount = 1;
  EFill kind = EFill::Horizontal;
  bool reversed = false;  // from the right or from the top; a radial one runs counter-clockwise from the top
};

struct MeshPoint {
  Vec2 at;
  Vec2 onPicture;  // 0 to 1, from the lower left corner
  Color color;
};

class Painter {
 public:
  Painter(DrawList& list, const Affine& worldToScreen);

  // The units in which the following places are given. A Drawable begins in those of its object.
  void Use(const Affine& toWorld);
  void Use(const Transform& transform) { Use(Affine::Of(transform)); }

  // Whole, at `box`. A picture that isn't there is drawn as a striking placeholder.
  void Draw(const Picture& picture, const Box& box, Color color = {}, ELook look = ELook::Normal);
  // Corners keep their size, edges and middle stretch. Borders stand in the picture's file.
  void DrawSliced(const Picture& picture, const Box& box, Color color = {}, ELook look = ELook::Normal);
  // Repeated in its own size from the lower left corner, moved by `offset` units.
  void DrawTiled(const Picture& picture, const Box& box, Color color = {}, ELook look = ELook::Normal,
                 Vec2 offset = {});
  void DrawFilled(const Picture& picture, const Box& box, const Fill& fill, Color color = {},
                  ELook look = ELook::Normal);
  void DrawBox(const Box& box, Color color);
  void DrawMesh(const Picture* picture, std::span<const MeshPoint> points, std::span<const uint16_t> triangles);
  // The layout's upper left corner comes to `at`. Its letters have colours of their own; this one multiplies them.
  void DrawText(const TextLayout& text, Vec2 at, Color color = {});

  // Units of a drawing in one unit of what is being drawn: 100 in the world, 1 on a canvas. Borders, tiles and
  // letters keep their size by it.
  void SetPictureScale(float drawingUnitsPerUnit) { perUnit = drawingUnitsPerUnit; }

  // For all that follows until the matching Pop, through all Drawables: only what lies in a box (in the units in
  // use) is drawn; colours are multiplied; places in the world are moved.
  void PushClip(const Box& box);
  void PushClipOutside(std::span<const Vec2> convex);
  void PushClipInside(std::span<const Vec2> convex);
  void PopClip();
  void PushTint(Color color);
  void PopTint();
  void PushMove(const Affine& inWorld);
  void PopMove();

  // Light that adds to what lies below (fire, glow) instead of covering it.
  void SetGlow(bool on) { glow = on; }

 private:
  DrawList& list;
  Affine view;           // world to pixels
  Affine used;           // units in use to the world
  Affine toScreen;       // all of it
  float perUnit = 100;
  bool glow = false;
};

}  // namespace engine
