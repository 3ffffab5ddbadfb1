#include "engine/render/line.h"

#include <algorithm>
#include <cmath>

#include "engine/core/object.h"
#include "engine/render/ribbon.h"
#include "engine/time/clock.h"

namespace engine {

static const Registered<LineRenderer> registeredLine;
static const Registered<Trail> registeredTrail;

void LineRenderer::Draw(Painter& painter) {
  if (inWorld) painter.UseWorld();
  painter.SetGlow(glow);
  std::vector<Vec2> way = points;
  if (closed && way.size() > 2) way.push_back(way.front());
  Ribbon ribbon;
  float length = 0, along = 0;
  for (size_t i = 1; i < way.size(); ++i) length += (way[i] - way[i - 1]).Length();
  if (length <= 0) return;
  for (size_t i = 0; i < way.size(); ++i) {
    if (i) along += (way[i] - way[i - 1]).Length();
    float share = along / length;
    ribbon.points.push_back({way[i], Lerp(startWidth, endWidth, share), color * Lerp(Color(), endColor, share),
                             repeat > 0 ? (along - offset) / repeat : share});
  }
  ribbon.Draw(painter, Picture::Shown(picture));
}

void LineRenderer::Fields(FieldList& f) {
  Drawable::Fields(f);
  f("points", points)("inWorld", inWorld)("startWidth", startWidth)("endWidth", endWidth)("endColor", endColor);
  f("picture", picture)("repeat", repeat)("offset", offset)("closed", closed)("glow", glow);
}

void Trail::OnFrame() {
  for (Point& point : points) point.age += DeltaTime();
  // The tip dries up between its last two points, so that it does not jump.
  while (points.size() > 1 && points[points.size() - 2].age >= seconds) points.pop_back();
  Vec2 here = DrawnPosition(transform);
  if (points.size() < 2 || (points[1].at - here).Length() > width / 2)
    points.push_front({here, 0});
  else
    points.front() = {here, 0};
}

void Trail::Draw(Painter& painter) {
  painter.UseWorld();
  painter.SetGlow(glow);
  Ribbon ribbon;
  for (const Point& point : points) {
    float left = std::clamp(1 - point.age / seconds, 0.0f, 1.0f);
    ribbon.points.push_back({point.at, width * left, color.WithAlpha(color.a * left), 1 - left});
  }
  ribbon.Draw(painter, Picture::Shown(picture));
}

void Trail::Fields(FieldList& f) {
  Drawable::Fields(f);
  f("seconds", seconds)("width", width)("picture", picture)("glow", glow);
}

}  // namespace engine
