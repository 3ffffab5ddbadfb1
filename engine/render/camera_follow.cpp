#include "engine/render/camera_follow.h"

#include <algorithm>
#include <cmath>

#include "engine/render/camera.h"
#include "engine/render/drawable.h"
#include "engine/time/clock.h"

namespace engine {

static const Registered<CameraFollow> registered;

namespace {

bool IsInside(Vec2 p, const std::vector<Vec2>& polygon) {
  bool inside = false;
  for (size_t i = 0, j = polygon.size() - 1; i < polygon.size(); j = i++) {
    Vec2 a = polygon[i], b = polygon[j];
    if ((a.y > p.y) != (b.y > p.y) && p.x < a.x + (b.x - a.x) * (p.y - a.y) / (b.y - a.y)) inside = !inside;
  }
  return inside;
}

Vec2 NearestOnEdge(Vec2 p, const std::vector<Vec2>& polygon) {
  Vec2 nearest = polygon.front();
  for (size_t i = 0, j = polygon.size() - 1; i < polygon.size(); j = i++) {
    Vec2 way = polygon[i] - polygon[j];
    float along = std::clamp((p - polygon[j]).Dot(way) / std::max(way.SquaredLength(), 1e-9f), 0.0f, 1.0f);
    Vec2 point = polygon[j] + way * along;
    if ((point - p).SquaredLength() < (nearest - p).SquaredLength()) nearest = point;
  }
  return nearest;
}

// Into a range, or to its middle where it is too small.
float Into(float value, float low, float high) { return low > high ? (low + high) / 2 : std::clamp(value, low, high); }

// A swing that never looks like one.
Vec2 Sway(double swings) {
  double t = swings * 2 * PI;
  return {float(std::sin(t) + std::sin(t * 0.618 + 1)) / 2, float(std::sin(t * 0.83 + 2) + std::sin(t * 1.37)) / 2};
}

}  // namespace

void CameraFollow::Shake(float seconds, float newAmplitude, float newFrequency) {
  shaking = {seconds, std::max(seconds, 0.001f), newAmplitude, newFrequency};
}

void CameraFollow::Zoom(float size, float seconds) {
  Camera& camera = object.Need<Camera>();
  zoomFrom = camera.Size();
  zoomTo = size;
  zoomSeconds = seconds;
  zoomed = 0;
  if (seconds <= 0) camera.SetSize(size);
}

void CameraFollow::OnLateFrame() {
  Camera& camera = object.Need<Camera>();
  if (zoomed < zoomSeconds) {
    zoomed = std::min(zoomed + DeltaTime(), zoomSeconds);
    float t = zoomed / zoomSeconds;
    camera.SetSize(Lerp(zoomFrom, zoomTo, t * t * (3 - 2 * t)));
  }
  Follow();
  swings += DeltaTime() * frequency;
  camera.shake = Sway(swings) * amplitude;
  if (shaking.left > 0) {
    shaking.swings += DeltaTime() * shaking.frequency;
    camera.shake += Sway(shaking.swings) * (shaking.amplitude * shaking.left / shaking.seconds);
    shaking.left -= DeltaTime();
  }
}

void CameraFollow::Follow() {
  Vec3 place = transform.Position();
  Vec2 middle = place;
  if (target) {
    float share = delay > 0 ? 1 - std::exp(-3 * DeltaTime() / delay) : 1;
    middle = Lerp(middle, DrawnPosition(target->transform), share);
  }
  if (!confiner.empty()) middle = Confined(middle, object.Need<Camera>());
  transform.SetPosition({middle, place.z});
}

// First into the polygon's own box, which is all for a rectangle, then each corner back over the nearest edge.
Vec2 CameraFollow::Confined(Vec2 middle, const Camera& camera) const {
  Vec2 half = confinesEdges ? camera.View().Size() / 2 : Vec2{};
  Box around{confiner[0], confiner[0]};
  for (Vec2 p : confiner) {
    around.min = {std::min(around.min.x, p.x), std::min(around.min.y, p.y)};
    around.max = {std::max(around.max.x, p.x), std::max(around.max.y, p.y)};
  }
  middle = {Into(middle.x, around.min.x + half.x, around.max.x - half.x),
            Into(middle.y, around.min.y + half.y, around.max.y - half.y)};
  for (int round = 0; round < 8; ++round) {
    Vec2 before = middle;
    for (Vec2 corner : {-half, Vec2{half.x, -half.y}, half, Vec2{-half.x, half.y}})
      if (Vec2 p = middle + corner; !IsInside(p, confiner)) middle += NearestOnEdge(p, confiner) - p;
    if ((middle - before).SquaredLength() < 1e-8f) break;
  }
  return middle;
}

void CameraFollow::Fields(FieldList& f) {
  f("target", target)("delay", delay)("confiner", confiner)("confinesEdges", confinesEdges);
  f("amplitude", amplitude)("frequency", frequency);
}

}  // namespace engine
