// A window onto a larger content, moved by dragging in the directions it allows, with momentum and soft ends.
// What reaches beyond the window is cut off and can't be touched.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/touch.h"

namespace engine {

class Rect;

class Scroll : public Component, public TouchReceiver {
 public:
  Event<> OnScroll;  // whenever the content has moved
  bool horizontal = false, vertical = true;
  bool interactable = true;  // off: only code moves it

  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;

  Rect& Content() const { return *content; }
  // How far the content has moved from its start, in units: 0 to Range() in each direction.
  Vec2 Offset() const;
  void SetOffset(Vec2 offset);
  Vec2 Range() const;
  // The same as a part of the range: 0 at the start (left, top), 1 at the end.
  Vec2 Part() const;
  void SetPart(Vec2 part);
  Vec2 Velocity() const { return velocity; }
  void SetVelocity(Vec2 unitsPerSecond) { velocity = unitsPerSecond; }
  void Stop() { velocity = {}; }
  bool IsDragged() const { return dragged; }
  void Show(const Rect& widget);  // moves as little as needed to have it in the window

  bool TakesDrag(Vec2 direction) const override;
  void OnDragBegin(const Touch& touch) override;
  void OnDrag(const Touch& touch) override;
  void OnDragEnd(const Touch& touch) override;
  bool OnWheel(Vec2 notches) override;

 private:
  Ref<Rect> content;  // the first child when the template names none
  Vec2 velocity;
  bool dragged = false;
};

}  // namespace engine
