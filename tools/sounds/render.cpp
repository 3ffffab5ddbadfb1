// Turns recipes into samples.
#include <algorithm>
#include <cmath>
#include <sstream>
#include <stdexcept>

#include "tools/sounds/recipe.h"

namespace sounds {

namespace {

constexpr float TAIL = 4;  // seconds that the last notes of a piece may ring on
constexpr float SEAM = 0.08f;

void Resize(Stereo& sound, float seconds) {
  sound.left.resize(static_cast<size_t>(seconds * RATE));
  sound.right.resize(sound.left.size());
}

void Play(Stereo& into, const Instrument& instrument, float start, float note, float held, float volume) {
  for (const Layer& layer : instrument.layers) AddNote(into, layer, start, note, held, volume * instrument.volume);
}

float Ringing(const Layer& layer) {
  return layer.at + (layer.repeat - 1) * layer.every + layer.attack + layer.decay * 1.5f;
}

// Such a layer of a loop begins again with each round; the others go on by themselves.
bool PlaysOneRound(const Layer& layer, float length) {
  return layer.sustain == 0 && layer.at + (layer.repeat - 1) * layer.every < length;
}

Stereo RenderSound(const Recipe& recipe) {
  float length = recipe.length;
  if (length <= 0)
    for (const Layer& layer : recipe.sound.layers) length = std::max(length, Ringing(layer));
  Stereo sound;
  Resize(sound, recipe.loop ? 2 * length + SEAM : length);
  Play(sound, recipe.sound, 0, Pitch("A4"), recipe.loop ? 3 * length : length, 1);
  if (recipe.loop)
    for (const Layer& layer : recipe.sound.layers)
      if (PlaysOneRound(layer, length))
        for (float start : {length, 2 * length}) AddNote(sound, layer, start, Pitch("A4"), length, recipe.sound.volume);
  AddRoom(sound, recipe.room, recipe.roomSize);
  return sound;
}

// The second round of a loop, whose end blends into what came before its beginning.
void CloseLoop(Channel& samples, float length) {
  size_t count = static_cast<size_t>(length * RATE), seam = static_cast<size_t>(SEAM * RATE);
  Channel loop(samples.begin() + count, samples.begin() + 2 * count);
  for (size_t i = 0; i < seam; ++i) {
    float share = static_cast<float>(i) / seam;
    size_t at = count - seam + i;
    loop[at] = loop[at] * std::sqrt(1 - share) + samples[at] * std::sqrt(share);
  }
  samples = std::move(loop);
}

// What nobody hears any more at the end would only keep a voice busy.
void CutSilence(Stereo& sound) {
  float peak = 0;
  size_t end = 0;
  for (size_t i = 0; i < sound.left.size(); ++i) peak = std::max(peak, std::abs(sound.left[i]));
  for (size_t i = 0; i < sound.left.size(); ++i)
    if (std::abs(sound.left[i]) > 0.002f * peak) end = i + 1;
  sound.left.resize(end);
  sound.right.resize(end);
}

class Player {
 public:
  explicit Player(const Recipe& recipe) : recipe(recipe), cell(60 / recipe.tempo / recipe.cells) {}

  Stereo Play() {
    std::vector<std::vector<const Pattern*>> parts;
    size_t cells = 0;
    for (const std::string& names : recipe.song) {
      parts.push_back(Find(names));
      cells += Length(parts.back());
    }
    Resize(music, cells * cell + TAIL);
    size_t at = 0;
    for (const auto& part : parts) {
      size_t length = Length(part);
      for (const Pattern* pattern : part)
        for (const auto& [instrument, row] : *pattern) PlayRow(recipe.instruments.at(instrument), row, at, length);
      at += length;
    }
    AddRoom(music, recipe.room, recipe.roomSize);
    if (recipe.loop) {
      Wrap(music.left, cells * cell);
      Wrap(music.right, cells * cell);
    }
    return std::move(music);
  }

 private:
  std::vector<const Pattern*> Find(const std::string& names) const {
    std::vector<const Pattern*> found;
    std::istringstream words(names);
    for (std::string name; std::getline(words, name, '+');) {
      if (!recipe.patterns.contains(name)) throw std::runtime_error("the song has no pattern \"" + name + "\"");
      found.push_back(&recipe.patterns.at(name));
    }
    return found;
  }

  static size_t Length(const std::vector<const Pattern*>& part) {
    size_t longest = 0;
    for (const Pattern* pattern : part)
      for (const auto& [instrument, row] : *pattern) longest = std::max(longest, row.size());
    return longest;
  }

  // A shorter row begins again until the part is over.
  void PlayRow(const Instrument& instrument, const Row& row, size_t at, size_t length) {
    for (size_t i = 0; i < length; ++i) {
      const std::string& notes = row[i % row.size()];
      if (notes == "." || notes == "-") continue;
      size_t held = 1;
      while (i + held < length && row[(i + held) % row.size()] == "-") ++held;
      float parts = 1 + std::ranges::count(notes, ','), part = 0;
      std::istringstream words(notes);
      for (std::string note; std::getline(words, note, ','); ++part)
        PlayNotes(instrument, note, Time(at + i) + part * cell / parts, held * cell / parts);
    }
  }

  void PlayNotes(const Instrument& instrument, std::string notes, float time, float held) {
    float volume = 1;
    if (notes.back() == '!') volume = 1.4f;
    if (notes.back() == '?') volume = 0.55f;
    if (volume != 1) notes.pop_back();
    std::istringstream words(notes);
    for (std::string note; std::getline(words, note, '+'); time += instrument.strum)
      sounds::Play(music, instrument, time, note == "x" ? 440 : Pitch(note), held, volume);
  }

  float Time(size_t at) const { return (at + (at % 2 ? recipe.swing : 0)) * cell; }

  // What rings on after the end is heard at the beginning: the piece goes round without a seam.
  static void Wrap(Channel& samples, float seconds) {
    size_t end = static_cast<size_t>(seconds * RATE);
    for (size_t i = end; i < samples.size(); ++i) samples[i - end] += samples[i];
    samples.resize(end);
  }

  const Recipe& recipe;
  const float cell;
  Stereo music;
};

}  // namespace

Stereo Render(const Recipe& recipe) {
  bool music = recipe.tempo > 0;
  Stereo sound = music ? Player(recipe).Play() : RenderSound(recipe);
  if (!recipe.loop) {
    CutSilence(sound);
  } else if (!music) {
    float length = (sound.left.size() / RATE - SEAM) / 2;
    CloseLoop(sound.left, length);
    CloseLoop(sound.right, length);
  }
  return sound;
}

}  // namespace sounds
