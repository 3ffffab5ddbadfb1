// What the first element of an SVG says about the picture as a whole.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/math.h"

namespace engine {

struct SvgRoot {
  Vec2 corner, size;  // of the drawing, y downward as in the file
  Vec2 pivot;         // from the lower left corner
  Margins border;     // of a nine-sliced picture
  size_t end = 0;     // where the element's own attributes end in the text
};

// False when there is no drawing with a size.
bool ReadSvgRoot(std::string_view svg, SvgRoot& into);

// The same drawing, stretched to a size in whole pixels: tiles then fill theirs to the last one.
std::string Resized(std::string_view svg, const SvgRoot& root, int width, int height);

}  // namespace engine
