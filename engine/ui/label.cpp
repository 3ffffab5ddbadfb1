/*
 * Lays out and draws a text in its rectangle. SetText, SetMarkup and Follow all end in Set, which
 * marks the layout stale and lets Fit resize the rectangle. Drawing asks Layout, which works anew
 * only after a change and leaves the choice between one line, cut, wrapped and shrunk to LayOutIn.
 * A translation is renewed when the text is read, not when the language changes, so whatever needs
 * the current words must go through Text.
 */
#include "engine/ui/label.h"

#include <algorithm>

#include "engine/core/object.h"
#include "engine/core/utf8.h"
#include "engine/language/upper_case.h"
#include "engine/render/text_breaks.h"
#include "engine/ui/interface.h"
#include "engine/ui/rect.h"

namespace engine {

static const Registered<Label> registered;

void Label::Fields(FieldList& f) {
  Graphic::Fields(f);
  f("text", text)("markup", markup)("key", key)("upperCase", upperCase);
  f("size", style.size)("weight", style.weight)("outline", style.outline)("outlineColor", style.outlineColor);
  f("lineHeight", style.lineHeight)("align", align)("overflow", overflow);
  f("fitWidth", fitWidth)("fitHeight", fitHeight);
}

void Label::OnCreated() {
  Graphic::OnCreated();
  if (!key.empty()) return SetKey(key);
  Fit();
}

void Label::SetText(std::string_view plain) {
  // Forgets the translation, or the next change of language would put its text back over this one.
  translated = nullptr;
  Set(plain, false);
}

void Label::SetMarkup(std::string_view newText) {
  translated = nullptr;
  Set(newText, true);
}

void Label::Follow(std::function<std::string()> translation) {
  translated = std::move(translation);
  if (translations != Interface::Translations()) stale = true;  // the same text can have other letter forms
  // Must come before Set: fitting reads Text again, which would call Follow without end while the
  // counts differ.
  translations = Interface::Translations();
  Set(translated(), true);
}

void Label::Set(std::string_view newText, bool isMarkup) {
  if (text == newText && markup == isMarkup) return;
  text = newText;
  markup = isMarkup;
  stale = true;
  Fit();
}

const std::string& Label::Text() const {
  if (translated && translations != Interface::Translations()) {
    Label& self = const_cast<Label&>(*this);
    // Passed as a copy, because Follow moves its argument into this same member.
    self.Follow(translated);
  }
  return text;
}

// A label that has not been created yet fits its rectangle when it is.
void Label::Fit() {
  if ((!fitWidth && !fitHeight) || !HasRect()) return;
  Rect& rect = GetRect();
  // Width 0 sets no limit, so a label that fits its width measures unbroken lines.
  Vec2 needed = NeededSize(fitWidth ? 0 : rect.Width());
  rect.SetSize({fitWidth ? needed.x : rect.Width(), fitHeight ? needed.y : rect.Height()});
}

// Tags keep their letters.
static std::string UpperCaseOutsideTags(std::string_view text) {
  std::string upper;
  while (!text.empty()) {
    // Each round takes the letters up to a tag and the tag itself: "a<b>c" gives "A<b>", then "C".
    // Without a closing bracket the rest counts as letters.
    size_t tag = text.find('<'), end = text.find('>', tag);
    if (end == std::string_view::npos) tag = end = text.size();
    upper += CapitalsToRead(text.substr(0, tag));
    upper += text.substr(tag, end + 1 - tag);
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  return upper;
}

std::string Label::ShownText() const {
  if (!upperCase) return Text();
  return markup ? UpperCaseOutsideTags(Text()) : CapitalsToRead(Text());
}

Vec2 Label::NeededSize(float width) const { return TextLayout(ShownText(), style, width, markup).Size(); }

// The letters that fit before the dots, in whatever direction they are read.
static std::string CutOff(const TextLayout& whole, const std::string& plain, const TextStyle& style, float room) {
  // The dots take their room first. With dots of 10, letters of 15 and a room of 50, the sums are
  // 25, 40 and 55, so two letters stay.
  float taken = TextLayout("…", style).Size().x;
  for (const TextLayout::Letter& letter : whole.Letters())
    if ((taken += letter.box.Size().x) > room) return plain.substr(0, letter.byte) + "…";
  return plain;
}

static Color Grey(Color color) {
  // The weights add up to 1, and the result is then darkened: white ends at 0.8, pure red at 0.24.
  float light = 0.3f * color.r + 0.59f * color.g + 0.11f * color.b;
  return Color{light, light, light, color.a} * Color{0.8f, 0.8f, 0.8f};
}

// Whether a line ends inside a word, which is too long for it.
static bool SplitsWord(const TextLayout& layout, std::string_view plain) {
  const auto letters = layout.Letters();
  for (size_t i = 1; i < letters.size(); ++i) {
    if (letters[i].box.min.y == letters[i - 1].box.min.y) continue;
    // The byte before a line's first letter can lie inside a longer letter, so last steps back to
    // where that one begins: from 5 to 4 for a letter in bytes 4 and 5.
    size_t next = letters[i].byte, last = next - 1;
    while (last > 0 && !BeginsLetter(plain[last])) --last;
    const char32_t before = TakeLetter(plain, last);
    if (before != '\n' && !MayBreak(before, TakeLetter(plain, next))) return true;
  }
  return false;
}

// The last line takes company from the one above when it would hold no more than a short word; where lines begin below
// each other, than a number.
static TextLayout WithoutLoneWord(TextLayout whole, const std::string& text, const TextStyle& style, bool markup) {
  constexpr float NARROWEST = 0.6f;  // of the lines' width
  const float lone = style.align == ELineAlign::Middle ? 0.3f : 0.1f;
  // Adds up the letters at the height of the last one. In centered text 200 wide, a last line of
  // 50 is alone, being under 60. Without letters the loop doesn't run, so back() isn't reached.
  const auto endsAlone = [lone](const TextLayout& layout) {
    float taken = 0;
    for (const TextLayout::Letter& letter : layout.Letters())
      if (letter.box.min.y == layout.Letters().back().box.min.y) taken += letter.box.Size().x;
    return taken < lone * layout.Size().x;
  };
  if (!endsAlone(whole)) return whole;
  const float width = whole.Size().x;
  // Tries 95% of the width, then 90% and so on, and takes the first that helps. It gives up and
  // keeps the whole as soon as narrowing adds height or splits a word.
  for (float part = 0.95f; part > NARROWEST; part -= 0.05f) {
    TextLayout narrower(text, style, part * width, markup);
    if (narrower.Size().y > whole.Size().y || SplitsWord(narrower, markup ? PlainText(text) : text)) break;
    if (!endsAlone(narrower)) return narrower;
  }
  return whole;
}

TextLayout Label::LayOutIn(Vec2 room) const {
  constexpr ELineAlign LINES[] = {ELineAlign::Start, ELineAlign::Middle, ELineAlign::Right};
  TextStyle lined = style;
  // The remainder is the column of EAlign: Center is 4 and gives Middle, Right is 5 and gives
  // Right.
  lined.align = LINES[static_cast<int>(align) % 3];
  constexpr float SMALLEST = 0.4f;  // of the wanted letters: below it nobody can read them
  constexpr float SMALL = 0.65f;    // down to here, small letters read better than a split word
  std::string shownText = ShownText();
  bool isLine = overflow == EOverflow::Line || overflow == EOverflow::Cut;
  TextLayout whole(shownText, lined, isLine ? 0 : room.x, markup);
  // The cut text is laid out as plain text, so its tags lose their effect.
  if (overflow == EOverflow::Cut && whole.Size().x > room.x)
    return TextLayout(CutOff(whole, markup ? PlainText(shownText) : shownText, style, room.x), style, 0, false);
  if (isLine) return whole;
  if (overflow == EOverflow::Wrap) return WithoutLoneWord(std::move(whole), shownText, lined, markup);
  // Two limits: for a wanted size of 40, text that overflows may shrink until it is 16 or less,
  // but a split word alone shrinks it only to about 26. Over one and a half line heights means
  // more than one line; a single line can't split a word.
  auto isTooLarge = [&] {
    if (whole.Size().x > room.x || whole.Size().y > room.y) return lined.size > style.size * SMALLEST;
    const bool hasLines = whole.Size().y > 1.5f * lined.size * lined.lineHeight;
    return hasLines && lined.size > style.size * SMALL && SplitsWord(whole, markup ? PlainText(shownText) : shownText);
  };
  while (isTooLarge()) {
    // Each step takes 8% off, 40 to 36.8 to 33.9, so one of the limits ends the loop even if the
    // text never fits.
    lined.size *= 0.92f;
    whole = TextLayout(shownText, lined, room.x, markup);
  }
  return WithoutLoneWord(std::move(whole), shownText, lined, markup);
}

const TextLayout& Label::Layout() const {
  Shape wanted{style, GetRect().Size(), overflow, upperCase, align};
  Text();  // a change of language makes it stale
  // The shape holds all that the layout depends on besides the text, so style or align can be
  // changed directly and the next call notices.
  if (stale || shape != wanted) {
    layout = LayOutIn(wanted.room);
    shape = wanted;
    stale = false;
  }
  // Set on each call, as it isn't part of the shape: showing more or fewer letters needs no new
  // layout.
  layout.shown = shown;
  return layout;
}

Vec2 Label::LayoutCorner() const {
  Box box = GetRect().LocalBox();
  Vec2 free = box.Size() - Layout().Size();
  Vec2 before = RoomBefore(align);
  // The top left corner of the text, with y going up. A centered text of 120 x 40 in a 200 x 100
  // box around 0 leaves 80 x 60 free and starts at {-60, 20}.
  return {box.min.x + free.x * before.x, box.max.y - free.y * before.y};
}

void Label::Draw(Painter& painter, const Box&) {
  const TextLayout& laidOut = Layout();
  painter.DrawText(laidOut, LayoutCorner(), look == ELook::Grey ? Grey(color) : color);
}

}  // namespace engine
