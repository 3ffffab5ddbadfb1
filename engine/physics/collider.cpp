#include "engine/physics/collider.h"

#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/physics/body.h"
#include "engine/physics/physics.h"

namespace engine {

static const Registered<CircleCollider> circle;
static const Registered<BoxCollider> box;
static const Registered<CapsuleCollider> capsule;
static const Registered<PolygonCollider> polygon;

Collider::Collider() {
  static int count = 0;
  age = ++count;
}

void Collider::Fields(FieldList& f) { f("isTrigger", isTrigger)("offset", offset); }

void Collider::OnCreated() {
  Shape shape;
  Outline(shape);
  if (shape.IsEmpty()) LogError(object.Path() + ":" + std::string(Type().name) + " has no size");
}

void Collider::OnEnabled() { Physics::Of(*this).SwitchOn(*this); }
void Collider::OnDisabled() { Physics::Of(*this).SwitchOff(*this); }

void Collider::SetTrigger(bool on) {
  if (isTrigger == on) return;
  isTrigger = on;
  Changed();
}

void Collider::SetOffset(Vec2 value) {
  if (offset == value || !Accepts(value)) return;
  offset = value;
  Changed();
}

bool Collider::Accepts(Vec2 value) const {
  if (!IsFinite(value)) LogOnce(ELog::Error, object.Path() + ": a collider's size or place is not finite");
  return IsFinite(value);
}

void Collider::Changed() {
  isPlaced = false;
  if (place >= 0) Physics::Of(*this).Changed(*this);
}

Body* Collider::GetBody() const {
  if (!knowsBody) body = object.GetInParents<Body>();
  knowsBody = true;
  return body.Get();
}

const Shape& Collider::Placed() const {
  Vec2 scale = transform.Scale();
  float angle = transform.Angle();
  if (isPlaced && scale == placedScale && angle == placedAngle) return placed;
  static Shape shape;  // its memory is used again
  shape.Clear();
  Outline(shape);
  placed.Place(shape, scale, angle);
  placedScale = scale;
  placedAngle = angle;
  isPlaced = true;
  return placed;
}

Box Collider::Bounds() const {
  Vec2 position = transform.Position();
  const Box& around = Placed().Bounds();
  return {position + around.min, position + around.max};
}

Vec2 Collider::ClosestPoint(Vec2 point) const {
  Vec2 position = transform.Position();
  return position + Placed().ClosestPoint(point - position);
}

bool Collider::Covers(Vec2 point) const { return !Placed().IsEmpty() && ClosestPoint(point) == point; }

void CircleCollider::Fields(FieldList& f) {
  Collider::Fields(f);
  f("radius", radius);
}
void CircleCollider::SetRadius(float length) {
  if (radius == length || !Accepts({length, 0})) return;
  radius = length;
  Changed();
}
void CircleCollider::Outline(Shape& shape) const { shape.Add(MakeCircle(offset, radius)); }

void SizedCollider::Fields(FieldList& f) {
  Collider::Fields(f);
  f("size", size);
}
void SizedCollider::SetSize(Vec2 lengths) {
  if (size == lengths || !Accepts(lengths)) return;
  size = lengths;
  Changed();
}

void BoxCollider::Outline(Shape& shape) const { shape.Add(MakeBox(offset, size)); }

void CapsuleCollider::Outline(Shape& shape) const {
  Vec2 half{std::abs(size.x) / 2, std::abs(size.y) / 2};
  float rim = std::min(half.x, half.y);
  half -= {rim, rim};
  if (half == Vec2{}) return shape.Add(MakeCircle(offset, rim));
  shape.Add({.corners = {offset - half, offset + half}, .count = 2, .rim = rim});
}

void PolygonCollider::Fields(FieldList& f) {
  Collider::Fields(f);
  f("points", points);
}
void PolygonCollider::OnCreated() { Cut(); }
void PolygonCollider::SetPoints(std::vector<Vec2> outline) {
  if (points == outline) return;
  points = std::move(outline);
  Cut();
  Changed();
}
void PolygonCollider::Cut() {
  pieces.Clear();
  std::string mistake;
  if (!AddPolygon(points, pieces, &mistake)) LogError(object.Path() + ":PolygonCollider: " + mistake);
}
void PolygonCollider::Outline(Shape& shape) const {
  for (Convex part : pieces.Parts()) {
    for (int i = 0; i < part.count; ++i) part.corners[i] += offset;
    shape.Add(part);
  }
}

}  // namespace engine
