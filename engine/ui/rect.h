// The place and size of a widget in its parent, in interface units. It places its object, at any screen shape:
// the pivot stands at `position` from the anchors, and the size is added to what the anchors span.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/core/math.h"

namespace engine {

// Two points of the parent, as parts of its size; the same one twice for a widget of fixed size. Templates name
// them by EAnchors or give [minX, minY, maxX, maxY].
struct Anchors {
  Vec2 min{0.5f, 0.5f}, max{0.5f, 0.5f};
  bool operator==(const Anchors&) const = default;
};
// A point, a strip along a side (FillTop) or through the middle (FillRow), or all.
enum class EAnchors {
  Center,
  Left,
  Right,
  Top,
  Bottom,
  TopLeft,
  TopRight,
  BottomLeft,
  BottomRight,
  FillLeft,
  FillRight,
  FillTop,
  FillBottom,
  FillRow,
  FillColumn,
  Fill
};
Anchors AnchorsOf(EAnchors name);

class Rect : public Component {
 public:
  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnParentChanged() override;
  void OnTaken(const Component& original) override;

  Vec2 Size() const;
  float Width() const { return Size().x; }
  float Height() const { return Size().y; }
  void SetSize(Vec2 newSize) { SetExtraSize(newSize - Span()); }  // whatever the anchors
  void SetWidth(float width) { SetSize({width, Height()}); }
  void SetHeight(float height) { SetSize({Width(), height}); }
  // What is added to the anchors' span: the size itself where that is a point.
  Vec2 ExtraSize() const { return size; }
  void SetExtraSize(Vec2 extra);
  Event<> Resized;

  Vec2 Position() const;  // of the pivot, from its place between the anchors
  void SetPosition(Vec2 newPosition);
  void Move(Vec2 by) { SetPosition(Position() + by); }

  const Anchors& GetAnchors() const { return anchors; }
  void SetAnchors(const Anchors& newAnchors);  // position and extra size keep their numbers
  void SetAnchors(EAnchors name) { SetAnchors(AnchorsOf(name)); }
  Vec2 Pivot() const { return pivot; }
  void SetPivot(Vec2 newPivot);

  // How far the sides stand inside the anchors' span.
  Margins GetMargins() const;
  void SetMargins(const Margins& margins);

  Box LocalBox() const;  // around the object's own place
  bool Contains(Vec2 world) const;
  Rect* Parent() const;

 private:
  Vec2 Span() const;           // of the anchors, in the parent
  Vec2 AnchorPoint() const;    // where position 0 is, in the parent's own units
  void TakeTransform() const;  // others move the object too: what they wrote becomes the position
  void Place();
  void Changed();

  Anchors anchors;
  Vec2 pivot{0.5f, 0.5f}, size;
  mutable Vec2 position, placed;  // `placed`: what this has last written to the transform
  bool isPlaced = false;
  Vec2 knownSize;
};

}  // namespace engine
