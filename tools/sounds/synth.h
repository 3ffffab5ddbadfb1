// The synthesiser: a sound is a few layers, each an oscillator with an envelope and filters.
#pragma once

#include <vector>

namespace sounds {

constexpr float RATE = 44100;

// A value that moves from one to another in some seconds, by equal factors.
struct Glide {
  float from = 0, to = 0, seconds = 0;
  float At(float time) const;
};

enum class EWave { Sine, Triangle, Square, Saw, Noise, Pluck };

struct Layer {
  EWave wave = EWave::Sine;
  float at = 0;               // seconds after the beginning
  float volume = 1, pan = 0;  // pan: -1 left, 1 right; heard in music only
  float attack = 0.001f, decay = 0.1f, sustain = 0, release = 0.03f;
  Glide pitch{0, 0, 0};                       // Hz; 0 follows the note
  Glide tune{1, 1, 0};                        // factor on the pitch
  Glide lowpass{0, 0, 0}, highpass{0, 0, 0};  // Hz; 0 lets all through
  float resonance = 0;                        // 0 to 1, of the low-pass
  float vibrato = 0, vibratoRate = 5;         // share of the pitch, Hz
  float tremolo = 0, tremoloRate = 8;         // share of the volume, Hz
  float fm = 0, fmRatio = 2, fmDecay = 0.2f;  // bells and metal: a second sine bends the first
  float drive = 0;                            // from 1 on, warms and then distorts
  int voices = 1;                             // side by side, slightly out of tune
  float spread = 0.006f;
  int repeat = 1;
  float every = 0.1f, scatter = 0;  // scatter: share of `every` by which repeats come early or late
  unsigned seed = 0;                // of its noise
};

using Channel = std::vector<float>;
struct Stereo {
  Channel left, right;
};

// Adds one note. It is held for `held` seconds, then released; layers without sustain ring out by themselves.
void AddNote(Stereo& into, const Layer& layer, float start, float note, float held, float volume);

// A small wooden room: `share` of it is mixed in.
void AddRoom(Stereo& sound, float share, float size);

}  // namespace sounds
