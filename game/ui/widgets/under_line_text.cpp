/*
 * Measures the letters as they are laid out and stretches the line's image across them, in the
 * colour of the text.
 */
#include "game/ui/widgets/under_line_text.h"

#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"

namespace ZD {

static const engine::Registered<UnderLineText> registered;

void UnderLineText::Fields(engine::FieldList& f) { f("isMiddle", isMiddle)("text", text)("lineImage", lineImage); }

void UnderLineText::StartMode() {
  engine::Rect& line = lineImage->GetRect();
  lineImage->color = text->color * text->style.color;
  // With both anchors on the text's pivot, the size set below is the line's own and doesn't grow
  // with the text's rect.
  line.SetAnchors({text->GetRect().Pivot(), text->GetRect().Pivot()});
  const auto letters = text->Layout().Letters();
  if (letters.empty()) return line.SetSize({});
  const engine::Box &first = letters.front().box, &last = letters.back().box;
  // The last letter may stand left of the first, so both ends are taken from both letters.
  const float left = std::min(first.min.x, last.min.x), right = std::max(first.max.x, last.max.x);
  line.SetPosition(text->LayoutCorner() + engine::Vec2{(left + right) / 2, isMiddle ? first.Center().y : first.min.y});
  line.SetSize({right - left, first.Size().y / 10});
}

}  // namespace ZD
