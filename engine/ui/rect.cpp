#include "engine/ui/rect.h"

#include "engine/core/by_enum.h"
#include "engine/core/log.h"
#include "engine/core/object.h"

namespace engine {

// A name of EAnchors, or [minX, minY, maxX, maxY].
template <>
struct FieldFormat<Anchors> {
  static void Read(Anchors& value, const Data& from, FieldReader& reader) {
    float four[4];
    if (from.IsList()) {
      if (detail::ReadNumbers(from, reader, four, 4, 4)) value = {{four[0], four[1]}, {four[2], four[3]}};
    } else {
      EAnchors name = EAnchors::Center;
      ReadValue(name, from, reader);
      value = AnchorsOf(name);
    }
  }
  static Data Write(const Anchors& anchors) {
    return Data::List{detail::RealData(anchors.min.x), detail::RealData(anchors.min.y), detail::RealData(anchors.max.x),
                      detail::RealData(anchors.max.y)};
  }
  static Data Schema(Data& definitions) {
    return Data::Members{
        {"anyOf", Data::List{SchemaValue<EAnchors>(definitions), detail::SchemaOfList(detail::SchemaOf("number"))}}};
  }
};

static const Registered<Rect> registered;

Anchors AnchorsOf(EAnchors name) {
  static constexpr ByEnum<EAnchors, Anchors> ALL({{{0.5f, 0.5f}, {0.5f, 0.5f}},
                                                  {{0, 0.5f}, {0, 0.5f}},
                                                  {{1, 0.5f}, {1, 0.5f}},
                                                  {{0.5f, 1}, {0.5f, 1}},
                                                  {{0.5f, 0}, {0.5f, 0}},
                                                  {{0, 1}, {0, 1}},
                                                  {{1, 1}, {1, 1}},
                                                  {{0, 0}, {0, 0}},
                                                  {{1, 0}, {1, 0}},
                                                  {{0, 0}, {0, 1}},
                                                  {{1, 0}, {1, 1}},
                                                  {{0, 1}, {1, 1}},
                                                  {{0, 0}, {1, 0}},
                                                  {{0, 0.5f}, {1, 0.5f}},
                                                  {{0.5f, 0}, {0.5f, 1}},
                                                  {{0, 0}, {1, 1}}});
  return ALL[name];
}

void Rect::Fields(FieldList& f) {
  if (isPlaced) TakeTransform();
  f("anchors", anchors)("pivot", pivot)("position", position)("size", size);
}

// A copy made at a place of its own stays there; otherwise the rectangle's position holds.
void Rect::OnCreated() {
  if (Vec2(transform.LocalPosition()) == Vec2{})
    Place();
  else
    OnParentChanged();
}

void Rect::OnParentChanged() {
  Vec2 local = transform.LocalPosition();
  if (isPlaced && local == placed) return Place();  // moved to the same place in another parent
  position = local - AnchorPoint();
  Place();
}

void Rect::OnTaken(const Component& original) {
  const Rect& from = static_cast<const Rect&>(original);
  anchors = from.anchors;
  pivot = from.pivot;
  size = from.size;
  position = from.position;
  isPlaced = false;
  OnCreated();
}

Rect* Rect::Parent() const { return object.Parent() ? object.Parent()->Get<Rect>() : nullptr; }

Vec2 Rect::Span() const {
  Vec2 share = anchors.max - anchors.min;
  if (share == Vec2{}) return {};
  Rect* parent = Parent();
  if (!parent) return {};
  Vec2 whole = parent->Size();
  return {share.x * whole.x, share.y * whole.y};
}

Vec2 Rect::AnchorPoint() const {
  Rect* parent = Parent();
  if (!parent) return {};
  Box box = parent->LocalBox();
  Vec2 at{Lerp(anchors.min.x, anchors.max.x, pivot.x), Lerp(anchors.min.y, anchors.max.y, pivot.y)};
  return {Lerp(box.min.x, box.max.x, at.x), Lerp(box.min.y, box.max.y, at.y)};
}

Vec2 Rect::Size() const { return size + Span(); }

Vec2 Rect::Position() const {
  if (isPlaced) TakeTransform();
  return position;
}

void Rect::TakeTransform() const {
  Vec2 local = transform.LocalPosition();
  position += local - placed;
  placed = local;
}

void Rect::Place() {
  placed = AnchorPoint() + position;
  isPlaced = true;
  transform.SetLocalPosition({placed, transform.LocalPosition().z});
  transform.Jump();  // the interface has no steps: who starts in one stands where he is put
  Vec2 now = Size();
  if (now == knownSize) return;
  knownSize = now;
  for (Object* child : object.Children())
    if (Rect* rect = child->Get<Rect>(); rect && rect->isPlaced) rect->Changed();
  Resized.Raise();
  if (!object.Parent()) return;
  for (const auto& component : object.Parent()->Components()) component->OnChildrenChanged();
}

void Rect::Changed() {
  if (!isPlaced) return;  // not created yet: the fields wait for it
  TakeTransform();
  Place();
}

void Rect::SetPosition(Vec2 newPosition) {
  if (!IsFinite(newPosition)) return LogOnce(ELog::Error, object.Path() + ": a position that is not finite");
  position = newPosition;
  if (isPlaced) Place();
}

void Rect::SetExtraSize(Vec2 extra) {
  if (!IsFinite(extra)) return LogOnce(ELog::Error, object.Path() + ": a size that is not finite");
  size = extra;
  Changed();
}

void Rect::SetAnchors(const Anchors& newAnchors) {
  if (isPlaced) TakeTransform();
  anchors = newAnchors;
  if (isPlaced) Place();
}

void Rect::SetPivot(Vec2 newPivot) {
  if (isPlaced) TakeTransform();
  pivot = newPivot;
  knownSize = {-1, -1};  // the children stand elsewhere from the new pivot
  if (isPlaced) Place();
}

Margins Rect::GetMargins() const {
  Vec2 at = Position();
  return {at.x - size.x * pivot.x, at.y - size.y * pivot.y, -(at.x + size.x * (1 - pivot.x)),
          -(at.y + size.y * (1 - pivot.y))};
}

void Rect::SetMargins(const Margins& m) {
  size = {-m.left - m.right, -m.bottom - m.top};
  SetPosition({m.left + size.x * pivot.x, m.bottom + size.y * pivot.y});
}

Box Rect::LocalBox() const {
  Vec2 whole = Size();
  Vec2 low{-pivot.x * whole.x, -pivot.y * whole.y};
  return {low, low + whole};
}

bool Rect::Contains(Vec2 world) const { return LocalBox().Contains(transform.ToLocal(world)); }

}  // namespace engine
