#include "tools/sounds/recipe.h"

#include <cmath>
#include <fstream>
#include <sstream>
#include <stdexcept>

namespace sounds {

namespace {

using Words = std::istringstream;

std::string Next(Words& words, const std::string& what) {
  std::string word;
  if (!(words >> word)) throw std::runtime_error("\"" + what + "\" needs a value");
  return word;
}

// A number, or a note as its pitch.
float Number(const std::string& word) {
  size_t used = 0;
  float value = 0;
  if (word.find_first_not_of("+-.0123456789") != std::string::npos) return Pitch(word);
  try {
    value = std::stof(word, &used);
  } catch (const std::exception&) {
  }
  if (word.empty() || used != word.size()) throw std::runtime_error("\"" + word + "\" is no number");
  return value;
}

// "400", or "400>100/0.2" for a way from 400 to 100 in 0.2 seconds.
Glide ReadGlide(const std::string& word) {
  size_t to = word.find('>'), in = word.find('/');
  if (to == std::string::npos) return {Number(word), Number(word), 0};
  if (in == std::string::npos) throw std::runtime_error("\"" + word + "\": how long? 400>100/0.2");
  return {Number(word.substr(0, to)), Number(word.substr(to + 1, in - to - 1)), Number(word.substr(in + 1))};
}

const std::map<std::string, EWave> WAVES{{"sine", EWave::Sine},     {"triangle", EWave::Triangle},
                                         {"square", EWave::Square}, {"saw", EWave::Saw},
                                         {"noise", EWave::Noise},   {"pluck", EWave::Pluck}};

const std::map<std::string, float Layer::*> NUMBERS{{"at", &Layer::at},
                                                    {"volume", &Layer::volume},
                                                    {"pan", &Layer::pan},
                                                    {"attack", &Layer::attack},
                                                    {"decay", &Layer::decay},
                                                    {"sustain", &Layer::sustain},
                                                    {"release", &Layer::release},
                                                    {"resonance", &Layer::resonance},
                                                    {"vibrato", &Layer::vibrato},
                                                    {"tremolo", &Layer::tremolo},
                                                    {"vibrato_rate", &Layer::vibratoRate},
                                                    {"tremolo_rate", &Layer::tremoloRate},
                                                    {"fm", &Layer::fm},
                                                    {"fm_ratio", &Layer::fmRatio},
                                                    {"fm_decay", &Layer::fmDecay},
                                                    {"drive", &Layer::drive},
                                                    {"spread", &Layer::spread},
                                                    {"every", &Layer::every},
                                                    {"scatter", &Layer::scatter}};
const std::map<std::string, Glide Layer::*> GLIDES{
    {"pitch", &Layer::pitch}, {"tune", &Layer::tune}, {"lowpass", &Layer::lowpass}, {"highpass", &Layer::highpass}};
const std::map<std::string, int Layer::*> COUNTS{{"voices", &Layer::voices}, {"repeat", &Layer::repeat}};

struct Setting {
  float Recipe::*value;
  float least;
};
const std::map<std::string, Setting> SETTINGS{
    {"length", {&Recipe::length, 0}},         {"loudness", {&Recipe::loudness, -60}}, {"room", {&Recipe::room, 0}},
    {"room_size", {&Recipe::roomSize, 0.1f}}, {"tempo", {&Recipe::tempo, 20}},        {"cells", {&Recipe::cells, 1}},
    {"swing", {&Recipe::swing, 0}},           {"takes", {&Recipe::takes, 1}}};

template <class T>
T Named(const std::map<std::string, T>& all, const std::string& name, const char* kind) {
  if (auto found = all.find(name); found != all.end()) return found->second;
  std::string known;
  for (const auto& [other, value] : all) known += " " + other;
  throw std::runtime_error("no " + std::string(kind) + " \"" + name + "\"; there are" + known);
}

Layer ReadLayer(Words& words) {
  Layer layer;
  layer.wave = Named(WAVES, Next(words, "layer"), "wave");
  for (std::string name; words >> name;) {
    std::string value = Next(words, name);
    if (auto glide = GLIDES.find(name); glide != GLIDES.end())
      layer.*glide->second = ReadGlide(value);
    else if (auto count = COUNTS.find(name); count != COUNTS.end())
      layer.*count->second = static_cast<int>(Number(value));
    else
      layer.*Named(NUMBERS, name, "property") = Number(value);
  }
  return layer;
}

std::vector<std::string> Split(const std::string& word, char at) {
  std::vector<std::string> parts;
  std::istringstream rest(word + at);
  for (std::string part; std::getline(rest, part, at);) parts.push_back(part);
  return parts;
}

Chord ReadChord(std::string word) {
  Chord chord;
  if (word.ends_with('!')) chord.volume = 1.4f;
  if (word.ends_with('?')) chord.volume = 0.55f;
  if (chord.volume != 1) word.pop_back();
  for (const std::string& note : Split(word, '+')) chord.notes.push_back(Pitch(note == "x" ? "A4" : note));
  return chord;
}

Cell ReadCell(const std::string& word) {
  Cell cell{.goesOn = word == "-"};
  if (word != "." && word != "-")
    for (const std::string& chord : Split(word, ',')) cell.chords.push_back(ReadChord(chord));
  return cell;
}

class Reader {
 public:
  explicit Reader(const std::string& file) : file(file) {}

  Recipe Read() {
    std::ifstream in(file);
    if (!in) throw std::runtime_error(file + ": cannot be read");
    int number = 0;
    for (std::string line; std::getline(in, line);) {
      ++number;
      Words words(line.substr(0, line.find("# ")));
      std::string first;
      if (!(words >> first) || first == "#") continue;
      try {
        ReadLine(first, words, number);
        if (std::string more; words >> more) throw std::runtime_error("\"" + more + "\" is too much");
      } catch (const std::exception& mistake) {
        throw std::runtime_error(file + ":" + std::to_string(number) + ": " + mistake.what());
      }
    }
    return recipe;
  }

 private:
  void ReadLine(const std::string& first, Words& words, int number) {
    if (first == "layer") {
      instrument->layers.push_back(ReadLayer(words));
      instrument->layers.back().seed = number * 7919;
    } else if (first == "instrument") {
      instrument = &recipe.instruments[Next(words, first)];
    } else if (first == "strum") {
      instrument->strum = Number(Next(words, first));
    } else if (first == "volume") {
      instrument->volume = Number(Next(words, first));
    } else if (first == "pattern") {
      pattern = &recipe.patterns[Next(words, first)];
    } else if (first == "song") {
      for (std::string names; words >> names;) {
        const bool isEntry = names.starts_with('>');
        recipe.song.push_back({Split(names.substr(isEntry), '+'), isEntry});
        for (const std::string& name : recipe.song.back().patterns) Named(recipe.patterns, name, "pattern");
      }
    } else if (first == "loop") {
      recipe.loop = true;
    } else if (pattern && recipe.instruments.contains(first)) {
      ReadRow(words, (*pattern)[first]);
    } else {
      const Setting setting = Named(SETTINGS, first, "setting or instrument");
      const float value = recipe.*setting.value = Number(Next(words, first));
      if (value < setting.least) throw std::runtime_error("\"" + first + "\" is too small");
    }
  }

  // Bars are only marked to find mistakes: all of a row are equally long.
  static void ReadRow(Words& words, Row& row) {
    size_t begin = row.size(), bar = 0;
    auto end = [&] {
      size_t length = row.size() - begin;
      if (bar > 0 && length > 0 && length != bar)
        throw std::runtime_error("a bar has " + std::to_string(length) + " cells, the one before " +
                                 std::to_string(bar));
      if (length > 0) bar = length;
      begin = row.size();
    };
    for (std::string cell; words >> cell;)
      if (cell == "|")
        end();
      else
        row.push_back(ReadCell(cell));
    end();
    if (row.empty()) throw std::runtime_error("a row needs cells");
  }

  std::string file;
  Recipe recipe;
  Instrument* instrument = &recipe.sound;
  Pattern* pattern = nullptr;
};

}  // namespace

Recipe ReadRecipe(const std::string& file) { return Reader(file).Read(); }

float Pitch(const std::string& note) {
  static const std::string LETTERS = "C D EF G A B";
  const bool isNote = note.size() >= 2 && note[0] != ' ' && std::isdigit(note.back()) &&
                      note.find_first_not_of("#b", 1) == note.size() - 1;
  const size_t letter = isNote ? LETTERS.find(note[0]) : std::string::npos;
  if (letter == std::string::npos) throw std::runtime_error("\"" + note + "\" is no note");
  int half = static_cast<int>(letter) + 12 * (note.back() - '4') - 9;
  for (char sign : note.substr(1, note.size() - 2)) half += sign == '#' ? 1 : -1;
  return 440 * std::pow(2.0f, half / 12.0f);
}

}  // namespace sounds
