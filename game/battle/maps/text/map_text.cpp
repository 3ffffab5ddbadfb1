/*
 * Reads the text of a map or a legend line by line into a MapText. Parse feeds each line to a
 * MapParser, which remembers the current section and sorts lines into head, kinds, things, ground,
 * phrases or rows. SplitMapWords does the cutting for all but the cells of a row. A line that
 * can't be read is reported with its place, and reading goes on with the next.
 */
#include "game/battle/maps/text/map_text.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <sstream>

namespace ZD {

namespace {

// The message in ReadCells spells this number out, so change both together.
constexpr float MOST_TIMES = 500;

class MapParser {
 public:
  explicit MapParser(MapText& map) : map(map) {}

  void Read(std::string line, const MapPlace& at) {
    place = at;
    line.erase(std::min(line.find("//"), line.size()));
    // Only the end is trimmed, since a blank at the start marks a line that goes on with the one
    // above. A line of nothing but blanks becomes empty.
    line.erase(line.find_last_not_of(" \t\r") + 1);
    if (line.empty()) return;
    if (line == "words" || line == "kinds" || line == "things" || line == "ground" || line == "map")
      section = line;
    else if (section == "map")
      ReadRow(line);
    else if (section == "words")
      ReadPhrase(map.phrases, line);
    else if (line[0] == ' ')
      GoOn(line);
    else
      Lines().push_back(Line(line));
  }

 private:
  std::vector<MapLine>& Lines() {
    return section == "kinds"    ? map.kinds
           : section == "things" ? map.things
           : section == "ground" ? map.ground
                                 : map.head;
  }

  MapWords Words(std::string_view text) const {
    MapWords words;
    for (std::string& word : SplitMapWords(text)) words.push_back({std::move(word), place});
    return words;
  }

  // The key is taken as it stands, for a letter may be any sign.
  MapLine Line(std::string_view text) const {
    text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
    if (text.empty()) throw MapMistake("expected a letter and what it stands for");
    // The search starts at the second sign, so even ':' can be a key. "a: Buggy" gives the key "a"
    // and the words ":" and "Buggy".
    const size_t end = std::min(text.find_first_of(" :", 1), text.size());
    return {{std::string(text.substr(0, end)), place}, Words(text.substr(end))};
  }

  // The '=' must stand as a word of its own: "near = DetectRadius=$1c" defines near as one word.
  // Defining it again replaces the old meaning.
  void ReadPhrase(MapPhrases& phrases, std::string_view text) const {
    const MapWords words = Words(text);
    if (words.size() < 2 || words[1].text != "=") throw MapMistake("expected a word, '=' and what it stands for");
    phrases[words[0].text].assign(words.begin() + 2, words.end());
  }

  void GoOn(std::string_view text) {
    if (Lines().empty()) throw MapMistake("an indented line goes on with the one above it, and there is none");
    MapLine& line = Lines().back();
    const MapWords words = Words(text);
    if (words.size() > 1 && words[1].text == "=") return ReadPhrase(line.phrases, text);
    line.words.insert(line.words.end(), words.begin(), words.end());
  }

  // "ggrrrgg  #a...a#  x3  | a Roadside: Buggy 1 | ..."
  void ReadRow(const std::string& text) {
    std::istringstream parts(text);
    std::string part;
    std::getline(parts, part, '|');
    std::string mistake;  // thrown once the notes are read, or those would seem to be missing
    // With nothing before the first '|', the line only adds notes to the row above.
    if (part.find_first_not_of(' ') != std::string::npos) mistake = ReadCells(part);
    if (map.rows.empty()) throw MapMistake("a note belongs to the row above it, and there is none");
    while (std::getline(parts, part, '|')) map.rows.back().notes.push_back(Line(part));
    if (!mistake.empty()) throw MapMistake(mistake);
  }

  // Returns a mistake when the row was kept all the same, and throws when there is no row to keep.
  std::string ReadCells(const std::string& text) {
    std::istringstream words(text);
    std::vector<std::string> blocks;
    for (std::string block; words >> block;) blocks.push_back(block);
    float times = 1;
    // A lone block is never a count, so "x3" by itself means two cells. With others before it, it
    // is taken off as the count.
    if (blocks.size() > 1 && blocks.back()[0] == 'x' && ReadMapNumber(blocks.back().substr(1), times))
      blocks.pop_back();
    if (blocks.size() > 2) throw MapMistake("expected the ground and what stands on it; notes begin with '|'");
    if (times < 1 || times > MOST_TIMES) throw MapMistake("a row can stand 1 to 500 times");

    // A single block is what stands there, over the ground of the row above.
    MapRow row{blocks.size() == 2 || map.rows.empty() ? blocks[0] : map.rows.back().ground, blocks.back(), place.line,
               static_cast<int>(times)};
    const bool lacksGround = blocks.size() == 1 && map.rows.empty();
    // Taken before the resizing, so that the message tells the lengths as written.
    const size_t ground = row.ground.size(), things = row.things.size();
    // New ground is made to fit, or the rows below, which have it too, would all be wrong.
    if (blocks.size() == 2) row.ground.resize(things, row.ground.back());
    // Pads or cuts to the ground: "#a" over five cells becomes "#a...".
    row.things.resize(row.ground.size(), '.');
    map.rows.push_back(std::move(row));
    if (lacksGround) return "the first row needs its ground";
    if (ground == things) return "";
    return "the ground is " + std::to_string(ground) + " cells long, and what stands on it " + std::to_string(things);
  }

  MapText& map;
  std::string section;  // none in the head
  MapPlace place;
};

}  // namespace

std::string MapPlace::Text() const {
  return (legend.empty() ? "" : legend + ".legend, ") + "line " + std::to_string(line);
}

MapText MapText::Parse(std::string_view text, const std::string& legend, const MapComplain& complain) {
  MapText map;
  MapParser parser(map);
  std::istringstream lines{std::string(text)};
  MapPlace place{legend, 1};
  for (std::string line; std::getline(lines, line); ++place.line) {
    try {
      parser.Read(line, place);
    } catch (const MapMistake& mistake) {
      complain(place, mistake.what());
    }
  }
  return map;
}

// "near 9: Rifleman 4" gives near, 9, ":", Rifleman and 4, while the colon in "Gun:Lamp" stays
// inside its word. Quotes and brackets are kept in the words.
std::vector<std::string> SplitMapWords(std::string_view text) {
  std::vector<std::string> words(1);
  int depth = 0;
  bool quoted = false;
  // Stops at a closing bracket too many, or a later opening one could even out the depth and hide
  // it.
  for (size_t i = 0; i < text.size() && depth >= 0; ++i) {
    const char sign = text[i];
    if (sign == '"') quoted = !quoted;
    // Kinds of brackets are not told apart, and those within quotes don't count.
    if (!quoted) depth += (sign == '(' || sign == '[' || sign == '{') - (sign == ')' || sign == ']' || sign == '}');
    const bool standsAlone = sign == ',' || (sign == ':' && (i + 1 == text.size() || text[i + 1] == ' '));
    if (quoted || depth > 0 || (sign != ' ' && !standsAlone)) {
      words.back() += sign;
      continue;
    }
    if (standsAlone) words.emplace_back(1, sign);
    words.emplace_back();
  }
  if (quoted || depth != 0) throw MapMistake("brackets or quotes don't close");
  std::erase(words, "");
  return words;
}

// `number` is left alone on failure, so a caller's default stands. "3a" fails because something is
// left over.
bool ReadMapNumber(std::string_view text, float& number) {
  // std::from_chars takes a minus but no plus.
  if (text.starts_with('+')) text.remove_prefix(1);
  float read = 0;
  const auto [end, mistake] = std::from_chars(text.data(), text.data() + text.size(), read);
  // Written as a negation so that NaN fails as well; infinity fails by the limit.
  if (mistake != std::errc() || end != text.data() + text.size() || !(std::abs(read) < 1e9f)) return false;
  number = read;
  return true;
}

}  // namespace ZD
