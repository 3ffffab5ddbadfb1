/*
 * Mixes synthesised notes into a stereo buffer of fixed length and can lay an echo over it.
 * AddNote spreads a layer into repeats and detuned voices, each with its own seed, and AddVoice
 * renders one voice: oscillator, drive, low-pass, high-pass, then level and pan. Pitch, filters
 * and envelope are worked out once in BLOCK samples. Notes are added to what the buffer holds and
 * may overlap; AddRoom works on the mix it finds, so it comes after them. The caller sizes both
 * channels alike beforehand, as nothing here lengthens them.
 */
#include "tools/sounds/synth.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>

namespace sounds {

namespace {

constexpr float TURN = 6.2831853f;
constexpr int BLOCK = 16;  // filters and glides move once in so many samples
constexpr float SILENT = 0.0005f;

// The same noise in every build.
class Noise {
 public:
  // The added constant keeps seed 0 from giving state 0, which the shifts in Next could never
  // leave.
  explicit Noise(uint32_t seed) : state(seed * 2654435761u + 12345) {}
  float Next() {
    state ^= state << 13;
    state ^= state >> 17;
    state ^= state << 5;
    return static_cast<float>(state) / 2147483648.0f - 1;
  }

 private:
  uint32_t state;
};

// Rounds off the jump of saw and square at `phase`, which would ring as false tones.
float Corner(float phase, float step) {
  // Climbs from -1 to 0 in the step after the jump, and from 0 to 1 in the step before it. A saw
  // subtracts this, so both sides of its jump meet at 0.
  if (phase < step) {
    phase /= step;
    return 2 * phase - phase * phase - 1;
  }
  if (phase > 1 - step) {
    phase = (phase - 1) / step;
    return phase * phase + 2 * phase + 1;
  }
  return 0;
}

// A string: a burst of noise runs round a loop that is a period long and loses its brightness. An all-pass delays it
// by the part of a sample that the loop cannot hold, or high notes would be out of tune.
class String {
 public:
  String(float frequency, Noise& noise) {
    // Averaging two samples in Next delays by half a sample, which is taken off here. At 440 Hz
    // that leaves 99.73 samples: 99 go into the loop, and the all-pass, with a factor of 0.16,
    // adds the other 0.73.
    float period = RATE / frequency - 0.5f;
    int whole = std::max(2, static_cast<int>(period - 0.3f));
    float rest = period - whole;
    allpass = (1 - rest) / (1 + rest);
    loop.resize(whole);
    for (float& sample : loop) sample = noise.Next();
  }
  float Next() {
    float now = loop[at];
    // A little under one half each, so that even a steady value in the loop dies away.
    float dull = 0.499f * (now + last);
    last = now;
    float delayed = allpass * (dull - lastDelayed) + lastDull;
    lastDull = dull;
    lastDelayed = delayed;
    loop[at] = delayed;
    at = (at + 1) % loop.size();
    return now;
  }

 private:
  std::vector<float> loop;
  size_t at = 0;
  float allpass, last = 0, lastDull = 0, lastDelayed = 0;
};

// Low-pass and high-pass of one state-variable filter.
class Filter {
 public:
  void Set(float frequency, float resonance) {
    // The tangent grows without bound towards half the sample rate, so the cutoff stops at 0.45 of
    // the rate.
    float g = std::tan(3.1415927f * std::clamp(frequency, 10.0f, 0.45f * RATE) / RATE);
    damping = 1.4142f * (1 - 0.95f * resonance);
    a = 1 / (1 + g * (g + damping));
    b = g * a;
    c = g * b;
  }
  void Take(float input) {
    float rest = input - second;
    float band = a * first + b * rest;
    low = second + b * first + c * rest;
    high = input - damping * band - low;
    first = 2 * band - first;
    second = 2 * low - second;
  }
  float low = 0, high = 0;

 private:
  float damping = 1, a = 1, b = 0, c = 0, first = 0, second = 0;
};

// Rises in a straight line, then falls exponentially towards sustain. Without sustain, `held`
// plays no part and the layer just decays.
float Envelope(const Layer& layer, float time, float held) {
  if (time < layer.attack) return time / layer.attack;
  float level = layer.sustain + (1 - layer.sustain) * std::exp(-5 * (time - layer.attack) / layer.decay);
  if (layer.sustain > 0 && time > held) level *= std::exp(-5 * (time - held) / layer.release);
  return level;
}

// After 1.5 times the decay or release, the exponential is down to exp(-7.5), about 0.00055, which
// is close to SILENT.
float Duration(const Layer& layer, float held) {
  float ringing = layer.attack + layer.decay * 1.5f;
  return layer.sustain > 0 ? held + layer.release * 1.5f : ringing;
}

// One of the voices side by side: a little out of tune, a little to its side.
Layer Detuned(const Layer& layer, int number) {
  Layer voice = layer;
  if (layer.voices < 2) return voice;
  // Runs evenly from -1 to 1: three voices get -1, 0 and 1, so a spread of 0.006 tunes them by
  // 0.994, 1 and 1.006. A single voice has returned already, as it would divide by zero.
  float side = 2.0f * number / (layer.voices - 1) - 1;
  voice.tune.from *= 1 + layer.spread * side;
  voice.tune.to *= 1 + layer.spread * side;
  voice.pan = std::clamp(layer.pan + 0.5f * side, -1.0f, 1.0f);
  return voice;
}

float SampleOf(EWave wave, float phase, float step, Noise& noise, String& string) {
  switch (wave) {
    case EWave::Sine:
      return std::sin(TURN * phase);
    case EWave::Triangle:
      return 4 * std::abs(phase - 0.5f) - 1;
    case EWave::Saw:
      return 2 * phase - 1 - Corner(phase, step);
    case EWave::Square: {
      float half = phase < 0.5f ? phase + 0.5f : phase - 0.5f;
      return (phase < 0.5f ? 1 : -1) + Corner(phase, step) - Corner(half, step);
    }
    case EWave::Noise:
      return noise.Next();
    case EWave::Pluck:
      return string.Next();
  }
  return 0;
}

void AddVoice(Stereo& into, const Layer& layer, float start, float note, float held, float volume, uint32_t seed) {
  const auto frequency = [&](float time) {
    return (layer.pitch.from > 0 ? layer.pitch.At(time) : note) * layer.tune.At(time);
  };
  Noise noise(seed);
  // The string takes its burst from the same noise that SampleOf uses later, whatever the wave.
  // Another stand-by frequency than 1000 would therefore change how noise layers sound. A plucked
  // string keeps the pitch it has at time 0.
  String string(layer.wave == EWave::Pluck ? frequency(0) : 1000, noise);
  Filter lowpass, highpass;
  float phase = layer.wave == EWave::Noise ? 0 : 0.25f * (seed % 4), fmPhase = 0, step = 0, level = 0, levelStep = 0;
  // The squares of both sides add up to 1, so a voice keeps its power wherever it stands; in the
  // middle each side gets 0.71.
  float left = std::sqrt(0.5f * (1 - layer.pan)), right = std::sqrt(0.5f * (1 + layer.pan));
  size_t first = static_cast<size_t>(start * RATE);
  size_t count = static_cast<size_t>(Duration(layer, held) * RATE);
  for (size_t i = 0; i < count && first + i < into.left.size(); ++i) {
    float time = i / RATE;
    if (i % BLOCK == 0) {
      float bend = 1 + layer.vibrato * std::sin(TURN * layer.vibratoRate * time) * std::min(1.0f, time * 4);
      step = frequency(time) * bend / RATE;
      if (layer.lowpass.from > 0) lowpass.Set(layer.lowpass.At(time), layer.resonance);
      if (layer.highpass.from > 0) highpass.Set(layer.highpass.At(time), 0);
      // Aims at the level due at the end of the block and reaches it in equal steps, since a jump
      // at each block would click.
      float next = time + BLOCK / RATE;
      float goal = Envelope(layer, next, held);
      goal *= 1 - layer.tremolo * (0.5f + 0.5f * std::sin(TURN * layer.tremoloRate * next));
      levelStep = (goal - level) / BLOCK;
      // Quiet voices end early, but not during the attack, where a slow rise is just as quiet.
      if (i > 0 && time > layer.attack && level < SILENT && goal < SILENT) return;
    }
    level += levelStep;
    float bent = phase;
    if (layer.fm > 0) {
      bent += layer.fm / TURN * std::exp(-5 * time / layer.fmDecay) * std::sin(TURN * fmPhase);
      // Wrapped back to 0 to 1, the range that SampleOf and Corner expect.
      bent -= std::floor(bent);
      fmPhase += step * layer.fmRatio;
      fmPhase -= std::floor(fmPhase);
    }
    float sample = SampleOf(layer.wave, bent, step, noise, string);
    phase += step;
    phase -= std::floor(phase);
    // Dividing by tanh(drive) keeps a full swing of 1 at 1, while quieter parts are lifted.
    if (layer.drive > 0) sample = std::tanh(sample * layer.drive) / std::tanh(layer.drive);
    if (layer.lowpass.from > 0) {
      lowpass.Take(sample);
      sample = lowpass.low;
    }
    if (layer.highpass.from > 0) {
      highpass.Take(sample);
      sample = highpass.high;
    }
    sample *= level * volume;
    into.left[first + i] += sample * left;
    into.right[first + i] += sample * right;
  }
}

}  // namespace

float Glide::At(float time) const {
  // Equal ends return early, which also spares a glide from 0 to 0 the division by zero. Otherwise
  // 400 to 100 in one second passes 200 at half a second, and stays at 100 afterwards.
  if (seconds <= 0 || from == to) return from;
  return from * std::pow(to / from, std::min(1.0f, time / seconds));
}

void AddNote(Stereo& into, const Layer& layer, float start, float note, float held, float volume) {
  // Depends only on the layer and the start in milliseconds, so a note sounds the same in each
  // rendering.
  uint32_t seed = layer.seed + static_cast<uint32_t>(start * 1000);
  Noise chance(seed);
  // Detuned voices add up by power rather than by height, hence the root: four voices play at half
  // volume each.
  volume *= layer.volume / std::sqrt(static_cast<float>(layer.voices));
  for (int r = 0; r < layer.repeat; ++r) {
    float at = start + layer.at + layer.every * (r + layer.scatter * chance.Next());
    for (int v = 0; v < layer.voices; ++v)
      AddVoice(into, Detuned(layer, v), std::max(0.0f, at), note, held, volume, ++seed);
  }
}

// Four delays that feed each other, each side hearing two of them.
void AddRoom(Stereo& sound, float share, float size) {
  constexpr std::array<float, 4> SECONDS{0.0297f, 0.0371f, 0.0411f, 0.0437f};
  std::array<Channel, 4> delays;
  std::array<size_t, 4> at{};
  std::array<float, 4> dull{};
  for (int d = 0; d < 4; ++d) delays[d].resize(static_cast<size_t>(SECONDS[d] * size * RATE));
  for (size_t i = 0; i < sound.left.size(); ++i) {
    std::array<float, 4> out;
    float sum = 0;
    for (int d = 0; d < 4; ++d) {
      dull[d] += 0.45f * (delays[d][at[d]] - dull[d]);
      out[d] = dull[d];
      sum += 0.5f * out[d];
    }
    for (int d = 0; d < 4; ++d) {
      // All four outputs were read before any delay is written. Taking half their sum from each
      // keeps their energy, so 0.72 and the dulling alone make the room die away. Even delays take
      // in the left side, odd ones the right.
      delays[d][at[d]] = 0.72f * (out[d] - sum) + (d % 2 ? sound.right[i] : sound.left[i]);
      at[d] = (at[d] + 1) % delays[d].size();
    }
    sound.left[i] += share * (out[0] + out[2]);
    sound.right[i] += share * (out[1] + out[3]);
  }
}

}  // namespace sounds
