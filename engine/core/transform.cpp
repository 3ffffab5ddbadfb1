/*
 * Keeps what is local to the parent and works out the world values when they are asked for. A
 * setter writes a local value and calls Changed, which marks the transform and those below it as
 * stale; Updated then calls Update, which climbs through the stale parents. SetPosition and
 * SetAngle turn world values into local ones first, so the local values are the source of the
 * world ones.
 */
#include "engine/core/transform.h"

#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/core/world.h"

namespace engine {

namespace {

bool Refused(const Object& object, bool finite) {
  if (!finite) LogOnce(ELog::Error, object.Path() + ": a place, angle or scale that is not finite");
  return !finite;
}

float Divided(float value, float by) { return by == 0 ? 0 : value / by; }

// A mirror turns what hangs on it the other way round.
float Handed(const Vec3& scale, float degrees) { return scale.x * scale.y < 0 ? -degrees : degrees; }

}  // namespace

void Transform::SetPosition(const Vec3& position) {
  const Object* parent = object.Parent();
  SetLocalPosition(parent ? parent->transform.ToLocal(position) : position);
}

void Transform::SetAngle(float degrees) {
  const Object* parent = object.Parent();
  if (!parent) return SetLocalAngle(degrees);
  const Transform& above = parent->transform;
  // Below a mirrored parent at angle 0, a wanted 30 becomes -30 and is kept as 330. Update mirrors
  // it back: -330 is 30.
  SetLocalAngle(Handed(above.Scale(), degrees - above.Angle()));
}

void Transform::SetLocalPosition(const Vec3& position) {
  if (Refused(object, IsFinite(position)) || position == localPosition) return;
  // Just the first change in a step saves the old place, so several moves in one step still count
  // from where the step began.
  if (positionStep != runningStep) positionBefore = localPosition;
  positionStep = runningStep;
  localPosition = position;
  Changed();
}

void Transform::SetLocalAngle(float degrees) {
  if (Refused(object, std::isfinite(degrees))) return;
  degrees = Angle360(degrees);
  if (degrees == localAngle) return;
  if (angleStep != runningStep) angleBefore = localAngle;
  angleStep = runningStep;
  localAngle = degrees;
  Changed();
}

void Transform::SetLocalScale(const Vec3& scale) {
  if (Refused(object, IsFinite(scale)) || scale == localScale) return;
  localScale = scale;
  Changed();
}

void Transform::TurnAround(Vec2 center, float degrees) {
  Vec3 place = Position();
  SetPosition({center + Rotated(Vec2(place) - center, degrees), place.z});
  SetAngle(Angle() + degrees);
}

Vec3 Transform::ToWorld(const Vec3& local) const {
  Updated();
  Vec2 scaled{local.x * worldScale.x, local.y * worldScale.y};
  return worldPosition + Vec3(worldAngle == 0 ? scaled : Rotated(scaled, worldAngle), local.z * worldScale.z);
}

Vec3 Transform::ToLocal(const Vec3& world) const {
  Updated();
  Vec3 away = world - worldPosition;
  Vec2 turned = worldAngle == 0 ? Vec2(away) : Rotated(away, -worldAngle);
  // A flat axis gives 0 here; dividing by it would give a number that is not finite, which
  // SetLocalPosition refuses.
  return {Divided(turned.x, worldScale.x), Divided(turned.y, worldScale.y), Divided(away.z, worldScale.z)};
}

void Transform::TakeLocal(const Transform& from) {
  localPosition = from.localPosition;
  localAngle = from.localAngle;
  localScale = from.localScale;
  Changed();
}

void Transform::Update() {
  stale = false;
  const Object* parent = object.Parent();
  if (!parent) {
    worldPosition = localPosition;
    worldAngle = localAngle;
    worldScale = localScale;
    return;
  }
  const Transform& above = parent->transform;
  // ToWorld brings the parent up to date, so its world fields can be read directly after this
  // line.
  worldPosition = above.ToWorld(localPosition);
  worldAngle = Angle360(above.worldAngle + Handed(above.worldScale, localAngle));
  worldScale = {above.worldScale.x * localScale.x, above.worldScale.y * localScale.y,
                above.worldScale.z * localScale.z};
}

// All below a stale transform is stale and listed already, so a second change stops at once.
void Transform::Changed() {
  ++version;
  if (watched && !listed) {
    listed = true;
    object.world.moved.push_back(this);
  }
  if (stale) return;
  stale = true;
  for (Object* child : object.Children()) child->transform.Changed();
}

void Transform::Watch() {
  // Changed stops at a stale parent. Were this transform left stale, the next change above might
  // not reach it, and it would not be listed.
  Updated();
  watched = true;
}

}  // namespace engine
