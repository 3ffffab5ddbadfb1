// Texts with marks in them: <color=#RRGGBB>, #RRGGBBAA, #RGB, #RGBA or a name, and <b> for the black weight, each to
// its </color> or </b> or to the end; <br> breaks the line. What is no such mark is shown as it stands, and so is a "<"
// behind a backslash.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/math.h"

namespace engine {

struct MarkedLetter {
  char32_t character;
  int byte;  // where it begins in the text without marks
  Color color;
  bool isBlack;
};

// `color` is that of letters without a mark. Without markup nothing is a mark.
std::vector<MarkedLetter> ReadMarkup(std::string_view text, Color color, bool markup);

}  // namespace engine
