#include "engine/language/upper_case.h"

#include <locale.h>
#include <wctype.h>

#include <cstdint>

namespace engine {
namespace {

// The code of the letter at `at`, which moves on to the next; a broken byte stands for itself.
uint32_t TakeLetter(std::string_view text, size_t& at) {
  unsigned char first = text[at++];
  int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : first >= 0xC0 ? 1 : 0;
  if (more == 0 || at + more > text.size()) return first;
  uint32_t code = first & (0x3F >> more);
  while (more-- > 0) code = code << 6 | (text[at++] & 0x3F);
  return code;
}

void AddLetter(std::string& text, uint32_t code) {
  if (code < 0x80) {
    text += static_cast<char>(code);
    return;
  }
  int more = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
  text += static_cast<char>((0xF00 >> (more + 1)) | code >> (6 * more));
  while (more-- > 0) text += static_cast<char>(0x80 | (code >> (6 * more) & 0x3F));
}

}  // namespace

std::string UpperCase(std::string_view text) {
  static const locale_t everyScript = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  std::string upper;
  for (size_t at = 0; at < text.size();) {
    size_t begin = at;
    uint32_t code = TakeLetter(text, at);
    if (at == begin + 1 && code >= 0x80)
      upper += text[begin];  // no UTF-8
    else
      AddLetter(upper, towupper_l(code, everyScript));
  }
  return upper;
}

}  // namespace engine
