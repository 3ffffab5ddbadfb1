#include "engine/render/markup.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <utility>

#include "engine/core/utf8.h"

namespace engine {
namespace {

constexpr std::pair<std::string_view, uint32_t> NAMES[] = {
    {"white", 0xffffff}, {"black", 0x000000},  {"red", 0xff3b30},    {"green", 0x3ecf4a},
    {"blue", 0x3a8dff},  {"yellow", 0xffd93b}, {"orange", 0xff9a2e}, {"purple", 0xb05cff},
    {"grey", 0x9aa3b5},  {"gray", 0x9aa3b5},   {"cyan", 0x4fe3ff},   {"lightblue", 0x8fd0ff},
};

bool ReadColor(std::string_view text, Color& color) {
  uint32_t value = 0;
  size_t digits = text.size() - 1;
  if (text.starts_with('#')) {
    auto read = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
    if (read.ptr != text.data() + text.size() || (digits != 3 && digits != 4 && digits != 6 && digits != 8))
      return false;
  } else {
    auto named = std::find_if(std::begin(NAMES), std::end(NAMES), [&](const auto& name) { return name.first == text; });
    if (named == std::end(NAMES)) return false;
    value = named->second;
    digits = 6;
  }
  bool isShort = digits < 6, hasAlpha = digits % 4 == 0;
  int bits = isShort ? 4 : 8;
  auto part = [&](int fromEnd) { return float(value >> bits * fromEnd & ((1u << bits) - 1)) / float((1 << bits) - 1); };
  color = {part(2 + hasAlpha), part(1 + hasAlpha), part(hasAlpha), hasAlpha ? part(0) : 1};
  return true;
}

class Reader {
 public:
  Reader(Color color) { colors.push_back(color); }

  // Takes the mark that begins here. False when there is none.
  bool TakeMark(std::string_view text, size_t& at) {
    size_t end = text.find('>', at);
    if (text[at] != '<' || end == std::string_view::npos) return false;
    std::string_view mark = text.substr(at + 1, end - at - 1);
    Color color;
    if (mark == "b")
      ++black;
    else if (mark == "/b")
      black = std::max(black - 1, 0);
    else if (mark == "/color")
      colors.resize(std::max<size_t>(colors.size() - 1, 1));
    else if (mark == "br")
      Add('\n', 1);
    else if (mark.starts_with("color=") && ReadColor(mark.substr(6), color))
      colors.push_back(color);
    else
      return false;
    at = end + 1;
    return true;
  }
  void Add(char32_t character, int bytes) {
    letters.push_back({character, byte, colors.back(), black > 0});
    byte += bytes;
  }

  std::vector<MarkedLetter> letters;

 private:
  std::vector<Color> colors;
  int black = 0, byte = 0;
};

}  // namespace

std::vector<MarkedLetter> ReadMarkup(std::string_view text, Color color, bool markup) {
  Reader reader(color);
  for (size_t at = 0; at < text.size();) {
    if (markup && reader.TakeMark(text, at)) continue;
    if (markup && text.substr(at, 2) == "\\<") ++at;
    size_t begin = at;
    char32_t character = TakeLetter(text, at);
    reader.Add(character, int(at - begin));
  }
  return std::move(reader.letters);
}

}  // namespace engine
