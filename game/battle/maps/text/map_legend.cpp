#include "game/battle/maps/text/map_legend.h"

#include <algorithm>
#include <cctype>

#include "engine/core/asset.h"
#include "engine/core/nearest.h"
#include "engine/core/template_files.h"

namespace ZD {

namespace {

constexpr size_t DEEPEST = 20;  // of kinds and words that lead to one another

const std::vector<std::string_view> ROLES = {"start", "bossStart", "target", "boss", "exit", "bossGate", "gate"};
// The map maker's other words, and how many follow each.
const std::map<std::string_view, size_t> OPTIONS = {
    {"passable", 0}, {"spans", 0}, {"beyond", 0}, {"decor", 0},  {"bends", 0}, {"spin", 0},
    {"use", 1},      {"or", 1},    {"name", 1},   {"at", 1},     {"looks", 1}, {"leads", 1},
    {"counts", 1},   {"on", 1},    {"beside", 1}, {"within", 1}, {"arena", 1}, {"waves", 3}};

bool IsSetting(std::string_view word) {
  return word.find('=') != word.npos || word.find("->") != word.npos || word[0] == '+' || word[0] == '-';
}

// The kind or template with which a line begins; none when it adds to what its letter means already.
const MapWord* BaseOf(const MapLine& line) {
  if (line.words.empty()) return nullptr;
  const std::string& first = line.words[0].text;
  return std::isupper(static_cast<unsigned char>(first[0])) && !IsSetting(first) ? &line.words[0] : nullptr;
}

void Replace(std::string& text, const std::string& what, const std::string& by) {
  for (size_t at = 0; (at = text.find(what, at)) != text.npos; at += by.size()) text.replace(at, what.size(), by);
}

size_t ArgumentsOf(const MapWords& phrase) {
  size_t count = 0;
  for (const MapWord& word : phrase)
    for (size_t number = count + 1; number <= 9; ++number)
      if (word.text.find("$" + std::to_string(number)) != word.text.npos) count = number;
  return count;
}

// "$Rail" anywhere in a word.
std::string WithValues(std::string text, const MapPhrases& phrases) {
  if (text.find('$') == text.npos) return text;
  for (auto phrase = phrases.rbegin(); phrase != phrases.rend(); ++phrase)  // "$Rail2" before "$Rail"
    if (phrase->second.size() == 1) Replace(text, "$" + phrase->first, phrase->second[0].text);
  return text;
}

// Puts in the place of each phrase what it stands for.
void SpellOut(MapWords& into, const MapWords& words, const MapPhrases& phrases, const MapComplain& complain,
              size_t depth = 0) {
  for (size_t i = 0; i < words.size(); ++i) {
    const MapWord& word = words[i];
    const auto phrase = phrases.find(word.text);
    const auto option = OPTIONS.find(word.text);
    const size_t count = phrase != phrases.end()   ? ArgumentsOf(phrase->second)
                         : option != OPTIONS.end() ? option->second
                                                   : 0;
    if (i + count >= words.size())
      return complain(word.place, "expected " + std::to_string(count) + " more after '" + word.text + "'");
    if (depth > DEEPEST) return complain(word.place, "'" + word.text + "' stands for itself");
    if (phrase == phrases.end()) {
      for (size_t k = 0; k <= count; ++k) into.push_back({WithValues(words[i + k].text, phrases), word.place});
    } else {
      MapWords spelt = phrase->second;
      for (MapWord& part : spelt) {
        part.place = word.place;
        for (size_t k = 1; k <= count; ++k) Replace(part.text, "$" + std::to_string(k), words[i + k].text);
      }
      SpellOut(into, spelt, phrases, complain, depth + 1);
    }
    i += count;
  }
}

// Tells what is neither the map maker's word nor a setting, and leaves it out.
void DropUnknown(MapWords& words, const MapPhrases& phrases, const MapComplain& complain) {
  for (size_t i = 0; i < words.size() && words[i].text != ":"; ++i) {
    const std::string& word = words[i].text;
    if (const auto option = OPTIONS.find(word); option != OPTIONS.end()) {
      i += option->second;
    } else if (!IsSetting(word) && !MapLegend::IsRole(word)) {
      std::vector<std::string_view> known = ROLES;
      for (const auto& [name, count] : OPTIONS) known.push_back(name);
      for (const auto& [name, phrase] : phrases) known.push_back(name);
      complain(words[i].place, "'" + word + "' means nothing here" + engine::DidYouMean(word, known));
      words.erase(words.begin() + i, std::ranges::find(words, ":", &MapWord::text));
      return;
    }
  }
}

}  // namespace

std::string MapRecipe::Option(std::string_view option) const {
  const auto found = options.find(option);
  return found == options.end() ? "" : found->second.text;
}

bool MapLegend::IsRole(std::string_view word) { return std::ranges::find(ROLES, word) != ROLES.end(); }

// --- Taking the lines

MapLegend::MapLegend(const MapText& map, engine::TemplateFiles& files, const MapComplain& complain)
    : files(files), complain(complain) {
  Take(map);
  if (!rootLines.empty()) root = Cook(rootLines);
  for (const MapLine* line : scatterLines) TakeScatter(*line);
  for (const auto& [name, kind] : kinds)
    if (const auto form = std::ranges::find(kind->words, "waves", &MapWord::text); kind->words.end() - form > 3)
      waveForms.push_back({form[1].text, form[2].text, form[3].text});
}

void MapLegend::Take(const MapText& text) {
  for (const MapLine& line : text.head) TakeHead(line);
  for (const auto& [name, words] : text.phrases) phrases[name] = words;
  for (const MapLine& line : text.kinds) kinds[line.key.text] = &line;
  TakeLetters(things, text.things);
  TakeLetters(ground, text.ground);
}

void MapLegend::TakeHead(const MapLine& line) {
  const std::string& key = line.key.text;
  if (line.words.empty()) return complain(line.key.place, "expected more after '" + key + "', or a section");
  if (key == "legend") {
    for (const MapWord& name : line.words) Include(name);
  } else if (key == "folders") {
    for (const MapWord& folder : line.words) folders.insert(folders.begin(), folder.text + "/");
  } else if (key == "base") {
    base = Template(line.words[0]);
  } else if (key == "needs") {
    needs = line.words;
  } else if (key == "root") {
    rootLines.push_back(&line);
  } else if (key == "scatter" && line.words[0].text == "none") {
    scatterLines.clear();
  } else if (key == "scatter") {
    scatterLines.push_back(&line);
  } else {
    complain(line.key.place, "the head knows legend, folders, base, needs, root and scatter, not '" + key + "'");
  }
}

void MapLegend::Include(const MapWord& name) {
  if (!included.insert(name.text).second) return;
  std::string text;
  if (!engine::ReadAsset("data/maps/" + name.text + ".legend", text))
    return complain(name.place, "there is no legend '" + name.text + "'");
  Take(legends.emplace_back(MapText::Parse(text, name.text, complain)));
}

// The first of these lines for a letter takes the place of what it meant; others put more things into its cells.
void MapLegend::TakeLetters(Letters& letters, const std::vector<MapLine>& lines) {
  std::set<char> taken;
  for (const MapLine& line : lines) {
    const std::string& key = line.key.text;
    if (key.size() != 1 && (key.size() != 3 || key[1] != '-' || key[0] > key[2])) {
      complain(line.key.place, "expected one letter, or some like a-z, not '" + key + "'");
      continue;
    }
    for (int letter = key.front(); letter <= key.back(); ++letter) {
      std::vector<Lines>& meanings = letters[static_cast<char>(letter)];
      if (!line.words.empty() && line.words[0].text == "none") {
        meanings.clear();
        continue;
      }
      if (!BaseOf(line) && !meanings.empty()) {
        meanings[taken.contains(letter) ? meanings.size() - 1 : 0].push_back(&line);
        continue;
      }
      if (taken.insert(letter).second) meanings.clear();
      meanings.push_back({&line});
    }
  }
}

// "scatter 4% Bush or Rock on g"
void MapLegend::TakeScatter(const MapLine& line) {
  std::string_view share = line.words[0].text;
  float percent = 0;
  if (!share.ends_with('%') || !ReadMapNumber(share.substr(0, share.size() - 1), percent))
    return complain(line.key.place, "expected a share of the cells, like 4%, or 'none'");
  MapLine& rest = madeLines.emplace_back(line);
  rest.words.erase(rest.words.begin());
  if (!BaseOf(rest)) return complain(line.key.place, "expected what is scattered after its share");
  scatters.push_back({percent / 100, Recipes({{&rest}})[0]});
}

// --- Recipes

MapRecipes MapLegend::Things(char letter, const MapRow& row) {
  if (row.notes.empty()) return Recipes(things[letter]);
  Letters here{{letter, things[letter]}};
  TakeLetters(here, row.notes);
  return Recipes(here[letter]);
}

MapRecipes MapLegend::Ground(char letter) { return Recipes(ground[letter]); }

MapRecipes MapLegend::Recipes(const std::vector<Lines>& meanings) {
  MapRecipes recipes;
  for (const Lines& lines : meanings) {
    auto [found, isNew] = cooked.try_emplace(lines);
    if (isNew) found->second = Cook(lines);
    recipes.push_back(&found->second);
  }
  return recipes;
}

// Kinds come before the lines that name them, so the last word holds; a phrase of any of them holds for all.
MapRecipe MapLegend::Cook(Lines lines) const {
  MapRecipe recipe{lines.back()->key.place};
  while (const MapWord* first = BaseOf(*lines.front())) {
    const auto kind = kinds.find(first->text);
    if (kind == kinds.end() || std::ranges::count(lines, kind->second) > 0) {  // a kind may be named as its template
      recipe.templates = {Template(*first)};
      if (recipe.templates[0].empty()) return {lines.back()->key.place};  // nor is known what the other words mean
      break;
    }
    lines.insert(lines.begin(), kind->second);
  }
  MapPhrases known = phrases;
  for (const MapLine* line : lines)
    for (const auto& [name, words] : line->phrases) known[name] = words;
  for (const MapLine* line : lines) {
    MapWords words;
    SpellOut(words, {line->words.begin() + (BaseOf(*line) ? 1 : 0), line->words.end()}, known, complain);
    DropUnknown(words, known, complain);
    Follow(recipe, words);
  }
  return recipe;
}

void MapLegend::Follow(MapRecipe& recipe, const MapWords& words) const {
  for (auto word = words.begin(); word != words.end(); ++word) {
    const std::string& text = word->text;
    if (text == ":") return AddWaves(recipe, {word + 1, words.end()});
    const size_t count = OPTIONS.contains(text) ? OPTIONS.at(text) : 0;
    if (text == "use") recipe.templates.clear();
    if (text == "use" || text == "or") {
      if (std::string path = Template(word[1]); !path.empty()) recipe.templates.push_back(path);
    } else if (text == "waves") {
      recipe.waveForm = {word[1].text, word[2].text, word[3].text};
    } else if (float number = 0; text == "counts" && (!ReadMapNumber(word[1].text, number) || number < 0)) {
      complain(word->place, "expected a number of enemies after 'counts', not '" + word[1].text + "'");
    } else if (IsSetting(text)) {
      recipe.settings.push_back(*word);
    } else {
      recipe.options[text] = word[count];
    }
    word += count;
  }
}

// "Rifleman 4 Interval=0.5 x3, Buggy"
void MapLegend::AddWaves(MapRecipe& recipe, const MapWords& words) const {
  if (recipe.waveForm.list.empty()) return complain(recipe.place, "its kind doesn't say where its 'waves' are kept");
  recipe.waves.clear();
  for (auto word = words.begin(); word < words.end(); word += word != words.end()) {
    MapWave wave{.enemy = Template(*word), .place = word->place};
    float count = 1, times = 1;
    for (++word; word != words.end() && word->text != ","; ++word) {
      const std::string& text = word->text;
      if (IsSetting(text))
        wave.settings.push_back(*word);
      else if (!(text[0] == 'x' ? ReadMapNumber(text.substr(1), times) : ReadMapNumber(text, count)))
        return complain(word->place, "'" + text + "' means nothing in a wave");
    }
    if (count < 1 || times < 1 || times > 100) return complain(wave.place, "a wave has 1 or more, 1 to 100 times");
    wave.count = static_cast<int>(count);
    recipe.waves.insert(recipe.waves.end(), static_cast<size_t>(times), wave);
  }
}

std::string MapLegend::Template(const MapWord& name) const {
  if (files.Has("templates/" + name.text) && name.text.find('/') != name.text.npos) return name.text;
  for (const std::string& folder : folders)
    if (files.Has("templates/" + folder + name.text)) return folder + name.text;

  std::vector<std::string> names = files.Names("templates/");
  for (const std::string& path : std::vector(names))
    for (const std::string& folder : folders)
      if (path.starts_with(folder)) names.push_back(path.substr(folder.size()));
  for (const auto& [kind, line] : kinds) names.push_back(kind);
  complain(name.place, "there is no kind or template '" + name.text + "'" +
                           engine::DidYouMean(name.text, {names.begin(), names.end()}));
  return "";
}

}  // namespace ZD
