// The font files: which one has a letter, how letters join (HarfBuzz) and what they look like (FreeType).
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/render/atlas.h"
#include "engine/render/text.h"

namespace engine {

// A letter or a part of one, in its font, with places in parts of the letter size.
struct ShapedGlyph {
  int index;    // in the font
  int cluster;  // the first character that it stands for
  float advance;
  Vec2 offset;
};

// Fonts have numbers; the first of those that have a character is taken, whatever its language.
int FontFor(char32_t character, EWeight weight);
bool HasCharacter(int font, char32_t character);

// The glyphs of a part of a text in one font and direction, from left to right. The language (its code) decides between
// forms of a letter: Japanese, Korean and Chinese write many signs differently.
void Shape(int font, std::span<const char32_t> text, int begin, int end, bool rightToLeft, std::string_view language,
           std::vector<ShapedGlyph>& into);

// A glyph in the atlas, drawn for a letter size in pixels.
struct GlyphPicture {
  Region region;
  Vec2 corner, size;  // in pixels; the upper left corner from the glyph's place, y downward
};
// None for a blank. `outline` is the width of a line around the letter, in pixels: such a picture lies below.
const GlyphPicture* FindGlyph(int font, int index, int pixels, float outline);

}  // namespace engine
