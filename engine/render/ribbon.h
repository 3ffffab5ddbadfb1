// A strip along points, for lines and trails.
#pragma once

#include <vector>

#include "engine/render/painter.h"

namespace engine {

struct Ribbon {
  struct Point {
    Vec2 at;
    float width;
    Color color;
    float along;  // in lengths of the picture, which lies along the strip and repeats
  };
  std::vector<Point> points;

  void Draw(Painter& painter, const Picture* picture) const;
};

}  // namespace engine
