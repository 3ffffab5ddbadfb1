// Questions to the physics world: on the positions as they are now, triggers included, nearest first, then
// oldest first. Without a mask they leave out areas and bullets. `except` leaves out an object with all below
// it.
#pragma once

#include <utility>
#include <vector>

#include "engine/core/layers.h"
#include "engine/core/math.h"

namespace engine {

class Collider;
class Object;

struct Hit {
  Collider* collider = nullptr;
  Vec2 point;   // where it was touched; the zero point when nothing was
  Vec2 normal;  // away from the collider, against the cast when that began inside
  Vec2 center;  // of the cast circle at the touch
  float distance = 0;
  explicit operator bool() const { return collider != nullptr; }
};

// A list that gives its memory back for the next query, so that asking in every frame allocates nothing.
template <class T>
class Found {
 public:
  Found() {
    if (spare.empty()) return;
    items = std::move(spare.back());
    spare.pop_back();
  }
  Found(Found&& other) noexcept : items(std::move(other.items)) {}
  ~Found() {
    items.clear();
    if (items.capacity() > 0) spare.push_back(std::move(items));
  }
  auto begin() const { return items.begin(); }
  auto end() const { return items.end(); }
  size_t size() const { return items.size(); }
  bool empty() const { return items.empty(); }
  const T& operator[](size_t i) const { return items.at(i); }

  std::vector<T> items;

 private:
  static inline std::vector<std::vector<T>> spare;
};

// A cast that begins inside a collider hits it at distance 0. One without a direction is a test of its
// origin. An endless length is fine.
Hit CastRay(Vec2 origin, Vec2 direction, float length, LayerMask mask = SolidLayers(), const Object* except = nullptr);
Hit CastLine(Vec2 from, Vec2 to, LayerMask mask = SolidLayers(), const Object* except = nullptr);
Hit CastCircle(Vec2 origin, float radius, Vec2 direction, float length, LayerMask mask = SolidLayers(),
               const Object* except = nullptr);
Found<Hit> CastRayAll(Vec2 origin, Vec2 direction, float length, LayerMask mask = SolidLayers(),
                      const Object* except = nullptr);
Found<Hit> CastCircleAll(Vec2 origin, float radius, Vec2 direction, float length, LayerMask mask = SolidLayers(),
                         const Object* except = nullptr);

// One entry a collider; distances are measured from the centre to the collider's closest point.
Found<Collider*> InCircle(Vec2 center, float radius, LayerMask mask = SolidLayers(), const Object* except = nullptr);
Found<Collider*> InBox(Vec2 center, Vec2 size, float angle = 0, LayerMask mask = SolidLayers(),
                       const Object* except = nullptr);
// The first of them, or none.
Collider* FirstInCircle(Vec2 center, float radius, LayerMask mask = SolidLayers(), const Object* except = nullptr);
Collider* FirstInBox(Vec2 center, Vec2 size, float angle = 0, LayerMask mask = SolidLayers(),
                     const Object* except = nullptr);
Collider* AtPoint(Vec2 point, LayerMask mask = SolidLayers(), const Object* except = nullptr);

}  // namespace engine
