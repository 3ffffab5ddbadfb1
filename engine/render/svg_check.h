// Finds what an SVG holds and SDL would silently leave out, so that no picture lacks a piece unnoticed.
#pragma once

#include <string>
#include <string_view>

namespace engine {

// The first such thing ("<use>"), or nothing.
std::string UndrawnIn(std::string_view svg);

}  // namespace engine
