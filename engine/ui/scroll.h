// A window onto a larger content, moved by dragging in the directions it allows, with momentum and soft ends.
#pragma once

#include "engine/core/event.h"
#include "engine/ui/group.h"
#include "engine/ui/touch.h"

namespace engine {

class Rect;

// The content's rectangle must be anchored at its start: at the top, and at the left of a horizontal one.
class Scroll : public Group, public TouchReceiver {
 public:
  Scroll() { clips = true; }

  Event<> OnScroll;  // whenever the content has moved
  bool horizontal = false, vertical = true;
  bool canDrag = true;  // off: only code moves it

  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;

  Rect& Content() const { return *content; }
  // How far the content has moved from its start: 0 to Range() to the right and down.
  Vec2 Offset() const;
  void SetOffset(Vec2 offset);
  Vec2 Range() const;
  Vec2 Part() const;  // of the range: 0 at the start, 1 at the end
  void SetPart(Vec2 part);
  void Show(const Rect& widget);  // moves as little as brings it into the window

  Vec2 Velocity() const { return velocity; }  // units a second
  void SetVelocity(Vec2 newVelocity) { velocity = newVelocity; }
  void Stop() { velocity = {}; }
  bool IsDragged() const { return dragged; }

  bool OnTouched() override;
  bool TakesDrag(Vec2 way) const override;
  void OnDragBegin(const Touch&) override;
  void OnDrag(const Touch& touch) override;
  void OnDragEnd(const Touch&) override { dragged = false; }
  bool OnWheel(Vec2 notches) override;

 private:
  Vec2 Limited(Vec2 offset) const;  // into the range
  void Glide(float seconds);

  Ref<Rect> content;  // the first child if the template names none
  Ref<Object> more;   // shown while there is more below
  Vec2 velocity, lastOffset;
  bool dragged = false;
};

}  // namespace engine
