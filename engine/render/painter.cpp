#include "engine/render/painter.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr Box WHOLE{{0, 0}, {1, 1}};

Vec2 Within(const Box& box, Vec2 share) {
  return {Lerp(box.min.x, box.max.x, share.x), Lerp(box.min.y, box.max.y, share.y)};
}
Box Within(const Box& box, const Box& share) { return {Within(box, share.min), Within(box, share.max)}; }

uint32_t Lerp(uint32_t from, uint32_t to, float t) {
  if (from == to) return from;
  uint32_t mixed = 0;
  for (int shift = 0; shift < 32; shift += 8) {
    float a = from >> shift & 255, b = to >> shift & 255;
    mixed |= uint32_t(a + (b - a) * t + 0.5f) << shift;
  }
  return mixed;
}

// A spot of white, which every page has.
Region Plain() {
  const Vec2 white = Atlas::Current().White();
  return {-1, {white, white}};
}

}  // namespace

// A convex piece of a picture while clips cut it.
struct Painter::Shape {
  static constexpr int MOST = 48;
  Vertex corners[MOST];
  int count = 0;

  explicit Shape(std::span<const Vertex> from) {
    for (const Vertex& corner : from) Add(corner);
  }
  void Add(const Vertex& corner) {
    if (count < MOST) corners[count++] = corner;
  }
  // What of it lies to the left of the way from a to b, or to the right.
  Shape Half(Vec2 a, Vec2 b, bool left) const {
    Shape half({});
    Vec2 way = left ? b - a : a - b;
    for (int i = 0; i < count; ++i) {
      const Vertex& p = corners[i];
      const Vertex& q = corners[i + 1 == count ? 0 : i + 1];
      float sideP = way.Cross(p.at - a), sideQ = way.Cross(q.at - a);
      if (sideP >= 0) half.Add(p);
      if ((sideP >= 0) == (sideQ >= 0)) continue;
      float t = sideP / (sideP - sideQ);
      half.Add({engine::Lerp(p.at, q.at, t), Lerp(p.color, q.color, t), engine::Lerp(p.onPage, q.onPage, t)});
    }
    return half;
  }
};

Painter::Painter(DrawList& list, const Affine& worldToScreen, const Box& screen)
    : list(list), view(worldToScreen), screen(screen), toScreen(worldToScreen) {}

void Painter::Use(const Affine& toWorld) {
  used = toWorld;
  toScreen = view * (moves.size() > 1 ? moves.back() * toWorld : toWorld);
}

void Painter::UseWorld() {
  used = {};
  toScreen = view;
}

void Painter::PushMove(const Affine& inWorld) {
  moves.push_back(moves.back() * inWorld);
  Use(used);
}
void Painter::PopMove() {
  moves.pop_back();
  Use(used);
}

void Painter::PushClip(const Box& box) {
  Vec2 corners[] = {box.min, {box.max.x, box.min.y}, box.max, {box.min.x, box.max.y}};
  PushClip(corners);
}

void Painter::PushClip(std::span<const Vec2> convex, bool outside) {
  Clip clip{{}, outside};
  float area = 0;
  for (Vec2 corner : convex) clip.corners.push_back(toScreen(corner));
  for (size_t i = 0; i < convex.size(); ++i) area += clip.corners[i].Cross(clip.corners[(i + 1) % convex.size()]);
  if (area < 0) std::reverse(clip.corners.begin(), clip.corners.end());
  clips.push_back(std::move(clip));
}

Box Painter::Seen() const {
  if (std::abs(toScreen.Determinant()) < 1e-9f) return {};
  Affine back = toScreen.Inverse();
  Vec2 corners[] = {back(screen.min), back({screen.max.x, screen.min.y}), back(screen.max),
                    back({screen.min.x, screen.max.y})};
  Box seen{corners[0], corners[0]};
  for (Vec2 c : corners) {
    seen.min = {std::min(seen.min.x, c.x), std::min(seen.min.y, c.y)};
    seen.max = {std::max(seen.max.x, c.x), std::max(seen.max.y, c.y)};
  }
  return seen;
}

uint32_t Painter::Packed(const Color& color) const {
  const Color& tint = tints.back();
  float alpha = std::clamp(color.a * tint.a, 0.0f, 1.0f) * 255;
  auto byte = [alpha](float value) { return uint32_t(std::clamp(value, 0.0f, 1.0f) * alpha + 0.5f); };
  return byte(color.r * tint.r) | byte(color.g * tint.g) << 8 | byte(color.b * tint.b) << 16 |
         (glow ? 0 : uint32_t(alpha + 0.5f) << 24);
}

Vertex Painter::Corner(const Region& region, Vec2 at, Vec2 onPicture, uint32_t color) const {
  return {toScreen(at), color, Within(region.corners, onPicture)};
}

void Painter::Quad(const Region& region, const Box& box, const Box& part, uint32_t color) {
  if (color == 0) return;
  Vertex corners[] = {Corner(region, box.min, part.min, color),
                      Corner(region, {box.max.x, box.min.y}, {part.max.x, part.min.y}, color),
                      Corner(region, box.max, part.max, color),
                      Corner(region, {box.min.x, box.max.y}, {part.min.x, part.max.y}, color)};
  Add(region.page, corners);
}

void Painter::Add(int page, std::span<const Vertex> convex) {
  Box around{convex[0].at, convex[0].at};
  for (const Vertex& corner : convex) {
    around.min = {std::min(around.min.x, corner.at.x), std::min(around.min.y, corner.at.y)};
    around.max = {std::max(around.max.x, corner.at.x), std::max(around.max.y, corner.at.y)};
  }
  if (!around.Overlaps(screen)) return;
  bool isCut = false;  // most of what is clipped lies inside or outside as a whole
  for (const auto& [corners, outside] : clips) {
    isCut = isCut || outside;
    for (size_t i = 0; i < corners.size(); ++i) {
      const Vec2 a = corners[i], way = corners[i + 1 == corners.size() ? 0 : i + 1] - a;
      const auto isInside = [a, way](const Vertex& corner) { return way.Cross(corner.at - a) >= 0; };
      const auto inside = std::ranges::count_if(convex, isInside);
      if (inside == 0 && !outside) return;
      isCut = isCut || inside < std::ssize(convex);
    }
  }
  isCut ? Cut(page, Shape(convex), 0) : Append(page, convex);
}

// Through the clips one after the other. Of one that hides its inside, each edge cuts off a piece that is seen.
void Painter::Cut(int page, Shape shape, size_t clip) {
  if (clip == clips.size()) return Append(page, {shape.corners, size_t(shape.count)});
  const auto& [corners, outside] = clips[clip];
  for (size_t i = 0; i < corners.size(); ++i) {
    Vec2 a = corners[i], b = corners[i + 1 == corners.size() ? 0 : i + 1];
    if (outside)
      if (Shape piece = shape.Half(a, b, false); piece.count > 2) Cut(page, piece, clip + 1);
    shape = shape.Half(a, b, true);
    if (shape.count < 3) return;
  }
  if (!outside) Cut(page, shape, clip + 1);
}

void Painter::Append(int page, std::span<const Vertex> convex) {
  list.Use(page);
  int first = static_cast<int>(list.vertices.size()) - list.batches.back().firstVertex;
  list.vertices.insert(list.vertices.end(), convex.begin(), convex.end());
  for (int i = 2; i < int(convex.size()); ++i)
    list.indices.insert(list.indices.end(), {first, first + i - 1, first + i});
}

void Painter::Draw(const Picture& picture, const Box& box, Color color, ELook look) {
  if (const Region* region = picture.Find(look)) Quad(*region, box, WHOLE, Packed(color));
}

void Painter::DrawBox(const Box& box, Color color) { Quad(Plain(), box, WHOLE, Packed(color)); }

void Painter::DrawSliced(const Picture& picture, const Box& box, Color color, ELook look) {
  const Region* region = picture.Find(look);
  if (!region) return;
  Vec2 size = box.Size();
  const Margins& border = picture.Border();
  Vec2 edges = Vec2{border.left + border.right, border.bottom + border.top} / perUnit;
  // In a box smaller than the edges they shrink together.
  float k = std::min({1.0f, size.x / std::max(edges.x, 1e-6f), size.y / std::max(edges.y, 1e-6f)}) / perUnit;
  Vec2 whole = picture.Size();
  float x[] = {box.min.x, box.min.x + border.left * k, box.max.x - border.right * k, box.max.x};
  float y[] = {box.min.y, box.min.y + border.bottom * k, box.max.y - border.top * k, box.max.y};
  float u[] = {0, border.left / whole.x, 1 - border.right / whole.x, 1};
  float v[] = {0, border.bottom / whole.y, 1 - border.top / whole.y, 1};
  uint32_t packed = Packed(color);
  for (int row = 0; row < 3; ++row)
    for (int column = 0; column < 3; ++column)
      if (x[column + 1] > x[column] && y[row + 1] > y[row])
        Quad(*region, {{x[column], y[row]}, {x[column + 1], y[row + 1]}},
             {{u[column], v[row]}, {u[column + 1], v[row + 1]}}, packed);
}

void Painter::DrawTiled(const Picture& picture, const Box& box, Color color, ELook look, Vec2 offset) {
  const Region* region = picture.Find(look);
  if (!region) return;
  Vec2 tile = picture.Size() / perUnit;
  Vec2 start{box.min.x + (offset.x - std::ceil(offset.x)) * tile.x,
             box.min.y + (offset.y - std::ceil(offset.y)) * tile.y};
  Box seen = Seen();
  uint32_t packed = Packed(color);
  auto first = [](float from, float seenFrom, float size) {
    return from + std::max(0.0f, std::floor((seenFrom - from) / size)) * size;
  };
  for (float y = first(start.y, seen.min.y, tile.y); y < std::min(box.max.y, seen.max.y); y += tile.y)
    for (float x = first(start.x, seen.min.x, tile.x); x < std::min(box.max.x, seen.max.x); x += tile.x) {
      Box cell{{std::max(x, box.min.x), std::max(y, box.min.y)},
               {std::min(x + tile.x, box.max.x), std::min(y + tile.y, box.max.y)}};
      Quad(*region, cell,
           {{(cell.min.x - x) / tile.x, (cell.min.y - y) / tile.y},
            {(cell.max.x - x) / tile.x, (cell.max.y - y) / tile.y}},
           packed);
    }
}

void Painter::DrawFilled(const Picture& picture, const Box& box, EFill from, float fill, Color color, ELook look) {
  const Region* region = picture.Find(look);
  fill = std::min(fill, 1.0f);
  if (!region || !(fill > 0)) return;
  uint32_t packed = Packed(color);
  Box part = WHOLE;
  switch (from) {
    case EFill::Left:
      part.max.x = fill;
      break;
    case EFill::Right:
      part.min.x = 1 - fill;
      break;
    case EFill::Bottom:
      part.max.y = fill;
      break;
    case EFill::Top:
      part.min.y = 1 - fill;
      break;
    default:
      return Turned(*region, box, from == EFill::Clockwise ? fill : -fill, packed);
  }
  Quad(*region, Within(box, part), part, packed);
}

// Around the middle from the top, in eighths, so that each piece has one straight outer edge.
void Painter::Turned(const Region& region, const Box& box, float turns, uint32_t color) {
  auto onEdge = [&](float share) {
    float angle = std::copysign(share, turns) * 2 * PI;
    Vec2 way{std::sin(angle), std::cos(angle)};
    return Vec2{0.5f, 0.5f} + way * (0.5f / std::max(std::abs(way.x), std::abs(way.y)));
  };
  for (float begin = 0; begin < std::abs(turns); begin += 0.125f) {
    Vec2 parts[] = {{0.5f, 0.5f}, onEdge(begin), onEdge(std::min(begin + 0.125f, std::abs(turns)))};
    Vertex corners[3];
    for (int i = 0; i < 3; ++i) corners[i] = Corner(region, Within(box, parts[i]), parts[i], color);
    Add(region.page, corners);
  }
}

void Painter::DrawQuad(const Picture* picture, const std::array<Vec2, 4>& corners, Color color) {
  const Region plain = Plain();
  const Region* region = picture ? picture->Find() : &plain;
  uint32_t packed = Packed(color);
  if (!region || packed == 0) return;
  Vertex shape[] = {Corner(*region, corners[0], {0, 0}, packed), Corner(*region, corners[1], {1, 0}, packed),
                    Corner(*region, corners[2], {1, 1}, packed), Corner(*region, corners[3], {0, 1}, packed)};
  Add(region->page, shape);
}

void Painter::DrawMesh(const Picture* picture, std::span<const MeshPoint> points, std::span<const uint16_t> triangles,
                       Color color) {
  const Region plain = Plain();
  const Region* region = picture ? picture->Find() : &plain;
  if (!region) return;
  for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
    Vertex corners[3];
    for (int corner = 0; corner < 3; ++corner) {
      if (triangles[i + corner] >= points.size()) return;
      const MeshPoint& point = points[triangles[i + corner]];
      corners[corner] = Corner(*region, point.at, point.onPicture, Packed(point.color * color));
    }
    Add(region->page, corners);
  }
}

}  // namespace engine
