/*
 * Reads size, pivot and border from the opening svg tag by searching its text, and writes a copy
 * of the drawing with another pixel size. ReadSvgRoot also notes where the tag ends, and Resized
 * inserts its attributes there, so both must be given the same text.
 */
#include "engine/render/svg_root.h"

#include <charconv>
#include <vector>

namespace engine {
namespace {

// The numbers in an attribute, apart from commas, blanks and units. None when the element lacks it.
std::vector<float> Numbers(std::string_view element, std::string_view attribute) {
  std::vector<float> numbers;
  std::string wanted = std::string(attribute) + "=";
  size_t at = element.find(wanted);
  // Only a match after a blank counts; otherwise "width=" would also be found inside
  // "stroke-width=".
  while (at != std::string_view::npos && at > 0 && !isspace(static_cast<unsigned char>(element[at - 1])))
    at = element.find(wanted, at + 1);
  if (at == std::string_view::npos) return numbers;
  at += wanted.size();
  if (at >= element.size()) return numbers;
  // The character after '=' is taken as the quote, and the value runs to the next one like it.
  std::string_view text = element.substr(at + 1, element.find(element[at], at + 1) - at - 1);

  const char* place = text.data();
  const char* end = place + text.size();
  while (place < end) {
    float number;
    auto read = std::from_chars(place, end, number);
    if (read.ec == std::errc()) numbers.push_back(number);
    // Where no number begins, one character is skipped: "24px" gives 24 and then passes over the
    // unit.
    place = read.ec == std::errc() ? read.ptr : place + 1;
  }
  return numbers;
}

}  // namespace

bool ReadSvgRoot(std::string_view svg, SvgRoot& into) {
  size_t begin = svg.find("<svg");
  if (begin == std::string_view::npos) return false;
  into.end = svg.find('>', begin);
  if (into.end == std::string_view::npos) return false;
  std::string_view element = svg.substr(begin, into.end - begin);

  auto view = Numbers(element, "viewBox"), width = Numbers(element, "width"), height = Numbers(element, "height");
  if (view.size() == 4) {
    into.corner = {view[0], view[1]};
    into.size = {view[2], view[3]};
  } else if (!width.empty() && !height.empty()) {
    into.size = {width[0], height[0]};
  }
  // Written as a negation so that a size that is not a number is refused too.
  if (!(into.size.x > 0 && into.size.y > 0)) return false;

  into.pivot = into.size / 2;
  // The attribute uses the drawing's coordinates, y downward. With viewBox "10 20 100 50" a
  // data-pivot of "30 60" becomes (20, 10) from the lower left corner.
  if (auto pivot = Numbers(element, "data-pivot"); pivot.size() == 2)
    into.pivot = {pivot[0] - into.corner.x, into.corner.y + into.size.y - pivot[1]};
  auto border = Numbers(element, "data-border");
  // One number serves for all four sides; any count but one or four leaves the border as it was.
  if (border.size() == 1) border.resize(4, border[0]);
  if (border.size() == 4) into.border = {border[0], border[1], border[2], border[3]};
  return true;
}

std::string Resized(std::string_view svg, const SvgRoot& root, int width, int height) {
  // Of an attribute that stands twice the reader takes the last.
  std::string size = " width=\"" + std::to_string(width) + "\" height=\"" + std::to_string(height) + "\" viewBox=\"" +
                     std::to_string(root.corner.x) + " " + std::to_string(root.corner.y) + " " +
                     std::to_string(root.size.x) + " " + std::to_string(root.size.y) +
                     "\" preserveAspectRatio=\"none\"";
  // The viewBox is written even if the tag had only a width and height. Without it a new size
  // would change the canvas but not stretch the drawing.
  return std::string(svg.substr(0, root.end)) + size + std::string(svg.substr(root.end));
}

}  // namespace engine
