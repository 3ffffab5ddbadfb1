// Something to press. It sinks under the finger; what it does stands in OnClick.
#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/touch.h"

namespace engine {

class Button : public Component, public TouchReceiver {
 public:
  Event<> OnClick;

  void Fields(FieldList& f) override;
  bool IsInteractable() const { return interactable; }
  void SetInteractable(bool on);        // off: grey, and presses do nothing
  void Click();                         // as if pressed, from code; nothing when not interactable
  void SetText(std::string_view text);  // of the label on it

  bool TakesTaps() const override { return true; }
  void OnPress(const Touch& touch) override;
  void OnTap(const Touch& touch) override;
  void OnRelease(const Touch& touch) override;
  void OnDisabled() override;

  static Event<Button&> Clicked;  // any button, before its own handlers: for the sound

 private:
  bool interactable = true;
};

}  // namespace engine
