/*
 * Reads and writes single letters as UTF-8; WellFormed runs a text through both and so replaces
 * what is broken.
 */
#include "engine/core/utf8.h"

namespace engine {

// The place must lie inside the text, as the first byte is read unchecked.
char32_t TakeLetter(std::string_view text, size_t& at) {
  auto first = static_cast<unsigned char>(text[at++]);
  if (first < 0x80) return first;
  int more = first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : 1;
  char32_t letter = first & (0x3f >> more);
  // Stops before a byte that begins a letter, so one that is cut off does not swallow the next.
  for (; more > 0 && at < text.size() && !BeginsLetter(text[at]); --more) letter = letter << 6 | (text[at++] & 0x3f);
  return more || first < 0xc0 ? 0xfffd : letter;
}

void AddLetter(std::string& text, char32_t letter) {
  if (letter < 0x80) {
    text += static_cast<char>(letter);
    return;
  }
  int more = letter < 0x800 ? 1 : letter < 0x10000 ? 2 : 3;
  // The low byte of 0xf00 >> 3 is 0xe0, the mark of a letter of three bytes.
  text += static_cast<char>(0xf00 >> (more + 1) | letter >> (6 * more));
  while (more-- > 0) text += static_cast<char>(0x80 | (letter >> (6 * more) & 0x3f));
}

std::string WellFormed(std::string_view text) {
  std::string mended;
  mended.reserve(text.size());
  for (size_t at = 0; at < text.size();) {
    const char32_t letter = TakeLetter(text, at);
    AddLetter(mended, letter > 0x10ffff || (letter >= 0xd800 && letter <= 0xdfff) ? 0xfffd : letter);
  }
  return mended;
}

}  // namespace engine
