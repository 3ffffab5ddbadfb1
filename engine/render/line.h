// Lines through points: laser beams, ropes, lightning, paths; and the trail that an object leaves behind.
#pragma once

#include <deque>
#include <vector>

#include "engine/core/asset.h"
#include "engine/render/drawable.h"
#include "engine/render/picture.h"

namespace engine {

class LineRenderer : public Drawable {
 public:
  std::vector<Vec2> points;
  bool inWorld = false;                      // else the points move and turn with the object
  float startWidth = 0.1f, endWidth = 0.1f;  // world units
  Color endColor;                            // the colour runs from `color` to this, multiplied
  Asset<Picture> picture;                    // lies along the line, its height across; none draws a plain line
  float repeat = 0;                          // world units of a picture's length; 0 stretches it once over the line
  float offset = 0;                          // world units that the picture is moved along the line: beams run by it
  bool closed = false;
  bool glow = false;

  void Draw(Painter& painter) override;
  void Fields(FieldList& f) override;
};

// The way its object has come, fading out.
class Trail : public Drawable {
 public:
  float seconds = 0.3f;  // how long a point of it is seen
  float width = 0.2f;    // at the object; the end is a tip
  Asset<Picture> picture;
  bool glow = false;

  void Clear() { points.clear(); }  // after a jump to another place

  void OnEnabled() override { Clear(); }
  void OnFrame() override;
  void Draw(Painter& painter) override;
  void Fields(FieldList& f) override;

 private:
  struct Point {
    Vec2 at;
    float age;
  };
  std::deque<Point> points;  // the newest first
};

}  // namespace engine
