// What the letters and words of one map mean: its own lines over those of the legends that it names, which stand in
// assets/data/maps/.
#pragma once

#include <deque>
#include <set>

#include "game/battle/maps/text/map_text.h"

namespace engine {
class TemplateFiles;
}

namespace ZD {

// The fields in which a class of spawner keeps its waves.
struct MapWaveForm {
  std::string list, enemy, count;  // the list is "." when the spawner has one wave, in fields of its own
};

struct MapWave {
  std::string enemy;  // the template
  int count = 1;
  MapWords settings;
  MapPlace place;
};

// A line with its kinds put together and its words spelt out.
struct MapRecipe {
  MapPlace place;
  std::vector<std::string> templates;  // one of them by chance; none for a mark
  MapWords settings;                   // "Loop=true", "+Gate", "OnDie->@Door.Open"
  MapWaveForm waveForm;
  std::vector<MapWave> waves;
  std::map<std::string, MapWord, std::less<>> options;  // the map maker's own words: "target", "name Guard"

  bool Has(std::string_view option) const { return options.contains(option); }
  std::string Option(std::string_view option) const;  // what follows it; empty when it isn't said
};

// All that one letter puts into its cells.
using MapRecipes = std::vector<const MapRecipe*>;

class MapLegend {
 public:
  MapLegend(const MapText& map, engine::TemplateFiles& files, const MapComplain& complain);

  std::string base;  // the template that the map extends
  MapWords needs;    // roles and components without which it can't be played
  MapRecipe root;
  struct Scatter {
    float share;  // of the cells, 0 to 1
    const MapRecipe* recipe;
  };
  std::vector<Scatter> scatters;

  // Empty when the letter means nothing.
  MapRecipes Things(char letter, const MapRow& row);
  MapRecipes Ground(char letter);
  // Of all kinds, also those that this map doesn't place.
  const std::vector<MapWaveForm>& WaveForms() const { return waveForms; }

  static bool IsRole(std::string_view word);

 private:
  using Lines = std::vector<const MapLine*>;
  // Each line after those that it adds to.
  using Letters = std::map<char, std::vector<Lines>>;

  void Take(const MapText& text);
  void TakeHead(const MapLine& line);
  void Include(const MapWord& name);
  void TakeLetters(Letters& letters, const std::vector<MapLine>& lines);
  void TakeScatter(const MapLine& line);

  MapRecipes Recipes(const std::vector<Lines>& meanings);
  MapRecipe Cook(Lines lines) const;
  void Follow(MapRecipe& recipe, const MapWords& words) const;
  void AddWaves(MapRecipe& recipe, const MapWords& words) const;
  std::string Template(const MapWord& name) const;

  engine::TemplateFiles& files;
  const MapComplain& complain;
  std::deque<MapText> legends;
  std::set<std::string> included;
  std::vector<std::string> folders;  // in which templates are found by their bare names
  MapPhrases phrases;
  std::map<std::string, const MapLine*, std::less<>> kinds;
  Letters things, ground;
  Lines rootLines, scatterLines;
  std::deque<MapLine> madeLines;
  std::vector<MapWaveForm> waveForms;
  std::map<Lines, MapRecipe> cooked;
};

}  // namespace ZD
