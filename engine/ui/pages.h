// Pages side by side, each as wide as the window, swiped from one to the next. Only the current one and its
// neighbours are active.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/touch.h"

namespace engine {

class Pages : public Component, public TouchReceiver {
 public:
  Event<int> OnChange;     // another page became the current one
  Event<int> OnChangeEnd;  // it stands still
  bool canSwipe = true;

  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnLateFrame() override;

  int Count() const;
  int Current() const { return current; }
  void GoTo(int page);  // slides there
  void JumpTo(int page);
  Object& Page(int index) const;

  bool TakesDrag(Vec2 direction) const override;
  void OnDragBegin(const Touch& touch) override;
  void OnDrag(const Touch& touch) override;
  void OnDragEnd(const Touch& touch) override;

 private:
  int current = 0;
  float shift = 0;  // in pages
  bool moving = false, dragged = false;
};

}  // namespace engine
