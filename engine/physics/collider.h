// The shapes by which objects touch. A trigger reports what enters it; a solid collider also stops and pushes
// others. Switching a collider on over something enters it at the next step; switching it off exits at once.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/physics/shape.h"

namespace engine {

class Body;

class Collider : public Component {
 public:
  Collider();

  bool IsTrigger() const { return isTrigger; }
  void SetTrigger(bool on);
  Vec2 Offset() const { return offset; }
  void SetOffset(Vec2 place);

  // Rises with each collider made: of two, the older one has the lower age.
  int Age() const { return age; }
  // The body that carries it, on its own object or above. None for what stands or is moved by position alone.
  Body* GetBody() const;

  // As it stands now, also while it is switched off.
  Box Bounds() const;
  Vec2 Center() const { return Bounds().Center(); }
  Vec2 ClosestPoint(Vec2 point) const;  // the point itself when it is inside
  bool Covers(Vec2 point) const;

  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnParentChanged() override { knowsBody = false; }

 protected:
  // The shape in the object's own coordinates, before its scale.
  virtual void Outline(Shape& shape) const = 0;
  void Changed();  // to be called after each change of the outline
  // A value that is not finite is logged and not taken.
  bool Accepts(Vec2 value) const;

  Vec2 offset;

 private:
  friend class Body;
  friend class Physics;
  friend class Solids;
  // The shape around the object's position, scaled and turned as the object is now.
  const Shape& Placed() const;

  mutable Shape placed;
  mutable Vec2 placedScale;
  mutable float placedAngle = 0;
  mutable bool isPlaced = false;
  bool isTrigger = false;
  mutable Ref<Body> body;
  mutable bool knowsBody = false;
  int place = -1;               // in the physics world; -1 while switched off
  int age;                      // the order in which colliders were made
  Collider* sibling = nullptr;  // the next one on the same object that is switched on
};

class CircleCollider : public Collider {
 public:
  float Radius() const { return radius; }
  void SetRadius(float length);
  void Fields(FieldList& f) override;

 protected:
  void Outline(Shape& shape) const override;

 private:
  float radius = 0.5f;
};

// One that has a width and a height.
class SizedCollider : public Collider {
 public:
  Vec2 Size() const { return size; }
  void SetSize(Vec2 lengths);
  void Fields(FieldList& f) override;

 protected:
  explicit SizedCollider(Vec2 size) : size(size) {}

  Vec2 size;
};

class BoxCollider : public SizedCollider {
 public:
  BoxCollider() : SizedCollider({1, 1}) {}

 protected:
  void Outline(Shape& shape) const override;
};

// A box with round ends at its short sides.
class CapsuleCollider : public SizedCollider {
 public:
  CapsuleCollider() : SizedCollider({1, 2}) {}

 protected:
  void Outline(Shape& shape) const override;
};

// Any outline that does not cross itself, also with hollow sides.
class PolygonCollider : public Collider {
 public:
  const std::vector<Vec2>& Points() const { return points; }
  void SetPoints(std::vector<Vec2> outline);
  void Fields(FieldList& f) override;
  void OnCreated() override;

 protected:
  void Outline(Shape& shape) const override;

 private:
  void Cut();

  std::vector<Vec2> points;
  Shape pieces;
};

}  // namespace engine
