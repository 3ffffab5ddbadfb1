// Renders a recipe: make_sound RECIPE.txt SOUND.wav  With -v it prints length, loudness and peak.
#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <cstdio>
#include <cstring>
#include <fstream>
#include <numeric>
#include <stdexcept>

#include "tools/sounds/recipe.h"

namespace sounds {
namespace {

constexpr float SILENCE = -80;  // dB, before the sound is brought to its loudness

// How loud the loudest twentieth of a second is, in dB. As in the ear, deep tones count less and bright ones more.
float Loudness(const Stereo& sound) {
  constexpr float DEEP = 0.03f, BRIGHT = 0.25f;  // 210 and 2,000 Hz
  constexpr size_t STEPS = 8;                    // the twentieth may begin anywhere
  constexpr size_t STEP = static_cast<size_t>(RATE / 20) / STEPS;
  std::array<double, STEPS> steps{};
  float deep[2] = {}, dull[2] = {};
  double loudest = 1e-9;
  for (size_t i = 0; i < sound.left.size(); ++i) {
    double& step = steps[i / STEP % STEPS];
    if (i % STEP == 0) step = 0;
    const float samples[2] = {sound.left[i], sound.right[i]};
    for (int side = 0; side < 2; ++side) {
      deep[side] += DEEP * (samples[side] - deep[side]);
      const float heard = samples[side] - 0.8f * deep[side];
      dull[side] += BRIGHT * (heard - dull[side]);
      const float weighted = heard + 0.6f * (heard - dull[side]);
      step += 0.5 * weighted * weighted;
    }
    if ((i + 1) % STEP == 0 || i + 1 == sound.left.size())
      loudest = std::max(loudest, std::accumulate(steps.begin(), steps.end(), 0.0) / (STEP * STEPS));
  }
  return static_cast<float>(10 * std::log10(loudest));
}

// The share of its energy that a phone's speaker plays: what passes two filters at 300 Hz. Not a number when the sound
// has run away.
double ShareOnPhones(const Stereo& sound) {
  const double g = std::tan(3.14159265 * 300 / RATE), dampings[2] = {1.848, 0.765};
  double all = 0, above = 0, states[2][2] = {};
  for (size_t i = 0; i < sound.left.size(); ++i) {
    double sample = sound.left[i] + sound.right[i];
    all += sample * sample;
    for (int stage = 0; stage < 2; ++stage) {
      auto& [band, low] = states[stage];
      sample = (sample - (dampings[stage] + g) * band - low) / (1 + g * (dampings[stage] + g));
      low += 2 * g * (band + g * sample);
      band += 2 * g * sample;
    }
    above += sample * sample;
  }
  return above / all;
}

// Brings the sound to its loudness. Peaks above 0.7 are bent, so that none is cut off.
float Level(Stereo& sound, float loudness) {
  float gain = std::pow(10.0f, (loudness - Loudness(sound)) / 20), peak = 0;
  for (Channel* channel : {&sound.left, &sound.right})
    for (float& sample : *channel) {
      sample *= gain;
      float size = std::abs(sample);
      if (size > 0.7f) sample = std::copysign(0.7f + 0.28f * std::tanh((size - 0.7f) / 0.28f), sample);
      peak = std::max(peak, size);
    }
  return peak;
}

void FadeEnds(Channel& samples) {
  size_t count = std::min<size_t>(samples.size(), 200);
  for (size_t i = 0; i < count; ++i) samples[samples.size() - 1 - i] *= static_cast<float>(i) / count;
}

// As sound cards take it, so that the game needn't convert it. What isn't music sounds the same on both sides.
// Its takes follow each other; where one begins, and where a piece may begin, is a cue.
void WriteWav(const std::string& file, const Rendered& sound, bool music) {
  std::vector<int16_t> samples;
  std::vector<uint32_t> cues(sound.entries.begin(), sound.entries.end());
  for (const Stereo& take : sound.takes) {
    if (sound.takes.size() > 1) cues.push_back(samples.size() / 2);
    for (size_t i = 0; i < take.left.size(); ++i) {
      samples.push_back(static_cast<int16_t>(take.left[i] * 32767));
      samples.push_back(static_cast<int16_t>((music ? take.right : take.left)[i] * 32767));
    }
  }
  constexpr uint16_t channels = 2;
  uint32_t rate = static_cast<uint32_t>(RATE), size = samples.size() * 2;
  std::ofstream out(file, std::ios::binary);
  auto number = [&](auto value) { out.write(reinterpret_cast<const char*>(&value), sizeof value); };
  const uint32_t count = cues.size(), cueSize = 4 + 24 * count;
  out << "RIFF";
  number(size + 36 + (count > 0 ? 8 + cueSize : 0));
  out << "WAVEfmt ";
  number(uint32_t{16});
  number(uint16_t{1});
  number(channels);
  number(rate);
  number(rate * channels * 2);
  number(static_cast<uint16_t>(channels * 2));
  number(uint16_t{16});
  if (count > 0) {
    out << "cue ";
    number(cueSize);
    number(count);
    for (uint32_t i = 0; i < count; ++i) {
      for (uint32_t value : {i, cues[i]}) number(value);
      out << "data";
      for (uint32_t value : {0u, 0u, cues[i]}) number(value);
    }
  }
  out << "data";
  number(size);
  out.write(reinterpret_cast<const char*>(samples.data()), size);
  if (!out) throw std::runtime_error(file + ": cannot be written");
}

void Check(const Stereo& sound, const std::string& from) {
  if (Loudness(sound) < SILENCE) throw std::runtime_error(from + ": nothing of it can be heard");
  const double share = ShareOnPhones(sound);
  if (!std::isfinite(share)) throw std::runtime_error(from + ": it runs away; a resonance lies between 0 and 1");
  if (share < 0.5)
    throw std::runtime_error(from + ": phones would play only " + std::to_string(static_cast<int>(100 * share)) +
                             " % of it; at least half must lie above 300 Hz");
}

void Make(const std::string& from, const std::string& to, bool verbose) {
  Recipe recipe = ReadRecipe(from);
  Rendered sound = Render(recipe);
  float peak = 0;
  for (Stereo& take : sound.takes) {
    Check(take, from);
    peak = std::max(peak, Level(take, recipe.loudness));
    if (!recipe.IsMusic() && !recipe.loop)
      for (Channel* channel : {&take.left, &take.right}) FadeEnds(*channel);
  }
  WriteWav(to, sound, recipe.IsMusic());
  if (!verbose) return;
  const Stereo& first = sound.takes.front();
  std::printf("%-40s %6.2f s %6.1f dB, peak %.2f", from.c_str(), first.left.size() / RATE, Loudness(first), peak);
  std::puts(sound.takes.size() > 1 ? (", " + std::to_string(sound.takes.size()) + " takes").c_str() : "");
}

}  // namespace
}  // namespace sounds

int main(int argc, char** argv) {
  bool verbose = argc > 1 && !std::strcmp(argv[1], "-v");
  if (argc != 3 + verbose) return std::fputs("usage: make_sound [-v] RECIPE.txt SOUND.wav\n", stderr), 2;
  try {
    sounds::Make(argv[1 + verbose], argv[2 + verbose], verbose);
  } catch (const std::exception& mistake) {
    std::fprintf(stderr, "%s\n", mistake.what());
    return 1;
  }
}
