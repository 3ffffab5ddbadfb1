// Where an object stands, local to its parent and in the world. Turns about z only; a mirror is a scale of -1.
#pragma once

#include "engine/core/math.h"

namespace engine {

class Object;

class Transform {
 public:
  explicit Transform(Object& object) : object(object) {}

  const Vec3& Position() const { return Updated().worldPosition; }
  float Angle() const { return Updated().worldAngle; }  // in [0, 360)
  const Vec3& Scale() const { return Updated().worldScale; }
  const Vec3& LocalPosition() const { return localPosition; }
  float LocalAngle() const { return localAngle; }
  const Vec3& LocalScale() const { return localScale; }

  // A value that is not finite is logged and not taken.
  void SetPosition(const Vec3& position);
  void SetAngle(float degrees);
  void SetLocalPosition(const Vec3& position);
  void SetLocalAngle(float degrees);
  void SetLocalScale(const Vec3& scale);
  void SetScale(float scale) { SetLocalScale({scale, scale, 1}); }
  void Move(const Vec3& by) { SetPosition(Position() + by); }
  void Turn(float degrees) { SetLocalAngle(localAngle + degrees); }
  void TurnAround(Vec2 center, float degrees);

  // The object's own axes in the world. Setting one turns the object.
  Vec2 Right() const { return Direction(Angle()); }
  Vec2 Up() const { return Direction(Angle() + 90); }
  void SetRight(Vec2 direction) { SetAngle(AngleOf(direction)); }
  void SetUp(Vec2 direction) { SetAngle(AngleOf(direction) - 90); }

  Vec3 ToWorld(const Vec3& local) const;
  Vec3 ToLocal(const Vec3& world) const;

  // Raised by every change of the place in the world; whoever caches something of it compares this.
  uint32_t Version() const { return Updated().version; }
  // From now on World::TakeMoved lists the object once after each change.
  void Watch();

  // What moves in physics steps is drawn between its local places before and after the last one.
  bool MovedInStep() const { return positionStep == lastStep || angleStep == lastStep; }
  const Vec3& PositionBeforeStep() const { return positionStep == lastStep ? positionBefore : localPosition; }
  float AngleBeforeStep() const { return angleStep == lastStep ? angleBefore : localAngle; }
  // A jump to another place in a step: drawn there at once. Appearing and changing the parent are jumps, too.
  void Jump() { positionStep = angleStep = 0; }
  // The world says which step runs, then that none does.
  static void BeginStep(int number) { runningStep = lastStep = number; }
  static void EndSteps() { runningStep = 0; }

  Object& object;

 private:
  friend class Object;
  friend class ObjectCopier;
  friend class World;
  const Transform& Updated() const {
    if (stale) const_cast<Transform*>(this)->Update();
    return *this;
  }
  void TakeLocal(const Transform& from);
  void Update();   // the world values from the parent's
  void Changed();  // marks this and all below as stale, and lists the watched ones

  Vec3 localPosition, worldPosition;
  Vec3 localScale{1, 1, 1}, worldScale{1, 1, 1};
  float localAngle = 0, worldAngle = 0;
  Vec3 positionBefore;
  float angleBefore = 0;
  int positionStep = 0, angleStep = 0;  // of their last change; 0 outside of steps
  static inline int runningStep = 0, lastStep = -1;
  uint32_t version = 0;
  bool stale = false, watched = false, listed = false;
};

}  // namespace engine
