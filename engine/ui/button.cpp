/*
 * Turns touches into a sunken look and a click. Press, inside, release and disabling go through
 * Sink, which moves the children and swaps the picture; a tap goes through Click.
 */
#include "engine/ui/button.h"

#include "engine/core/object.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"

namespace engine {

static const Registered<Button> registered;

void Button::Fields(FieldList& f) {
  f("OnClick", OnClick)("interactable", interactable)("text", text)("key", key);
  f("pressed", pressed)("depth", depth)("Click", &Button::Click);
}

// The key wins over the plain text. With neither, no label is looked for, so a button without one
// doesn't throw here.
void Button::OnCreated() {
  if (!key.empty())
    GetLabel().SetKey(key);
  else if (!text.empty())
    GetLabel().SetText(text);
  if (!interactable) SetLookOfWidgets(object, ELook::Grey);
}

void Button::SetInteractable(bool on) {
  if (interactable == on) return;
  interactable = on;
  if (!on) Sink(false);
  SetLookOfWidgets(object, on ? ELook::Normal : ELook::Grey);
}

void Button::Click() {
  if (!interactable) return;
  Clicked.Raise(*this);
  OnClick.Raise();
}

Label& Button::GetLabel() const {
  Label* label = object.GetInChildren<Label>(true);
  if (!label) ThrowMissing("a label on a button");
  return *label;
}

void Button::SetText(std::string_view plain) { GetLabel().SetText(plain); }

// The early return keeps the shifts in pairs, or children would drift with repeated calls: with
// depth 4 they go from y 10 to 6 and back to 10.
void Button::Sink(bool down) {
  if (isDown == down) return;
  isDown = down;
  for (Object* child : object.Children())
    child->transform.SetLocalPosition(child->transform.LocalPosition() + Vec3{0, down ? -depth : depth, 0});
  Image* image = object.Get<Image>();
  if (!image || !pressed) return;
  if (down) released = image->picture;
  image->picture = down ? pressed : released;
}

}  // namespace engine
