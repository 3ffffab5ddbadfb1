#include "engine/render/ribbon.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

// To the left of the way at a point, long enough for a corner to keep the width of the strip. One that ends where it
// began is closed there.
Vec2 Across(const std::vector<Ribbon::Point>& points, size_t i) {
  size_t last = points.size() - 1;
  bool closed = last > 1 && points[0].at == points[last].at;
  auto way = [&](size_t from) { return (points[from + 1].at - points[from].at).Normalized(); };
  Vec2 in = i > 0 ? way(i - 1) : closed ? way(last - 1) : Vec2{};
  Vec2 out = i < last ? way(i) : closed ? way(0) : Vec2{};
  if (in == Vec2{}) in = out;
  if (out == Vec2{}) out = in;
  Vec2 along = (in + out).Normalized();
  if (along == Vec2{}) along = in;  // it turns back
  return Vec2{-along.y, along.x} / std::max(along.Dot(in), 0.5f);
}

}  // namespace

void Ribbon::Draw(Painter& painter, const Picture* picture) const {
  static const uint16_t TWO_TRIANGLES[] = {0, 1, 2, 0, 2, 3};
  for (size_t i = 0; i + 1 < points.size(); ++i) {
    const Point &a = points[i], &b = points[i + 1];
    Vec2 acrossA = Across(points, i) * (a.width / 2), acrossB = Across(points, i + 1) * (b.width / 2);
    // Only near its bends does the strip lean, else the picture would lean all along.
    Vec2 way = b.at - a.at, side = Vec2{-way.y, way.x}.Normalized() / 2;
    float distance = way.Length();
    auto across = [&](float share) {
      float width = std::max(Lerp(a.width, b.width, share), 1e-6f),
            fromBend = std::min(share, 1 - share) * distance / width;
      return Lerp(share < 0.5f ? acrossA : acrossB, side * width, std::min(fromBend, 1.0f));
    };
    // Cut where the picture begins anew, for a page has no repeats.
    float length = b.along - a.along, begin = a.along;
    do {
      float end = length > 0 ? std::min(std::floor(begin) + 1, b.along) : b.along;
      float from = length > 0 ? (begin - a.along) / length : 0, to = length > 0 ? (end - a.along) / length : 1;
      float u = begin - std::floor(begin), v = length > 0 ? u + end - begin : u;
      Vec2 start = Lerp(a.at, b.at, from), stop = Lerp(a.at, b.at, to);
      Vec2 startAcross = across(from), stopAcross = across(to);
      Color startColor = engine::Lerp(a.color, b.color, from), stopColor = engine::Lerp(a.color, b.color, to);
      MeshPoint corners[] = {{start - startAcross, {u, 0}, startColor},
                             {stop - stopAcross, {v, 0}, stopColor},
                             {stop + stopAcross, {v, 1}, stopColor},
                             {start + startAcross, {u, 1}, startColor}};
      painter.DrawMesh(picture, corners, TWO_TRIANGLES);
      begin = end;
    } while (begin < b.along);
  }
}

}  // namespace engine
