/*
 * Turns a map's parsed rows and its legend into a sorted list of things, each with a place in
 * cells, a size, a template and a path. The constructor does it all in a fixed order: recipes
 * become things by way of Put and Add, walls are noted, gaps are scattered over, and names follow
 * the sorting. Whatever looks random comes from Chance, which keeps no state, so the same seed and
 * text give the same draws. Find and BesideRoad then answer questions about the plan.
 */
#include "game/battle/maps/text/map_plan.h"

#include <algorithm>

#include "engine/core/nearest.h"
#include "engine/core/template_files.h"
#include "game/battle/maps/text/map_values.h"
#include "game/battle/maps/text/template_facts.h"

namespace ZD {

using engine::Data;
using engine::Vec2;

static constexpr float SCATTER_DRIFT = 0.3f;  // cells from the middle of its own, at most

static std::string Quoted(char letter) { return {'\'', letter, '\''}; }

// The steps lean on each other. Scatter reads `within` by way of root, NoteWalls sees only what
// letters and ground have put down, and Name comes after the sort, so that equal names are
// numbered from the lowest row up.
MapPlan::MapPlan(const MapText& text, MapLegend& legend, engine::TemplateFiles& files, const MapComplain& complain,
                 std::string_view seedText)
    : grid(text.rows, complain), legend(legend), files(files), complain(complain) {
  // Wraps around in 32 bits and heeds the order of the signs: "ab" gives 97 * 31 + 98 = 3105, "ba"
  // gives 3135.
  for (char sign : seedText) seed = seed * 31 + sign;
  root = {.recipe = &legend.root, .use = legend.base, .place = grid.FromWorld({}), .whole = Template(legend.base)};
  PutLetters();
  PutGround();
  NoteWalls();
  std::vector<bool> taken(grid.Columns() * grid.Rows());
  for (const MapLegend::Scatter& scatter : legend.scatters) Scatter(scatter, taken);
  std::ranges::stable_sort(things, {}, [](const MapThing& thing) { return thing.place.y; });
  Name();
  CheckUse(text);
}

// Each path is merged once and then shared. An empty path or an absent file gives empty data,
// never a null pointer, so `whole` can be read without a check.
std::shared_ptr<const Data> MapPlan::Template(const std::string& path) const {
  std::shared_ptr<const Data>& known = templates[path];
  const std::string file = "templates/" + path;
  if (!known) known = std::make_shared<Data>(!path.empty() && files.Has(file) ? files.Merged(file) : Data());
  return known;
}

// Hashes seed, cell and purpose in wrapping arithmetic. The top 24 bits are kept, which a float
// holds exactly, so the result can be 0 but stays below 1; Add relies on that for its index.
// Purposes keep the draws of one cell apart: 0 picks the template, 1 the spin, 2 and 3 the drift,
// and 10, 20 and so on belong to the scatters.
float MapPlan::Chance(MapCell cell, int purpose) const {
  uint32_t bits = seed + cell.column * 0x9e3779b1u + cell.row * 0x85ebca77u + purpose * 0xc2b2ae3du;
  for (uint32_t factor : {0x2c1b3c6du, 0x297a2d39u}) bits = (bits ^ bits >> 15) * factor;
  return static_cast<float>((bits ^ bits >> 15) >> 8) / (1 << 24);
}

// --- Putting

void MapPlan::PutLetters() {
  // Kept by cell and not by letter, since the notes of a row can give a letter another meaning
  // there.
  std::vector<MapRecipes> meanings(grid.Columns() * grid.Rows());
  // These wait until the meanings of all cells are known, for a block can reach into rows not read
  // yet. Each pair is listed once, or its blocks would be put again for every cell.
  std::vector<std::pair<const MapRecipe*, char>> spanning;
  for (MapCell cell : grid.Cells()) {
    const char letter = grid.Thing(cell);
    if (letter == MapGrid::EMPTY) continue;
    MapRecipes& recipes = meanings[cell.row * grid.Columns() + cell.column] =
        legend.Things(letter, grid.Source(cell.row));
    if (recipes.empty()) complain(grid.Place(cell.row), Quoted(letter) + " stands for nothing");
    for (const MapRecipe* recipe : recipes)
      if (!recipe->Has("spans"))
        Add(*recipe, {cell}, letter);
      else if (std::ranges::count(spanning, std::pair(recipe, letter)) == 0)
        spanning.emplace_back(recipe, letter);
  }
  for (const auto& one : spanning)
    Put(*one.first, one.second, [&](MapCell cell) {
      return grid.Thing(cell) == one.second &&
             std::ranges::count(meanings[cell.row * grid.Columns() + cell.column], one.first) > 0;
    });
}

void MapPlan::PutGround() {
  const Data& kinds = (*Template(legend.base))["children"]["Ground"]["components"]["TileMap"]["kinds"];
  for (MapCell first : grid.Cells()) {
    const char letter = grid.Ground(first);
    if (!tiles.try_emplace(letter, letter).second) continue;
    for (const MapRecipe* recipe : legend.Ground(letter)) {
      if (recipe->Has("looks")) tiles[letter] = recipe->Option("looks")[0];
      if (!recipe->templates.empty()) Put(*recipe, 0, [&](MapCell cell) { return grid.Ground(cell) == letter; });
    }
    // The drawn letter is what needs a kind, so a letter that `looks` like another needs none of
    // its own.
    if (!kinds.Find(std::string(1, tiles[letter])))
      complain(grid.Place(first.row), "there is no ground " + Quoted(tiles[letter]) + " in " + legend.base);
  }
  tiles.try_emplace(MapGrid::OUTSIDE, ' ');
  for (const MapRecipe* recipe : legend.Ground(MapGrid::OUTSIDE))
    Put(*recipe, 0, [&](MapCell cell) { return !grid.IsInside(cell); });
}

// The edge of a row lends its tile to the cells beside it: with a left end of 2, column -1 reads
// column 2.
char MapPlan::Tile(MapCell cell) const {
  return tiles.at(grid.Ground({std::clamp(cell.column, grid.Left(cell.row), grid.Right(cell.row)), cell.row}));
}

void MapPlan::Put(const MapRecipe& recipe, char letter, const std::function<bool(MapCell)>& holds) {
  if (recipe.Has("spans")) {
    for (MapBlock block : grid.Blocks(holds))
      Add(recipe, recipe.Has("beyond") ? grid.BeyondSides(block) : block, letter);
    return;
  }
  for (MapCell cell : grid.Cells())
    if (holds(cell)) Add(recipe, {cell}, letter);
}

// The returned reference holds only until the next Add, which may move the whole vector.
MapThing& MapPlan::Add(const MapRecipe& recipe, MapBlock block, char letter) {
  MapThing& thing = things.emplace_back(MapThing{.recipe = &recipe, .letter = letter, .place = block.Middle()});
  // The row with the highest index in the block: first row 3 and height 4 give row 6.
  thing.source = grid.Place(block.first.row + block.high - 1);
  thing.size = {static_cast<float>(block.wide), static_cast<float>(block.high)};
  // With three templates a draw of 0.7 gives 2.1, so index 2. Without templates `use` stays empty.
  if (const size_t count = recipe.templates.size())
    thing.use = recipe.templates[size_t(Chance(block.first, 0) * count)];
  if (recipe.Has("spin")) thing.angle = std::round(Chance(block.first, 1) * 360);
  thing.whole = Template(thing.use);
  return thing;
}

void MapPlan::NoteWalls() {
  walls.resize(grid.Columns() * grid.Rows());
  for (const MapThing& thing : things) {
    if (!thing.Is("beyond")) continue;
    // Leads from the middle back to the first cell: middle 4.5 and width 4 give low 3 and high 7,
    // which is columns 3 to 6.
    const Vec2 low = thing.place - (thing.size - Vec2{1, 1}) / 2, high = low + thing.size;
    for (int row = int(low.y); row < high.y; ++row)
      for (int column = std::max(0, int(low.x)); column < std::min(float(grid.Columns()), high.x); ++column)
        if (grid.IsInside({column, row})) walls[row * grid.Columns() + column] = true;
  }
}

bool MapPlan::IsWall(MapCell cell) const {
  return grid.IsInside(cell) && walls[cell.row * grid.Columns() + cell.column];
}

// Walks from the road to the first wall or the row's end, then through the wall. With way 1 and
// walls at 8 and 9, beyond -2 gives 6; beyond 2 gives 9 if open ground follows, but 11 if the row
// ends at 9. The road cell must lie between the row's ends, or the walk would miss its stop.
float MapPlan::BesideRoad(MapCell road, int way, float beyond) const {
  const int end = way < 0 ? grid.Left(road.row) : grid.Right(road.row);
  int column = road.column;
  while (column != end && !IsWall({column, road.row})) column += way;
  if (beyond < 0) return column + way * beyond;
  while (column != end && IsWall({column + way, road.row})) column += way;
  return column == end ? end + way * beyond : float(column);
}

// On empty cells, and not next to a letter, which would be hidden or shut in; walls don't mind.
void MapPlan::Scatter(const MapLegend::Scatter& scatter, std::vector<bool>& taken) {
  const MapRecipe& recipe = *scatter.recipe;
  const std::string on = recipe.Option("on"), beside = recipe.Option("beside");
  // Follows from the scatter's position in the legend, so it must be passed as an element of that
  // very vector.
  const int purpose = 10 * static_cast<int>(&scatter - legend.scatters.data() + 1);
  engine::Box within{{0, 0}, {float(grid.Columns()), float(grid.Rows())}};
  try {
    if (recipe.Has("within")) within = MapValues(*this, root).Box(recipe.Option("within"));
  } catch (const MapMistake& mistake) {
    return complain(recipe.place, mistake.what());
  }
  // Looks at the cell and its eight neighbours. A letter or digit that `beside` doesn't list rules
  // the cell out at once; otherwise one listed sign among things or ground is enough, and an empty
  // `beside` asks for none.
  const auto suits = [&](MapCell cell) {
    bool isBeside = beside.empty();
    for (int i = 0; i < 9; ++i) {
      const MapCell next{cell.column + i % 3 - 1, cell.row + i / 3 - 1};
      if (std::isalnum(static_cast<unsigned char>(grid.Thing(next))) && beside.find(grid.Thing(next)) == beside.npos)
        return false;
      isBeside = isBeside || beside.find_first_of(std::string{grid.Thing(next), grid.Ground(next)}) != beside.npos;
    }
    return isBeside && grid.Thing(cell) == MapGrid::EMPTY && (on.empty() || on.find(grid.Ground(cell)) != on.npos) &&
           within.Contains({float(cell.column), float(cell.row)});
  };
  for (MapCell cell : grid.Cells()) {
    const int index = cell.row * grid.Columns() + cell.column;
    // All scatters share `taken`, so where two want the same cell, the one earlier in the legend
    // gets it.
    if (Chance(cell, purpose) >= scatter.share || taken[index] || !suits(cell)) continue;
    taken[index] = true;
    MapThing& thing = Add(recipe, {cell}, 0);
    thing.place += Vec2{Chance(cell, 2) * 2 - 1, Chance(cell, 3) * 2 - 1} * SCATTER_DRIFT;
    // Name only appends to a path that is already begun, so this choice of folder stands.
    if (!HoldsUnit(*thing.whole)) thing.path = "Decor/";
  }
}

// Given names first, so that they are as written; then the others by their template. Equal ones get numbers.
void MapPlan::Name() {
  std::set<std::string> used;
  std::map<std::string, int> numbers;
  for (bool named : {true, false})
    for (MapThing& thing : things) {
      if (thing.Is("name") != named) continue;
      const std::string stem = named               ? thing.recipe->Option("name")
                               : thing.use.empty() ? "Mark"
                                                   : thing.use.substr(thing.use.rfind('/') + 1);
      // Three equal stems become Guard, Guard2 and Guard3; a number that a given name already uses
      // is passed over.
      std::string name = stem;
      while (!used.insert(name).second) name = stem + std::to_string(++numbers[stem] + 1);
      if (thing.path.empty()) thing.path = thing.Is("decor") || thing.use.empty() ? "Decor/" : "Things/";
      thing.path += name;
    }
}

// Notes are held against their own row, the other lines against the whole map. Keys longer than
// one sign are not checked.
void MapPlan::CheckUse(const MapText& text) const {
  std::string letters, ground;
  const auto check = [&](const std::vector<MapLine>& lines, const std::string& used, const char* where) {
    for (const MapLine& line : lines)
      if (line.key.text.size() == 1 && used.find(line.key.text[0]) == used.npos)
        complain(line.key.place, Quoted(line.key.text[0]) + " stands nowhere " + where);
  };
  for (const MapRow& row : text.rows) {
    check(row.notes, row.things, "in this row");
    letters += row.things;
    ground += row.ground;
  }
  check(text.things, letters, "on the map");
  check(text.ground, ground + MapGrid::OUTSIDE, "on the map");
}

// --- Finding

std::vector<const MapThing*> MapPlan::Find(std::string_view name, const MapThing& from) const {
  // A single sign is always taken as a letter, so a thing with a name of one sign can't be found
  // by it.
  const bool byLetter = name.size() == 1, byComponent = !byLetter && name.starts_with('*');
  std::vector<const MapThing*> found;
  for (const MapThing& thing : things)
    if (byLetter      ? thing.letter == name[0] && &thing != &from
        : byComponent ? HoldsComponent(*thing.whole, name.substr(1))
                      : thing.Is("name") && thing.recipe->Option("name") == name)
      found.push_back(&thing);
  // Unlike the other two ways, a search by component may come back empty.
  if (byComponent) return found;
  if (found.empty() && byLetter) throw MapMistake("there is no " + Quoted(name[0]) + " on the map");
  if (found.empty()) {
    std::vector<std::string_view> known;
    for (const MapThing& thing : things)
      if (thing.Is("name")) known.push_back(thing.recipe->options.find("name")->second.text);
    throw MapMistake("nothing is named '" + std::string(name) + "'" + engine::DidYouMean(name, known));
  }
  if (!byLetter) return found;
  std::ranges::stable_sort(found, {}, [&](const MapThing* thing) {
    return std::pair(std::abs(thing->place.y - from.place.y), std::abs(thing->place.x - from.place.x));
  });
  // The row is copied first, since erasing moves the elements. Seen from row 10, letters in rows 8
  // and 13 leave only those in row 8.
  std::erase_if(found, [row = found[0]->place.y](const MapThing* thing) { return thing->place.y != row; });
  return found;
}

}  // namespace ZD
