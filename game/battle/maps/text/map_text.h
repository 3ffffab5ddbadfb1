// The lines of a map or of a legend, cut into words. docs/maps.md describes the language.
#pragma once

#include <functional>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace ZD {

struct MapPlace {
  std::string legend;  // none in the map itself
  int line = 0;
  std::string Text() const;  // "line 7", "valley.legend, line 7"
};
using MapComplain = std::function<void(const MapPlace& place, const std::string& what)>;

// Thrown by what reads a single word, and told by whoever knows where that stands.
struct MapMistake : std::runtime_error {
  using runtime_error::runtime_error;
};

struct MapWord {
  std::string text;
  MapPlace place;
};
using MapWords = std::vector<MapWord>;
using MapPhrases = std::map<std::string, MapWords, std::less<>>;  // "near = DetectRadius=$1c"

// "a  Roadside near 9: Rifleman 4", with the indented lines below it.
struct MapLine {
  MapWord key;
  MapWords words;
  MapPhrases phrases;
};

struct MapRow {
  std::string ground, things;  // equally long
  int line = 0, times = 1;
  std::vector<MapLine> notes;  // letters that mean something else in this row
};

struct MapText {
  std::vector<MapLine> head, kinds, things, ground;
  MapPhrases phrases;
  std::vector<MapRow> rows;  // from the top

  static MapText Parse(std::string_view text, const std::string& legend, const MapComplain& complain);
};

// At blanks and commas that stand in no brackets or quotes. A comma is a word, and so is a colon that ends one.
std::vector<std::string> SplitMapWords(std::string_view text);
// False unless all of it is a number.
bool ReadMapNumber(std::string_view text, float& number);

}  // namespace ZD
