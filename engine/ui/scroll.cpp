#include "engine/ui/scroll.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/time/clock.h"
#include "engine/ui/rect.h"

namespace engine {

static const Registered<Scroll> registered;

namespace {
constexpr float FRICTION = 2.2f;         // share of the speed lost a second, in powers of e
constexpr float PULL_BACK = 12;          // of the way back from beyond an end, likewise
constexpr float SLOWEST = 12;            // units a second; below it the content rests
constexpr float STOPPED_BY_TOUCH = 250;  // a touch on content that moves faster only stops it
constexpr float WHEEL_STEP = 90;
constexpr float LAST_UNITS = 16;  // no more than the margin below a text
}  // namespace

void Scroll::Fields(FieldList& f) {
  Group::Fields(f);
  f("OnScroll", OnScroll)("content", content)("horizontal", horizontal)("vertical", vertical)("canDrag", canDrag);
  f("more", more);
}

void Scroll::OnCreated() {
  if (!content) content = object.Children().empty() ? nullptr : object.Children()[0]->Get<Rect>();
  if (!content) ThrowMissing("the content of a scroll");
  lastOffset = Offset();
}

Vec2 Scroll::Offset() const {
  Vec2 at = content->Position();
  return {-at.x, at.y};
}

void Scroll::SetOffset(Vec2 offset) {
  Vec2 old = Offset();
  content->SetPosition({horizontal ? -offset.x : -old.x, vertical ? offset.y : old.y});
}

Vec2 Scroll::Range() const {
  Vec2 over = content->Size() - object.Need<Rect>().Size();
  return {horizontal ? std::max(over.x, 0.0f) : 0, vertical ? std::max(over.y, 0.0f) : 0};
}

Vec2 Scroll::Part() const {
  Vec2 range = Range(), offset = Offset();
  return {range.x > 0 ? offset.x / range.x : 0, range.y > 0 ? offset.y / range.y : 0};
}

void Scroll::SetPart(Vec2 part) {
  Vec2 range = Range();
  Stop();
  SetOffset({range.x * part.x, range.y * part.y});
}

Vec2 Scroll::Limited(Vec2 offset) const {
  Vec2 range = Range();
  return {std::clamp(offset.x, 0.0f, range.x), std::clamp(offset.y, 0.0f, range.y)};
}

void Scroll::Show(const Rect& widget) {
  Box window = object.Need<Rect>().LocalBox(), box = widget.LocalBox();
  Vec2 low = transform.ToLocal(widget.transform.ToWorld(box.min));
  Vec2 high = transform.ToLocal(widget.transform.ToWorld(box.max));
  Vec2 by{std::max(high.x - window.max.x, 0.0f) + std::min(low.x - window.min.x, 0.0f),
          std::min(high.y - window.max.y, 0.0f) + std::max(low.y - window.min.y, 0.0f)};
  Stop();
  SetOffset(Limited(Offset() + Vec2{by.x, -by.y}));
}

bool Scroll::OnTouched() {
  bool ran = velocity.Length() > STOPPED_BY_TOUCH;
  Stop();
  return ran;
}

bool Scroll::TakesDrag(Vec2 way) const {
  if (!canDrag || way == Vec2{}) return false;
  return std::abs(way.x) > std::abs(way.y) ? horizontal : vertical;
}

void Scroll::OnDragBegin(const Touch&) {
  dragged = true;
  Stop();
}

// Beyond an end the content follows the finger ever less.
void Scroll::OnDrag(const Touch& touch) {
  Vec2 moved = touch.Moved(transform), offset = Offset(), beyond = offset - Limited(offset);
  Vec2 window = object.Need<Rect>().Size();
  auto follow = [](float move, float beyond, float room) {
    return move * beyond <= 0 ? move : move * 0.5f * std::max(0.0f, 1 - 2 * std::abs(beyond) / room);
  };
  SetOffset(offset + Vec2{follow(-moved.x, beyond.x, window.x), follow(moved.y, beyond.y, window.y)});
}

bool Scroll::OnWheel(Vec2 notches) {
  if (!canDrag || Range() == Vec2{}) return false;
  Stop();
  bool sideways = !vertical;  // a mouse has one wheel
  SetOffset(Limited(Offset() - Vec2{sideways ? notches.y : -notches.x, notches.y} * WHEEL_STEP));
  return true;
}

void Scroll::OnLateFrame() {
  if (more) more->SetActive(Range().y - Offset().y > LAST_UNITS);
  float seconds = RealDeltaTime();
  if (seconds <= 0) return;
  Vec2 offset = Offset();
  if (dragged)
    velocity = Lerp(velocity, (offset - lastOffset) / seconds, std::min(1.0f, seconds * 20));
  else if (velocity != Vec2{} || offset != Limited(offset))
    Glide(seconds);
  offset = Offset();
  if (offset == lastOffset) return;
  lastOffset = offset;
  OnScroll.Raise();
}

void Scroll::Glide(float seconds) {
  Vec2 offset = Offset() + velocity * seconds;
  Vec2 wanted = Limited(offset), back = wanted - offset;
  velocity *= std::exp(-FRICTION * seconds);
  if (back.x != 0) velocity.x = 0;
  if (back.y != 0) velocity.y = 0;
  if (velocity.Length() < SLOWEST) velocity = {};
  SetOffset(back.Length() < 0.5f ? wanted : offset + back * (1 - std::exp(-PULL_BACK * seconds)));
}

}  // namespace engine
