// The place and size of a widget in its parent, in interface units. It places its object, at any screen
// shape: the pivot stands at `position` from the anchors, and the size is added to what the anchors span.
#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace engine {

// Two points of the parent, as parts of its size; the same one twice for a fixed size. Templates name them:
// Center Left Right Top Bottom TopLeft TopRight BottomLeft BottomRight, FillLeft FillRight FillTop FillBottom
// for a strip along that side, FillRow FillColumn for one through the middle, Fill; or four numbers.
struct Anchors {
  Vec2 min{0.5f, 0.5f}, max{0.5f, 0.5f};
  bool operator==(const Anchors&) const = default;
};

class Rect : public Component {
 public:
  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnTaken(const Component& original) override;

  Vec2 Size() const;
  float Width() const { return Size().x; }
  float Height() const { return Size().y; }
  void SetSize(Vec2 size);  // whatever the anchors
  void SetWidth(float width) { SetSize({width, Height()}); }
  void SetHeight(float height) { SetSize({Width(), height}); }
  // What the size adds to the anchors' span: the size itself where that is a point.
  Vec2 ExtraSize() const { return size; }
  void SetExtraSize(Vec2 size);

  Vec2 Position() const;  // of the pivot, from its place between the anchors
  void SetPosition(Vec2 position);
  void Move(Vec2 by) { SetPosition(Position() + by); }

  const Anchors& GetAnchors() const { return anchors; }
  void SetAnchors(const Anchors& anchors);  // position and extra size keep their numbers
  Vec2 Pivot() const { return pivot; }
  void SetPivot(Vec2 pivot);

  Margins GetMargins() const;
  void SetMargins(const Margins& margins);  // for anchors that fill

  Box LocalBox() const;  // around the object's own place
  bool Contains(Vec2 world) const;
  Vec2 ToLocal(Vec2 world) const;
  Vec2 ToWorld(Vec2 local) const;
  Rect* Parent() const;

 private:
  Vec2 AnchorPoint() const;  // in the parent's own units
  void Place();              // after any change; passes a new size on to the children

  Anchors anchors;
  Vec2 pivot{0.5f, 0.5f}, position, size{100, 100};
};

}  // namespace engine
