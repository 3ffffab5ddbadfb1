#include "engine/language/upper_case.h"

#include <locale.h>
#include <wctype.h>

#include "engine/core/utf8.h"

namespace engine {

std::string UpperCase(std::string_view text) {
  static const locale_t everyScript = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  std::string upper;
  for (size_t at = 0; at < text.size();) AddLetter(upper, towupper_l(TakeLetter(text, at), everyScript));
  return upper;
}

}  // namespace engine
