/*
 * Walks through the tags of an SVG text and returns the first thing outside what is drawn: an
 * element missing from the list, or a colour with an alpha. It is a plain text scan, not a parser;
 * comments are jumped over, and closing tags and declarations are not judged.
 */
#include "engine/render/svg_check.h"

#include <algorithm>
#include <array>

namespace engine {
namespace {

constexpr std::array<std::string_view, 16> DRAWN{
    "svg",      "g",       "defs", "path",           "rect",           "circle", "ellipse", "line",
    "polyline", "polygon", "stop", "linearGradient", "radialGradient", "title",  "desc",    "metadata"};

size_t WordEnd(std::string_view text, size_t at) { return std::min(text.find_first_of(" \t\r\n/>", at), text.size()); }

// Colours with an alpha lose it: "#rgba", "#rrggbbaa", "rgba(...)".
std::string ColorWithAlpha(std::string_view element) {
  for (size_t at = element.find('#'); at != std::string_view::npos; at = element.find('#', at + 1)) {
    size_t end = std::min(element.find_first_not_of("0123456789abcdefABCDEF", at + 1), element.size());
    bool isColor = element[at - 1] != '(';  // else a reference: url(#glow)
    // Lengths count the '#': "#f008" is 5 and "#ff000080" is 9, while "#ff0000" is 7 and passes.
    if (isColor && (end - at == 5 || end - at == 9)) return std::string(element.substr(at, end - at));
  }
  return element.find("rgba(") == std::string_view::npos ? "" : "rgba()";
}

}  // namespace

std::string UndrawnIn(std::string_view svg) {
  for (size_t at = svg.find('<'); at != std::string_view::npos; at = svg.find('<', at)) {
    if (svg.substr(at, 4) == "<!--") {
      // Without an end to the comment this is npos, and the next search then ends the loop.
      at = svg.find("-->", at);
      continue;
    }
    // In "</g>" the slash ends the word at once, so a closing tag has an empty name.
    std::string_view name = svg.substr(at + 1, WordEnd(svg, at + 1) - at - 1);
    size_t end = std::min(svg.find('>', at), svg.size());
    bool isElement = !name.empty() && name[0] != '?' && name[0] != '!';
    if (isElement && std::find(DRAWN.begin(), DRAWN.end(), name) == DRAWN.end()) return "<" + std::string(name) + ">";
    if (std::string color = ColorWithAlpha(svg.substr(at, end - at)); isElement && !color.empty()) return color;
    at = end;
  }
  return "";
}

}  // namespace engine
