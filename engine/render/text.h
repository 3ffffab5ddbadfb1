// Text of any language: shaped, right to left where it must be, with colours, an outline and line breaks.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/render/drawable.h"

namespace engine {

enum class EWeight { Bold, Black };
// Start and End follow the direction of the text; Left and Right don't.
enum class ELineAlign { Start, Middle, End, Left, Right };

struct TextStyle {
  float size = 28;  // in drawing units; 22 at least for what must be read
  EWeight weight = EWeight::Bold;
  Color color;
  float outline = 0;  // width in drawing units
  Color outlineColor{0.106f, 0.133f, 0.2f, 1};
  float lineHeight = 1.2f;  // of the size; capital letters stand in its middle
  ELineAlign align = ELineAlign::Start;

  void Fields(FieldList& f);
  bool operator==(const TextStyle&) const = default;
};

// A text laid out once and drawn often. Places are in drawing units, y upward, from the upper left corner.
class TextLayout {
 public:
  // Lines are broken to fit a width; 0 breaks only where the text does. The marks are those of markup.h. What players
  // wrote is laid out without markup: it stands as it is.
  TextLayout(std::string_view text, const TextStyle& style, float width = 0, bool markup = true);
  TextLayout();
  ~TextLayout();
  TextLayout(TextLayout&&) noexcept;
  TextLayout& operator=(TextLayout&&) noexcept;

  Vec2 Size() const { return size; }  // what the letters take; the width may be below the given one

  // What a reader counts as one letter, in reading order: a typewriter shows them one by one, a caret stands between.
  struct Letter {
    Box box;
    int byte;  // where it begins in the text without markup
    bool rightToLeft;
  };
  std::span<const Letter> Letters() const { return letters; }
  int shown = -1;  // how many letters are drawn; -1 for all

 private:
  friend class Painter;
  friend class TextSetter;
  struct Glyph;
  std::vector<Glyph> glyphs;
  std::vector<Letter> letters;
  TextStyle style;
  Vec2 size;
};

// A text without its marks.
std::string PlainText(std::string_view markup);
// The other way: shows a plain text as it stands, for what players wrote inside a marked one.
std::string MarkupOf(std::string_view plain);

// A text in the world, around its object's place.
class WorldText : public Drawable {
 public:
  TextStyle style;
  float width = 0;  // of its lines in drawing units; 0 breaks only where the text does

  const std::string& Text() const { return text; }
  void SetText(std::string_view markup);
  Vec2 Size() { return Layout().Size() / 100; }  // in world units

  void Draw(Painter& painter) override;
  void Fields(FieldList& f) override;

 private:
  const TextLayout& Layout();

  std::string text;
  TextLayout layout;
  TextStyle laidOutStyle;  // what the layout was made for
  float laidOutWidth = -1;
};

}  // namespace engine
