/*
 * Answers casts and overlap questions in two stages. The space first yields the items whose boxes
 * may meet the box of the question, then each item's shape is tested exactly, in coordinates
 * relative to the item's position. Both kinds of question collect hits in one form, so a single
 * ordering by distance and then age serves them all. Lists come from Found, which hands their
 * memory on to later queries.
 */
#include "engine/physics/query.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/physics/collider.h"
#include "engine/physics/physics.h"

namespace engine {

namespace {

bool IsLeftOut(const Item& item, const Object* except) {
  return except && (&item.collider->object == except || item.collider->object.IsBelow(*except));
}

// Calls `visit` with all items that may meet a box.
template <class Visit>
void ForItems(const Box& box, LayerMask mask, const Object* except, Visit visit) {
  // A NaN or infinite place ends here, so the question simply finds nothing.
  if (!IsFinite(box.Center())) return;
  // Now has to come before Find: it brings the space up to date with objects moved since the last
  // step.
  const Space& space = World::Current().Part<Physics>().Now(mask);
  Found<int> places;
  space.Find(box, mask, places.items);
  for (int place : places)
    if (!IsLeftOut(space[place], except)) visit(space[place]);
}

struct Way {
  Vec2 origin, direction;
  float length, radius;

  // The direction becomes a unit vector, so distances are world units whatever its length was. A
  // negative or NaN length turns into 0.
  Way(Vec2 origin, Vec2 towards, float length, float radius)
      : origin(origin),
        direction(towards.Normalized()),
        length(length > 0 ? length : 0),
        radius(std::max(radius, 0.0f)) {
    // Without a direction there is no way to go, only the origin to test. `this->` is needed
    // because the parameter hides the member.
    if (direction == Vec2{}) this->length = 0;
  }
  Box Bounds() const {
    // An endless way along an axis must not multiply 0 by infinity.
    Vec2 end = origin + direction * std::min(length, 1e6f);
    Vec2 rim{radius, radius};
    return {Vec2{std::min(origin.x, end.x), std::min(origin.y, end.y)} - rim,
            Vec2{std::max(origin.x, end.x), std::max(origin.y, end.y)} + rim};
  }
};

void CastAll(const Way& way, LayerMask mask, const Object* except, std::vector<Hit>& into) {
  ForItems(way.Bounds(), mask, except, [&](const Item& item) {
    Touched touched;
    if (!item.shape->Cast(way.origin - item.position, way.radius, way.direction, way.length, touched)) return;
    Vec2 center = touched.center + item.position;
    // Steps from the circle's centre back against the normal: centre 4, normal -1 and radius 0.5
    // give 4.5. A cast that began inside has no such point and reports its origin.
    Vec2 point = touched.distance > 0 ? center - touched.normal * way.radius : way.origin;
    into.push_back({item.collider, point, touched.normal, center, touched.distance});
  });
}

void InAll(const Convex& area, Vec2 center, LayerMask mask, const Object* except, std::vector<Hit>& into) {
  Box around = area.Bounds();
  ForItems({center + around.min, center + around.max}, mask, except, [&](const Item& item) {
    if (!item.shape->Touches(area, center - item.position)) return;
    // When the centre lies inside the shape this is the centre itself, so the distance is 0 and
    // such colliders sort first, by age.
    Vec2 point = item.position + item.shape->ClosestPoint(center - item.position);
    into.push_back({item.collider, point, {}, center, (point - center).Length()});
  });
}

// Without the age, equal distances would come out in whatever order the space gave.
bool IsBefore(const Hit& a, const Hit& b) {
  return a.distance != b.distance ? a.distance < b.distance : a.collider->Age() < b.collider->Age();
}

Hit First(const std::vector<Hit>& hits) { return hits.empty() ? Hit{} : *std::ranges::min_element(hits, IsBefore); }

Found<Collider*> Sorted(std::vector<Hit>& hits) {
  std::ranges::sort(hits, IsBefore);
  Found<Collider*> colliders;
  for (const Hit& hit : hits) colliders.items.push_back(hit.collider);
  return colliders;
}

}  // namespace

Hit CastRay(Vec2 origin, Vec2 direction, float length, LayerMask mask, const Object* except) {
  return CastCircle(origin, 0, direction, length, mask, except);
}

Hit CastLine(Vec2 from, Vec2 to, LayerMask mask, const Object* except) {
  return CastRay(from, to - from, (to - from).Length(), mask, except);
}

Hit CastCircle(Vec2 origin, float radius, Vec2 direction, float length, LayerMask mask, const Object* except) {
  Found<Hit> hits;
  CastAll({origin, direction, length, radius}, mask, except, hits.items);
  return First(hits.items);
}

Found<Hit> CastRayAll(Vec2 origin, Vec2 direction, float length, LayerMask mask, const Object* except) {
  return CastCircleAll(origin, 0, direction, length, mask, except);
}

Found<Hit> CastCircleAll(Vec2 origin, float radius, Vec2 direction, float length, LayerMask mask,
                         const Object* except) {
  Found<Hit> hits;
  CastAll({origin, direction, length, radius}, mask, except, hits.items);
  std::ranges::sort(hits.items, IsBefore);
  return hits;
}

Found<Collider*> InCircle(Vec2 center, float radius, LayerMask mask, const Object* except) {
  Found<Hit> hits;
  // The circle is made around zero and its centre passed apart, since InAll moves the area into
  // the frame of each item.
  InAll(MakeCircle({}, radius), center, mask, except, hits.items);
  return Sorted(hits.items);
}

Found<Collider*> InBox(Vec2 center, Vec2 size, float angle, LayerMask mask, const Object* except) {
  Found<Hit> hits;
  InAll(Placed(MakeBox({}, size), {1, 1}, angle), center, mask, except, hits.items);
  return Sorted(hits.items);
}

Collider* FirstInCircle(Vec2 center, float radius, LayerMask mask, const Object* except) {
  Found<Hit> hits;
  InAll(MakeCircle({}, radius), center, mask, except, hits.items);
  return First(hits.items).collider;
}

Collider* FirstInBox(Vec2 center, Vec2 size, float angle, LayerMask mask, const Object* except) {
  Found<Collider*> found = InBox(center, size, angle, mask, except);
  // The pointer is copied out before `found` gives its list back.
  return found.empty() ? nullptr : found[0];
}

Collider* AtPoint(Vec2 point, LayerMask mask, const Object* except) {
  // No direction and no length: a collider is hit only when the point lies in it.
  return CastRay(point, {}, 0, mask, except).collider;
}

}  // namespace engine
