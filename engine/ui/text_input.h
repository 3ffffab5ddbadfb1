// One line or more that the player writes. Touching it opens the system's keyboard.
#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/touch.h"

namespace engine {

class Label;

class TextInput : public Component, public TouchReceiver {
 public:
  Event<const std::string&> OnChange;  // also when set from code, if the text changed
  Event<const std::string&> OnSubmit;  // Enter, or the keyboard's done key
  int maxCharacters = 0;               // 0: any number
  bool manyLines = false;
  bool secret = false;  // shown as dots
  bool digitsOnly = false;
  bool interactable = true;

  void Fields(FieldList& f) override;
  void OnFrame() override;
  void OnDisabled() override;

  const std::string& Text() const { return text; }
  void SetText(std::string_view text);
  bool IsEditing() const { return editing; }
  void Edit();
  void EndEdit();

  bool TakesTaps() const override { return interactable; }
  void OnTap(const Touch& touch) override;

 private:
  void Show();
  std::string text;
  size_t cursor = 0;  // in bytes
  bool editing = false;
  Ref<Label> shown, hint;
};

}  // namespace engine
