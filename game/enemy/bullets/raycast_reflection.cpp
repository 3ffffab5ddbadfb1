/*
 * Casts a ray from the object towards its target and works out the direction after bouncing off
 * the first wall hit.
 */
#include "game/enemy/bullets/raycast_reflection.h"

#include <algorithm>

#include "engine/physics/query.h"
#include "engine/render/line.h"

namespace ZD {

using engine::Vec2;

static const engine::Registered<RaycastReflection> registered;

void RaycastReflection::Fields(engine::FieldList& f) {
  f.Required("target", target)("layer", layer)("nReflections", nReflections);
}

void RaycastReflection::OnCreated() { lineRenderer = Get<engine::LineRenderer>(); }

// It looks closely only while the last frame's ray meets something.
void RaycastReflection::OnFrame() {
  const bool sawWall = !checkPlayed && engine::CastRay(ray.origin, ray.direction, 1000, layer);
  nReflections = std::max(nReflections, 1);
  ray = {transform.Position(), Vec2(target->transform.Position() - transform.Position()).Normalized()};
  if (lineRenderer) lineRenderer->points.assign(nReflections, ray.origin);
  if (sawWall) Reflect();
}

void RaycastReflection::Reflect() {
  const engine::Hit hit = engine::CastRay(ray.origin, ray.direction, 100, layer);
  inDirection = ray.direction;
  if (!hit) return;
  // The loop runs nReflections + 1 times on one normal, and two turns cancel out. With 2,
  // direction (0.6, -0.8) and normal (0, 1) it gives (0.6, 0.8), back, and (0.6, 0.8) again.
  for (int i = 0; i <= nReflections; ++i) inDirection -= hit.normal * (2 * inDirection.Dot(hit.normal));
  ray = {hit.point, inDirection.Normalized()};
  if (!lineRenderer) return;
  // A resize fills just the new places, so the line is first cut to its start; the rest then
  // become the hit point.
  lineRenderer->points.resize(1);
  lineRenderer->points.resize(nReflections + 2, hit.point);
}

}  // namespace ZD
