/*
 * Rebuilds a text letter by letter, dropping unseen marks and turning blanks into spaces, until
 * the text or the allowance runs out.
 */
#include "game/online/player_text.h"

#include "engine/core/utf8.h"

namespace ZD::PlayerText {

static bool IsBlank(char32_t c) {
  return c <= ' ' || (c >= 0x7f && c <= 0xa0) || c == 0x2028 || c == 0x2029 || c == 0x3000;
}

static bool IsUnseen(char32_t c) {
  return c == 0xad || c == 0x200b || c == 0x200e || c == 0x200f || (c >= 0x202a && c <= 0x202e) ||
         (c >= 0x2060 && c <= 0x2069) || c == 0xfeff;
}

std::string Line(std::string_view written, int mostLetters) {
  std::string line;
  for (size_t at = 0; at < written.size() && mostLetters > 0;) {
    const char32_t letter = engine::TakeLetter(written, at);
    if (IsUnseen(letter) || (IsBlank(letter) && line.empty())) continue;
    engine::AddLetter(line, IsBlank(letter) ? ' ' : letter);
    --mostLetters;
  }
  // The limit can leave a blank at the end: "ab cd" at 3 letters gives "ab ", trimmed here to
  // "ab". For an empty line npos + 1 is 0, and nothing is erased.
  line.erase(line.find_last_not_of(' ') + 1);
  return line;
}

}  // namespace ZD::PlayerText
