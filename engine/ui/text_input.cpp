#include "engine/ui/text_input.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/core/utf8.h"
#include "engine/input/keys.h"
#include "engine/input/pointer.h"
#include "engine/time/clock.h"
#include "engine/ui/canvas.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"

namespace engine {

static const Registered<TextInput> registered;

static constexpr std::string_view DOT = "•";  // for each letter of a secret

static int CountLetters(std::string_view text) {
  return static_cast<int>(std::count_if(text.begin(), text.end(), BeginsLetter));
}

void TextInput::Fields(FieldList& f) {
  f("OnChange", OnChange)("OnSubmit", OnSubmit)("text", text)("maxLetters", maxLetters)("manyLines", manyLines);
  f("digitsOnly", digitsOnly)("secret", secret)("interactable", interactable);
  f("label", label)("hint", hint)("caret", caret);
}

std::string TextInput::Entry() const {
  constexpr const char* BLANK = " \t\r\n";
  const size_t first = text.find_first_not_of(BLANK);
  return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(BLANK) - first + 1);
}

void TextInput::SetText(std::string_view newText) {
  if (text == newText) return;
  text = newText;
  cursor = text.size();
  Show();
  OnChange.Raise(text);
}

void TextInput::Edit() {
  if (editing || !interactable) return;
  editing = true;
  cursor = text.size();
  Keys::Current().Came.Add(this, &TextInput::TakeKeys);
  Pointers::Current().Happened.Add(this, &TextInput::TakePointer);
  Box box = object.Need<Rect>().LocalBox();
  Vec2 upperLeft = WorldToScreen(transform.ToWorld(Vec2{box.min.x, box.max.y}));
  Keys::Current().ShowKeyboard({upperLeft, WorldToScreen(transform.ToWorld(Vec2{box.max.x, box.min.y}))});
  Show();
}

void TextInput::OnTap(const Touch& touch) {
  if (!editing) return Edit();
  if (!label) return;
  Vec2 at = label->transform.ToLocal(touch.position) - label->LayoutCorner();
  auto distance = [at](const TextLayout::Letter& letter) {  // lines first
    Vec2 way = letter.box.Center() - at;
    return std::abs(way.y) * 100 + std::abs(way.x);
  };
  std::span<const TextLayout::Letter> letters = label->Layout().Letters();
  auto nearest = std::ranges::min_element(letters, {}, distance);
  if (nearest == letters.end()) return;
  bool behind = (at.x > nearest->box.Center().x) != nearest->rightToLeft;
  size_t next = nearest - letters.begin() + (behind ? 1 : 0);
  size_t byte = next < letters.size() ? letters[next].byte : label->Text().size();
  if (!secret) {
    cursor = byte;
  } else {
    cursor = 0;
    for (size_t dots = byte / DOT.size(); dots > 0; --dots) cursor = LetterAfter(cursor);
  }
  Show();
}

void TextInput::EndEdit() {
  if (!editing) return;
  editing = false;
  Keys::Current().Came.Remove(this, &TextInput::TakeKeys);
  Pointers::Current().Happened.Remove(this, &TextInput::TakePointer);
  Keys::Current().HideKeyboard();
  Show();
}

void TextInput::TakePointer(const PointerEvent& event) {
  if (event.what != EPointer::Press) return;
  std::vector<Object*> widgets = WidgetsAt(event.position);
  if (widgets.empty() || (widgets[0] != &object && !widgets[0]->IsBelow(object))) EndEdit();
}

void TextInput::TakeKeys() {
  Keys& keys = Keys::Current();
  for (std::string_view rest = keys.Typed(); !rest.empty();) {
    const std::string_view letters = rest.substr(0, rest.find('\b'));
    Insert(letters);
    if (letters.size() < rest.size()) Erase(LetterBefore(cursor), cursor);
    rest.remove_prefix(std::min(letters.size() + 1, rest.size()));
  }
  if (keys.WentDown(EKey::Delete)) Erase(cursor, LetterAfter(cursor));
  if (keys.WentDown(EKey::Left)) cursor = LetterBefore(cursor);
  if (keys.WentDown(EKey::Right)) cursor = LetterAfter(cursor);
  if (keys.WentDown(EKey::Home)) cursor = 0;
  if (keys.WentDown(EKey::End)) cursor = text.size();
  changed = RealTime();
  bool enter = keys.WentDown(EKey::Enter), back = keys.WentDown(EKey::Back);
  if (back && text.empty()) return EndEdit();  // and the key closes what is open, as nothing is half written
  keys.TakeAll();
  if (enter && manyLines) return Insert("\n");
  if (enter || back) EndEdit();
  if (enter) OnSubmit.Raise(text);
}

void TextInput::Insert(std::string_view typed) {
  std::string fitting;
  int room = maxLetters > 0 ? maxLetters - CountLetters(text) : INT32_MAX;
  for (char byte : typed) {
    if (digitsOnly && (byte < '0' || byte > '9')) continue;
    if (static_cast<unsigned char>(byte) < ' ' && !(manyLines && byte == '\n')) continue;
    if (BeginsLetter(byte) && room-- <= 0) break;
    fitting += byte;
  }
  if (fitting.empty()) return;
  text.insert(cursor, fitting);
  cursor += fitting.size();
  Show();
  OnChange.Raise(text);
}

void TextInput::Erase(size_t from, size_t to) {
  if (from == to) return;
  text.erase(from, to - from);
  cursor = from;
  Show();
  OnChange.Raise(text);
}

size_t TextInput::LetterBefore(size_t at) const {
  if (at > 0) --at;
  while (at > 0 && !BeginsLetter(text[at])) --at;
  return at;
}

size_t TextInput::LetterAfter(size_t at) const {
  if (at < text.size()) ++at;
  while (at < text.size() && !BeginsLetter(text[at])) ++at;
  return at;
}

std::string TextInput::ShownText() const {
  if (!secret) return text;
  std::string dots;
  for (int i = CountLetters(text); i > 0; --i) dots += DOT;
  return dots;
}

void TextInput::Show() {
  changed = RealTime();
  if (label) label->SetText(ShownText());
  if (hint) hint->SetActive(text.empty() && !editing);
  if (caret) caret->object.SetActive(editing);
}

void TextInput::OnFrame() {
  if (!editing || !caret || !label) return;
  constexpr double BLINK = 1.1;
  caret->object.SetActive(std::fmod(RealTime() - changed, BLINK) < BLINK / 2);
  PlaceCaret();
}

// The text moves to the left when it is longer than the field, so that the caret stays in sight.
void TextInput::PlaceCaret() {
  const TextLayout& layout = label->Layout();
  size_t byte = secret ? static_cast<size_t>(CountLetters(text.substr(0, cursor))) * DOT.size() : cursor;
  Vec2 place{0, -label->style.size * label->style.lineHeight / 2};
  for (const TextLayout::Letter& letter : layout.Letters()) {
    bool before = static_cast<size_t>(letter.byte) < byte;
    place = {before == letter.rightToLeft ? letter.box.min.x : letter.box.max.x, letter.box.Center().y};
    if (!before) break;
  }
  Rect& field = label->GetRect();
  if (!manyLines) field.SetPosition({std::min(0.0f, field.Width() - place.x - caret->Width()), field.Position().y});
  caret->transform.SetPosition(field.transform.ToWorld(label->LayoutCorner() + place));
}

}  // namespace engine
