// Texts are UTF-8: a letter takes one to four bytes.
#pragma once

#include <string>
#include <string_view>

namespace engine {

constexpr bool BeginsLetter(char byte) { return (byte & 0xc0) != 0x80; }
// The letter at a place, which moves behind it. Broken bytes read as U+FFFD, the sign for them.
char32_t TakeLetter(std::string_view text, size_t& at);
void AddLetter(std::string& text, char32_t letter);
std::string WellFormed(std::string_view text);  // with U+FFFD for all that is no UTF-8

}  // namespace engine
