/*
 * Turns UTF-8 text into capitals letter by letter, using a fixed UTF-8 locale instead of the
 * process's own.
 */
#include "engine/language/upper_case.h"

#include <locale.h>
#include <wctype.h>

#include "engine/core/utf8.h"
#include "engine/core/world.h"
#include "engine/language/language.h"

namespace engine {

std::string UpperCase(std::string_view text) {
  static const locale_t everyScript = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
  std::string upper;
  for (size_t at = 0; at < text.size();) AddLetter(upper, towupper_l(TakeLetter(text, at), everyScript));
  return upper;
}

std::string CapitalsToRead(std::string_view text) {
  if (World::Current().Part<Language>().Current().code != "tr") return UpperCase(text);
  std::string dotted;
  // In UTF-8 the byte of 'i' is never part of a longer letter, so single bytes can be compared.
  for (char byte : text) dotted += byte == 'i' ? "İ" : std::string(1, byte);
  return UpperCase(dotted);
}

}  // namespace engine
