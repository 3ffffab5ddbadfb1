#include "game/battle/maps/map_text.h"

#include <cstdlib>
#include <sstream>

namespace ZD {

namespace {

using Complain = engine::TemplateFormat::Complain;

std::string Trim(std::string_view text) {
  size_t first = text.find_first_not_of(" \t\r");
  if (first == std::string_view::npos) return "";
  return std::string(text.substr(first, text.find_last_not_of(" \t\r") - first + 1));
}

float Number(std::istringstream& words, const std::string& after, const Complain& complain) {
  float number = 0;
  if (!(words >> number) || number < 0) complain("expected a number after '" + after + "'");
  return number;
}

// "rifleman 4 every 1.2 after 3"
MapWave ParseWave(const std::string& text, const Complain& complain) {
  std::istringstream words(text);
  MapWave wave;
  words >> wave.enemy;
  if (std::string word; words >> word) {
    wave.count = std::atoi(word.c_str());
    if (wave.count < 1) complain("expected how many after '" + wave.enemy + "', not '" + word + "'");
  }
  for (std::string word; words >> word;) {
    if (word == "every")
      wave.interval = Number(words, word, complain);
    else if (word == "after")
      wave.delay = Number(words, word, complain);
    else
      complain("'" + word + "' means nothing in a wave: it knows 'every' and 'after'");
  }
  return wave;
}

// "a  Roadside  near 6  rifleman 4, buggy 1"
void ParseSpawner(MapText& map, const std::string& line, const Complain& complain) {
  std::istringstream words(line);
  std::string letter, word;
  MapSpawner spawner;
  words >> letter >> spawner.kind;
  if (letter.size() != 1) return complain("expected a letter of the map before '" + line + "'");
  std::streampos rest = words.tellg();
  if (words >> word && word == "near") {
    spawner.near = Number(words, word, complain);
    rest = words.tellg();
  }
  std::istringstream waves(rest < 0 ? "" : line.substr(rest));
  while (std::getline(waves, word, ',')) spawner.waves.push_back(ParseWave(word, complain));
  map.spawners.Set(letter[0], std::move(spawner));
}

}  // namespace

MapText MapText::Parse(std::string_view text, const Complain& complain) {
  MapText map;
  std::string section, line;
  std::istringstream lines{std::string(text)};
  for (int number = 1; std::getline(lines, line); ++number) {
    Complain here = [&](const std::string& what) { complain("line " + std::to_string(number) + ": " + what); };
    std::string content = Trim(line);
    if (content.empty() || content.starts_with("//")) continue;
    if (content.starts_with("zone ")) {
      map.zone = Trim(content.substr(5));
    } else if (content == "map" || content == "waves") {
      section = content;
    } else if (section == "map") {
      size_t gap = content.find("  ");
      if (gap == std::string::npos) {
        here("expected the ground, two blanks, and what stands on it");
        continue;
      }
      map.ground.push_back(content.substr(0, gap));
      map.things.push_back(Trim(content.substr(gap)));
      if (map.ground.back().size() != map.things.back().size() || map.ground.back().size() != map.ground[0].size())
        here("rows must be equally long, on both sides");
      map.ground.back().resize(map.ground[0].size(), map.ground.back().back());
      map.things.back().resize(map.ground[0].size(), '.');
    } else if (section == "waves") {
      ParseSpawner(map, content, here);
    } else {
      here("'" + content + "' stands in no section: 'map' or 'waves'");
    }
  }
  return map;
}

}  // namespace ZD
