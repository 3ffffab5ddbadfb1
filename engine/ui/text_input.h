// A text that the player writes. Touching it opens the keyboard; a touch elsewhere, Enter or the back key ends it.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/ui/touch.h"

namespace engine {

class Label;
class Rect;
struct PointerEvent;

class TextInput : public Component, public TouchReceiver {
 public:
  Event<const std::string&> OnChange;  // also when set from code
  Event<const std::string&> OnSubmit;  // Enter, or the keyboard's done key
  int maxLetters = 0;                  // 0: any number
  bool manyLines = false;
  bool digitsOnly = false;
  bool secret = false;  // shown as dots
  bool interactable = true;

  void Fields(FieldList& f) override;
  void OnCreated() override { Show(); }
  void OnFrame() override;
  void OnDisabled() override { EndEdit(); }

  const std::string& Text() const { return text; }
  std::string Entry() const;  // the text without the blanks around it
  void SetText(std::string_view newText);
  std::string ShownText() const;
  bool IsEditing() const { return editing; }
  void Edit();
  void EndEdit();

  bool TakesTaps() const override { return interactable; }
  void OnTap(const Touch& touch) override;  // opens the keyboard, or moves the caret to the finger

 private:
  void TakeKeys();
  void TakePointer(const PointerEvent& event);
  void Insert(std::string_view typed);
  void Erase(size_t from, size_t to);
  void Show();
  void PlaceCaret();
  size_t LetterBefore(size_t at) const;
  size_t LetterAfter(size_t at) const;

  std::string text;
  size_t cursor = 0;  // in bytes
  bool editing = false;
  double changed = 0;  // when the caret last moved: it blinks from then on
  Ref<Label> label;
  Ref<Object> hint;  // seen while there is no text
  Ref<Rect> caret;
};

}  // namespace engine
