// Names and lines that players wrote, made fit to show: well formed, in one line, without blanks at the ends or marks
// that turn a text round, and no longer than allowed.
#pragma once

#include <string>
#include <string_view>

namespace ZD::PlayerText {

inline constexpr int LINE_LETTERS = 250;

std::string Line(std::string_view written, int mostLetters = LINE_LETTERS);
inline std::string Name(std::string_view written) { return Line(written, 24); }

}  // namespace ZD::PlayerText
