// Reads recipes of sounds and music. README.md in this folder explains how they are written.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "tools/sounds/synth.h"

namespace sounds {

struct Instrument {
  std::vector<Layer> layers;
  float volume = 1;
  float strum = 0;  // seconds between the notes of a chord
};

struct Chord {
  std::vector<float> notes;  // Hz
  float volume = 1;
};

// "." (silence), "-" (the last chord goes on), or chords that share its time: "x", "C4+E4!", "x,x".
struct Cell {
  std::vector<Chord> chords;
  bool goesOn = false;
};
using Row = std::vector<Cell>;
using Pattern = std::map<std::string, Row>;  // by instrument

struct Recipe {
  Instrument sound;  // what is no music is one note of this
  float length = 0;  // seconds; 0 for as long as it rings
  float loudness = -18, room = 0, roomSize = 1;
  bool loop = false;
  float takes = 1;  // of what sounds often: each a little different

  float tempo = 120;  // beats a minute
  float cells = 4;    // a beat
  float swing = 0;    // how much later every second cell comes, as a share of a cell
  std::map<std::string, Instrument> instruments;
  std::map<std::string, Pattern> patterns;
  struct Part {
    std::vector<std::string> patterns;  // which play at once
    bool isEntry = false;               // the piece may begin here
  };
  std::vector<Part> song;

  bool IsMusic() const { return !song.empty(); }
};

// Throws std::runtime_error, which names the line and what is wrong in it.
Recipe ReadRecipe(const std::string& file);

// "C4", "F#3", "Bb5" in Hz.
float Pitch(const std::string& note);

struct Rendered {
  std::vector<Stereo> takes;    // all equally long
  std::vector<size_t> entries;  // of music, in samples
};
Rendered Render(const Recipe& recipe);

}  // namespace sounds
