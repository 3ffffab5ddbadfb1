// Turns recipes into samples.
#include <algorithm>
#include <cmath>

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

// The second round of a loop, whose end blends into what came before its beginning.
void CloseLoop(Channel& samples, float length) {
  size_t count = static_cast<size_t>(length * RATE), seam = std::min(count, static_cast<size_t>(SEAM * RATE));
  Channel loop(samples.begin() + count, samples.begin() + 2 * count);
  for (size_t i = 0; i < seam; ++i) {
    float share = static_cast<float>(i) / seam;
    size_t at = count - seam + i;
    loop[at] = loop[at] * std::sqrt(1 - share) + samples[at] * std::sqrt(share);
  }
  samples = std::move(loop);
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
  if (recipe.loop)
    for (Channel* channel : {&sound.left, &sound.right}) CloseLoop(*channel, length);
  return sound;
}

// Another take of it: up to a third of a tone higher or lower, with other noise.
Recipe Another(Recipe recipe, int take) {
  const float place = std::fmod(0.5f + 0.618f * take, 1.0f), tune = 0.96f + 0.08f * place;
  for (Layer& layer : recipe.sound.layers) {
    layer.seed += 104729 * take;
    for (Glide* glide : {&layer.tune, &layer.lowpass, &layer.highpass}) {
      glide->from *= tune;
      glide->to *= tune;
    }
  }
  return recipe;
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

  Stereo Play(std::vector<size_t>& entries) {
    size_t cells = 0;
    for (const auto& part : recipe.song) cells += Length(part);
    Resize(music, cells * cell + TAIL);
    size_t at = 0;
    for (const auto& part : recipe.song) {
      size_t length = Length(part);
      if (part.isEntry) entries.push_back(static_cast<size_t>(at * cell * RATE));
      for (const std::string& pattern : part.patterns)
        for (const auto& [instrument, row] : recipe.patterns.at(pattern))
          PlayRow(recipe.instruments.at(instrument), row, at, length);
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
  size_t Length(const Recipe::Part& part) const {
    size_t longest = 0;
    for (const std::string& pattern : part.patterns)
      for (const auto& [instrument, row] : recipe.patterns.at(pattern)) longest = std::max(longest, row.size());
    return longest;
  }

  // A shorter row begins again until the part is over.
  void PlayRow(const Instrument& instrument, const Row& row, size_t at, size_t length) {
    for (size_t i = 0; i < length; ++i) {
      const std::vector<Chord>& chords = row[i % row.size()].chords;
      if (chords.empty()) continue;
      size_t held = 1;
      while (i + held < length && row[(i + held) % row.size()].goesOn) ++held;
      const float parts = chords.size();
      for (size_t part = 0; part < chords.size(); ++part)
        PlayChord(instrument, chords[part], Time(at + i) + part * cell / parts, held * cell / parts);
    }
  }

  void PlayChord(const Instrument& instrument, const Chord& chord, float time, float held) {
    for (float note : chord.notes) {
      sounds::Play(music, instrument, time, note, held, chord.volume);
      time += instrument.strum;
    }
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

Rendered Render(const Recipe& recipe) {
  Rendered result;
  if (recipe.IsMusic()) {
    result.takes.push_back(Player(recipe).Play(result.entries));
  } else {
    for (int take = 0; take < recipe.takes; ++take) result.takes.push_back(RenderSound(Another(recipe, take)));
  }
  if (recipe.loop) return result;
  size_t longest = 0;
  for (Stereo& take : result.takes) {
    CutSilence(take);
    longest = std::max(longest, take.left.size());
  }
  for (Stereo& take : result.takes) Resize(take, longest / RATE);
  return result;
}

}  // namespace sounds
