// What a Drawable draws with. Everything lands in one list of triangles, so that all that shares an atlas page
// costs one draw call; repeats, fills and clips are cut as geometry.
#pragma once

#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/render/affine.h"
#include "engine/render/draw_list.h"
#include "engine/render/picture.h"

namespace engine {

class TextLayout;

struct MeshPoint {
  Vec2 at;
  Vec2 onPicture;  // 0 to 1, from the lower left corner
  Color color;
};

class Painter {
 public:
  // `screen` is the part of the pixels that can be seen.
  Painter(DrawList& list, const Affine& worldToScreen, const Box& screen);

  // The units in which the following places are given. A Drawable begins in those of its object.
  void Use(const Affine& toWorld);
  void Use(const Transform& transform) { Use(Affine::Of(transform)); }
  // Places in the world as it is now, while objects are drawn between their last two steps: trails, living particles.
  void UseWorld();
  // Drawing units in one unit in use: 100 in the world, where a Drawable begins, 1 on a canvas. Borders, tiles and
  // letters keep their size by it.
  void SetPictureScale(float drawingUnits) { perUnit = drawingUnits; }
  // Light that adds to what lies below (fire, beams) instead of covering it. Off when a Drawable begins.
  void SetGlow(bool on) { glow = on; }

  // Whole, stretched to the box.
  void Draw(const Picture& picture, const Box& box, Color color = {}, ELook look = ELook::Normal);
  // Corners keep their size, edges and middle stretch. The borders stand in the picture's file.
  void DrawSliced(const Picture& picture, const Box& box, Color color = {}, ELook look = ELook::Normal);
  // Repeated in its own size from the lower left corner, moved by `offset` of its sizes.
  void DrawTiled(const Picture& picture, const Box& box, Color color = {}, ELook look = ELook::Normal,
                 Vec2 offset = {});
  // The part of it that `fill` (0 to 1) says.
  void DrawFilled(const Picture& picture, const Box& box, EFill from, float fill, Color color = {},
                  ELook look = ELook::Normal);
  // Turned or leaning: its corners from the lower left, counter-clockwise. Without a picture in the plain colour.
  void DrawQuad(const Picture* picture, const std::array<Vec2, 4>& corners, Color color = {});
  void DrawBox(const Box& box, Color color);
  // Three numbers a triangle. Without a picture in the points' plain colours.
  void DrawMesh(const Picture* picture, std::span<const MeshPoint> points, std::span<const uint16_t> triangles,
                Color color = {});
  // The layout's upper left corner comes to `at`. Its letters have colours of their own; this one multiplies them.
  void DrawText(const TextLayout& text, Vec2 at, Color color = {});

  // For all that follows until the matching Pop, through all Drawables: only what lies inside (or outside) a convex
  // shape is drawn, in the units in use; colours are multiplied; places in the world are moved.
  void PushClip(const Box& box);
  void PushClip(std::span<const Vec2> convex, bool outside = false);
  void PopClip() { clips.pop_back(); }
  void PushTint(Color color) { tints.push_back(tints.back() * color); }
  void PopTint() { tints.pop_back(); }
  void PushMove(const Affine& inWorld);
  void PopMove();

  const Affine& Units() const { return used; }
  Box Seen() const;  // in the units in use; what lies outside need not be drawn

 private:
  struct Clip {
    std::vector<Vec2> corners;  // on the screen, counter-clockwise for the eye
    bool outside;
  };
  struct Shape;

  uint32_t Packed(const Color& color) const;
  Vertex Corner(const Region& region, Vec2 at, Vec2 onPicture, uint32_t color) const;
  void Quad(const Region& region, const Box& box, const Box& part, uint32_t color);
  void Turned(const Region& region, const Box& box, float turns, uint32_t color);
  void Add(int page, std::span<const Vertex> convex);
  void Cut(int page, Shape shape, size_t clip);
  void Append(int page, std::span<const Vertex> convex);

  DrawList& list;
  Affine view;  // of the world, in pixels
  Box screen;
  Affine used, toScreen;
  float perUnit = 100;
  bool glow = false;
  std::vector<Clip> clips;
  std::vector<Color> tints{Color()};
  std::vector<Affine> moves{Affine()};
};

}  // namespace engine
