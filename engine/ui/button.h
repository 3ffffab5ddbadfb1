// Something to press. It sinks under the finger; what it does stands in OnClick.
#pragma once

#include <string_view>

#include "engine/core/asset.h"
#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/language/text_key.h"
#include "engine/render/picture.h"
#include "engine/ui/touch.h"

namespace engine {

class Label;

class Button : public Component, public TouchReceiver {
 public:
  Event<> OnClick;
  static inline Event<Button&> Clicked;  // any of them, before its own handlers: the place for a sound

  void Fields(FieldList& f) override;
  void OnCreated() override;
  void OnDisabled() override { Sink(false); }

  bool IsInteractable() const { return interactable; }
  void SetInteractable(bool on);  // off: grey, and presses do nothing
  void Click();                   // as if pressed; nothing while it isn't interactable
  Label& GetLabel() const;        // the first one on it
  void SetText(std::string_view plain);

  bool TakesTaps() const override { return interactable; }
  void OnPress(const Touch&) override { Sink(true); }
  void OnInside(bool inside) override { Sink(inside); }
  void OnRelease(const Touch&) override { Sink(false); }
  void OnTap(const Touch&) override { Click(); }

 private:
  void Sink(bool down);

  bool interactable = true, isDown = false;
  std::string text;  // for its label
  TextKey key;
  Asset<Picture> pressed;  // shown by its image while it is down
  Asset<Picture> released;
  float depth = 0;  // how far what stands on it goes down
};

}  // namespace engine
