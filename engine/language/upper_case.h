// Capital letters of any script, in UTF-8.
#pragma once

#include <string>
#include <string_view>

namespace engine {

std::string UpperCase(std::string_view text);
// As the player's language writes them: Turkish keeps the dot on its İ.
std::string CapitalsToRead(std::string_view text);

}  // namespace engine
