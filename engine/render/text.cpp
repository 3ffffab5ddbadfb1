/*
 * Lays out marked text as placed glyphs and draws them. TextSetter takes the text paragraph by
 * paragraph: it splits it into runs, shapes them, measures the letters and breaks the lines; only
 * when all lines are known does it place them, since alignment needs the widest one. The layout
 * then holds glyphs for drawing and letters for carets and typewriters, linked by index.
 * Painter::DrawText picks a glyph size that suits the screen, and WorldText keeps its layout until
 * text, style or width change.
 */
#include "engine/render/text.h"

#include <algorithm>
#include <cmath>

#include "engine/core/utf8.h"
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/render/fonts.h"
#include "engine/render/markup.h"
#include "engine/render/painter.h"
#include "engine/render/screen.h"
#include "engine/render/text_breaks.h"
#include "engine/render/text_direction.h"

namespace engine {

static const Registered<WorldText> registered;

namespace {

constexpr float CAPITALS = 0.714f;  // height of capital letters, of the size

const LanguageInfo& ReadersLanguage() {
  // Without a world there is no chosen language, so the first in the list stands in.
  return World::Exists() ? World::Current().Part<Language>().Current() : Language::All()[0];
}

}  // namespace

struct TextLayout::Glyph {
  int font, index;
  Vec2 at;
  Color color;
  // An index into the characters while the text is being set, and into `letters` once the layout
  // is finished.
  int letter;
};

// These stand here because the header only declares Glyph, and a vector of it can't be destroyed
// or moved before the type is complete.
TextLayout::TextLayout() = default;
TextLayout::~TextLayout() = default;
TextLayout::TextLayout(TextLayout&&) noexcept = default;
TextLayout& TextLayout::operator=(TextLayout&&) noexcept = default;

// Sets a text line by line: shapes runs of one font, weight and direction, breaks lines at the widths of the glyphs,
// and puts the pieces of each line in the order in which they stand.
class TextSetter {
 public:
  TextSetter(TextLayout& layout, std::vector<MarkedLetter> marked, float width)
      : layout(layout), marked(std::move(marked)), width(width) {
    // Plain `marked` would be the parameter, which has already been moved from.
    for (const MarkedLetter& letter : this->marked) text.push_back(letter.character);
  }

  void Set() {
    size_t begin = 0;
    // Runs at least once, so an empty text still has one line, and "a\n" has two.
    while (true) {
      size_t end = std::min(text.find('\n', begin), text.size());
      SetParagraph(int(begin), int(end));
      if (end == text.size()) break;
      begin = end + 1;
    }
    layout.size.y = lines.size() * LineHeight();
    for (const Line& line : lines) layout.size.x = std::max(layout.size.x, line.width);
    // Lines of 100 and 60 units make the layout 100 wide; centred, the second then starts at 20.
    // That is why the widths are gathered first.
    for (size_t i = 0; i < lines.size(); ++i) Place(lines[i], -LineHeight() * float(i));
  }

 private:
  struct Run {
    int begin, end, font;
    uint8_t level;
    std::vector<ShapedGlyph> glyphs;  // from left to right
  };
  struct Line {
    int begin, end;        // characters
    int firstRun, endRun;  // of the paragraph
    float width;
    bool rightToLeft;
  };

  float LineHeight() const { return layout.style.size * layout.style.lineHeight; }

  void SetParagraph(int begin, int end) {
    std::u32string_view paragraph = std::u32string_view(text).substr(begin, end - begin);
    bool rightToLeft = IsRightToLeft(paragraph, readers.rightToLeft);
    int firstRun = int(runs.size());
    ShapeRuns(begin, end, ReadingLevels(paragraph, rightToLeft));

    advances.resize(text.size());
    // Glyphs of one cluster add up at the cluster's character. Other characters in it, such as the
    // second half of a ligature, stay at 0, which marks that no letter begins there.
    for (size_t i = firstRun; i < runs.size(); ++i)
      for (const ShapedGlyph& glyph : runs[i].glyphs) advances[glyph.cluster] += glyph.advance * layout.style.size;
    auto fits = [&](int from, int to) { return width <= 0 || WidthOf(from, to) <= width; };
    // The second condition lets an empty paragraph through once, to get its own line.
    for (int from = begin; from < end || from == begin;) {
      int to = NextLine(
          text, from, end, [&](int at) { return fits(from, at); }, [&](int at) { return advances[at] > 0; });
      lines.push_back({from, to, firstRun, int(runs.size()), WidthOf(from, to), rightToLeft});
      from = to;
      if (from >= end) break;
    }
  }

  // Blanks at the end of a line take no room.
  float WidthOf(int from, int to) const {
    while (to > from && text[to - 1] == ' ') --to;
    float sum = 0;
    for (int i = from; i < to; ++i) sum += advances[i];
    return sum;
  }

  void ShapeRuns(int begin, int end, const std::vector<uint8_t>& levels) {
    int font = -1;
    for (int i = begin; i < end; ++i) {
      bool black = marked[i].isBlack || layout.style.weight == EWeight::Black;
      // `font` is -1 until the paragraph's first character has chosen one, so a loose character at
      // the start takes its own font and marked[i - 1] is not read before the paragraph.
      int wanted = FontFor(text[i], black ? EWeight::Black : EWeight::Bold);
      // Signs, blanks and marks stay with the letters before them where their font has them.
      bool isLoose =
          IsLoose(text[i]) && font >= 0 && HasCharacter(font, text[i]) && marked[i].isBlack == marked[i - 1].isBlack;
      if (!isLoose && wanted != font) font = wanted;
      uint8_t level = levels[i - begin];
      // Runs of earlier paragraphs stand in the same vector; `i > begin` keeps this one from
      // growing the last of them.
      if (i > begin && runs.back().font == font && runs.back().level == level)
        runs.back().end = i + 1;
      else
        runs.push_back({i, i + 1, font, level, {}});
    }
    // Shaping waits until the runs have their full length, as the form of a letter can depend on
    // its neighbours. An odd level means right to left.
    for (Run& run : runs)
      if (run.glyphs.empty() && run.begin >= begin)
        Shape(run.font, text, run.begin, run.end, run.level & 1, readers.code, run.glyphs);
  }

  // Puts the glyphs of a line on their places, its upper edge at `top`.
  void Place(const Line& line, float top) {
    float size = layout.style.size, spare = layout.size.x - line.width;
    ELineAlign align = layout.style.align;
    bool toRight = align == ELineAlign::Right || (align == ELineAlign::Start && line.rightToLeft) ||
                   (align == ELineAlign::End && !line.rightToLeft);
    // The baseline, set so that capitals stand in the middle of the line. At size 28 and line
    // height 1.2 the line is 33.6 high and capitals about 20, so it lies about 26.8 below the top,
    // with 6.8 free above and below them.
    Vec2 pen{align == ELineAlign::Middle ? spare / 2 : toRight ? spare : 0, top - (LineHeight() + CAPITALS * size) / 2};

    std::vector<int> parts;
    std::vector<uint8_t> levels;
    // Runs belong to the paragraph, so one that was broken stands in several lines and is picked
    // up by each that it touches.
    for (int i = line.firstRun; i < line.endRun; ++i)
      if (runs[i].begin < line.end && runs[i].end > line.begin) {
        parts.push_back(i);
        levels.push_back(runs[i].level);
      }
    int end = line.end;
    while (end > line.begin && text[end - 1] == ' ') --end;
    size_t firstLetter = layout.letters.size();
    // Runs go down from left to right whatever their direction, with the pen passed on from one to
    // the next.
    for (int part : FromTheLeft(levels)) PlaceRun(runs[parts[part]], line.begin, end, top, pen);
    // Blanks at the end were left out of the width, but still become letters with no width, so
    // that no character is lacking for a caret.
    for (int blank = end; blank < line.end; ++blank) AddLetter(blank, pen.x, pen.x, top, line.rightToLeft);

    // From the order on the line back to that of reading.
    std::stable_sort(layout.letters.begin() + firstLetter, layout.letters.end(),
                     [](const auto& a, const auto& b) { return a.byte < b.byte; });
  }

  // Places the part of a run that falls on this line: if characters 0 to 9 break at 6, the first
  // line takes clusters 0 to 5 and the next the rest. All glyphs of a cluster share one letter
  // box, so an accent does not count as a letter of its own.
  void PlaceRun(const Run& run, int from, int to, float top, Vec2& pen) {
    float size = layout.style.size;
    for (size_t i = 0; i < run.glyphs.size();) {
      int cluster = run.glyphs[i].cluster;
      float start = pen.x;
      for (; i < run.glyphs.size() && run.glyphs[i].cluster == cluster; ++i) {
        const ShapedGlyph& glyph = run.glyphs[i];
        if (cluster < from || cluster >= to) continue;
        layout.glyphs.push_back({run.font, glyph.index, pen + glyph.offset * size, marked[cluster].color, cluster});
        pen.x += glyph.advance * size;
      }
      if (cluster >= from && cluster < to) AddLetter(cluster, start, pen.x, top, run.level & 1);
    }
  }

  void AddLetter(int character, float left, float right, float top, bool rightToLeft) {
    layout.letters.push_back({{{left, top - LineHeight()}, {right, top}}, marked[character].byte, rightToLeft});
  }

  const LanguageInfo& readers = ReadersLanguage();
  TextLayout& layout;
  std::vector<MarkedLetter> marked;
  std::u32string text;
  float width;
  std::vector<Run> runs;
  std::vector<float> advances;  // of the letter that begins at a character
  std::vector<Line> lines;
};

TextLayout::TextLayout(std::string_view text, const TextStyle& style, float width, bool markup) : style(style) {
  auto marked = ReadMarkup(text, style.color, markup);
  std::vector<int> bytes;
  // Noted before `marked` is moved into the setter, which doesn't outlive its statement.
  for (const MarkedLetter& letter : marked) bytes.push_back(letter.byte);
  TextSetter(*this, std::move(marked), width).Set();
  // Glyphs know their character; from now on they know their letter, so that a typewriter can stop between.
  for (Glyph& glyph : glyphs) {
    int byte = bytes[glyph.letter];
    // The binary search needs letters in rising order of bytes: Place sorts each line, and the
    // lines follow the text.
    glyph.letter = int(std::lower_bound(letters.begin(), letters.end(), byte,
                                        [](const Letter& letter, int at) { return letter.byte < at; }) -
                       letters.begin());
  }
}

std::string PlainText(std::string_view markup) {
  std::string plain;
  for (const MarkedLetter& letter : ReadMarkup(markup, {}, true)) AddLetter(plain, letter.character);
  return plain;
}

std::string MarkupOf(std::string_view plain) {
  std::string markup;
  for (char c : plain) {
    if (c == '<') markup += '\\';
    markup += c;
  }
  return markup;
}

void Painter::DrawText(const TextLayout& text, Vec2 at, Color color) {
  // Letters are made for the size that they have on the screen, in steps: one that grows and shrinks isn't made anew
  // for each frame.
  float unit = toScreen.up.Length() / perUnit;
  float nominal = Screen::Current().PixelsPerUnit(), zoom = unit / nominal;
  // Steps are half powers of two, rounded up, so glyphs are mostly shrunk rather than enlarged: a
  // zoom of 1.2 uses 1.41, and 1.5 uses 2. Close to 1 the step is exactly 1, or a rounding error
  // would jump to 1.41. The floor of 0.1 keeps zero out of the logarithm.
  float step = zoom > 0.99f && zoom < 1.01f ? 1 : std::exp2(std::ceil(std::log2(std::max(zoom, 0.1f)) * 2) / 2);
  float scale = nominal * step;
  int pixels = std::clamp(int(std::lround(text.style.size * scale)), 4, 400);
  // Worked out from the final pixel count, so rounding and the limits of 4 and 400 change the
  // sharpness but not the size of the text. Size 28 at 1.5 pixels per unit gives 42 pixels, and an
  // outline of 2 becomes 3.
  float perPixel = text.style.size / float(pixels) / perUnit;  // units in use
  float outline = text.style.outline * float(pixels) / text.style.size;

  auto draw = [&](float around) {
    Color edge = text.style.outlineColor;
    for (const TextLayout::Glyph& glyph : text.glyphs) {
      if (text.shown >= 0 && glyph.letter >= text.shown) continue;
      const GlyphPicture* picture = FindGlyph(glyph.font, glyph.index, pixels, around);
      if (!picture) continue;
      Vec2 corner = at + glyph.at / perUnit + Vec2{picture->corner.x, -picture->corner.y} * perPixel;
      Vec2 size = picture->size * perPixel;
      Color shade = around > 0 ? edge.WithAlpha(edge.a * glyph.color.a) : glyph.color;
      // The tint colours the letters, but gives the outline only its alpha, so the edge keeps its
      // own colour while both fade together.
      Quad(picture->region, {{corner.x, corner.y - size.y}, {corner.x + size.x, corner.y}}, {{0, 0}, {1, 1}},
           Packed(shade * (around > 0 ? Color{1, 1, 1, color.a} : color)));
    }
  };
  // All outlines come before all letters; drawn glyph by glyph, an outline would cover the letter
  // beside it.
  if (outline > 0) draw(outline);
  draw(0);
}

void TextStyle::Fields(FieldList& f) {
  f("size", size)("weight", weight)("color", color)("outline", outline)("outlineColor", outlineColor);
  f("lineHeight", lineHeight)("align", align);
}

void WorldText::SetText(std::string_view markup) {
  if (text == markup) return;
  text = markup;
  // Matches no width of 0 or more, so the next Layout() sets the text anew.
  laidOutWidth = -1;
}

const TextLayout& WorldText::Layout() {
  // Style and width are open to change from outside, so they are compared here at each use; a new
  // text is announced by SetText.
  if (laidOutWidth != width || laidOutStyle != style) layout = TextLayout(text, style, width);
  laidOutWidth = width;
  laidOutStyle = style;
  return layout;
}

void WorldText::Draw(Painter& painter) {
  // Has to come before `layout` is used, since Size() goes through Layout() and brings it up to
  // date.
  Vec2 size = Size();
  painter.DrawText(layout, {-size.x / 2, size.y / 2}, color);
}

void WorldText::Fields(FieldList& f) {
  Drawable::Fields(f);
  f("text", text)("style", style)("width", width);
}

}  // namespace engine
