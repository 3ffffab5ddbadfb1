/*
 * Moves a body along a chain of curves between ground points, or straight on once it is knocked
 * off. Begin resets the whole state, and Move then picks hop or slide each frame until IsOver.
 * While hopping, Probe keeps noting the wall ahead, so that a slide already has its direction; if
 * no wall was seen, that is zero and the body stays put.
 */
#include "game/enemy/bullets/hops.h"

#include <algorithm>

#include "engine/time/clock.h"
#include "game/core/utils/geometry.h"
#include "game/enemy/looks/small_effects.h"

namespace ZD {

using engine::Vec2;

void Hops::Fields(engine::FieldList& f) {
  f("OffsetCoefficient", OffsetCoefficient)("TimeForBounce", TimeForBounce)("Width", Width);
  f("SpeedBounce", SpeedBounce)("HeSoSpeed", HeSoSpeed)("SpeedVaCham", SpeedVaCham)("TimeTonTai", TimeTonTai);
  f("layer", layer)("nReflections", nReflections);
}

void Hops::Begin(Vec2 from, Vec2 to) { way = {.from = from, .to = to, .wall = to}; }

bool Hops::IsOver() const {
  // Shares {0, 0.5, 1} make two hops: it is over when hopsDone is 1 short of their number.
  return way.controller ? way.hopsDone + 1 >= std::ssize(OffsetCoefficient) : way.slid >= TimeTonTai;
}

Vec2 Hops::Point(int index) const {
  return index == 0 ? way.from : way.from + (way.to - way.from) * OffsetCoefficient.at(index);
}

void Hops::Move(engine::Transform& body) {
  if (IsOver()) return;
  if (way.controller) return Hop(body);
  body.SetPosition(Vec2(body.Position()) + way.inDirection * (engine::DeltaTime() * SpeedVaCham));
  way.slid += engine::DeltaTime();
}

void Hops::MakeFor(Vec2 to) {
  const float done = OffsetCoefficient.at(way.hopsDone);
  if (done >= 1) return;
  // Solves Point for a new start. Standing at 4 with half the way done and a new end at 10, the
  // start becomes (4 - 5) / 0.5 = -2, and -2 + 12 * 0.5 is 4 again. A share of 1 would divide by
  // zero, hence the return above.
  way.from = (Point(way.hopsDone) - to * done) / (1 - done);  // so that the ground it stands on stays the same
  way.to = to;
}

void Hops::Hop(engine::Transform& body) {
  const float step = engine::DeltaTime();
  const Vec2 a = Point(way.hopsDone), b = Point(way.hopsDone + 1);
  way.progress += step * way.pace * HeSoSpeed;
  // The pace isn't reset between hops, so each arc starts as fast as the last one ended.
  way.pace += step * SpeedBounce;
  const Vec2 bulge = Helper::GetPerpendicular2D(b - a).Normalized() * Width;
  body.SetPosition(LibQuorr::QuandraticCuver(a, (a + b) / 2 + bulge, b, way.progress));
  Probe(body.Position());
  if (way.progress < TimeForBounce - step) return;
  ++way.hopsDone;
  way.progress = 0;
}

void Hops::Probe(Vec2 place) {
  const Vec2 ahead = (way.to - way.from).Normalized();
  const engine::Hit hit = engine::CastRay(place, ahead, 100, layer);
  if (!hit) return;
  way.wall = hit.point;
  // Mirrors the way at the wall: ahead (1, 0) against a normal of (-1, 0) gives (-1, 0). Zero
  // reflections count as one, which is odd.
  way.inDirection = std::max(nReflections, 1) % 2 ? ahead : ahead - hit.normal * (2 * ahead.Dot(hit.normal));
}

}  // namespace ZD
