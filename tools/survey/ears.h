// Writes down what is heard in a battle and what it belongs to: each sound, shot and mark on the ground, with its time.
#pragma once

#include <array>
#include <map>
#include <string>
#include <unordered_map>
#include <utility>

#include "engine/audio/mixer.h"
#include "engine/core/object.h"

namespace survey {

class Ears : public engine::Referable {
 public:
  explicit Ears(engine::World& world);
  void Listen();  // each frame
  void Save(const std::string& file);

 private:
  // Above what a phone's speaker leaves out. What is louder than the rest in one of them is heard.
  static constexpr int BANDS = 4;
  using Energies = std::array<float, BANDS>;

  // A sound on its way to the loudspeaker.
  struct Part {
    size_t at = 0;  // sample
    int frames = 0;
    std::array<std::array<float, 2>, BANDS> low{};
    Energies energies{};  // of the last moments
    bool isHeard = false, isTold = false;
  };

  void Note(const char* what, const std::string& name);
  void OnAsked(std::string path) { Note("sound", path); }
  void LookForShots();
  void LookForMarks();
  void Mix();
  void Play(const engine::Mixer::Sounding& sounding, Part& part);
  void Judge(const engine::Mixer::Sounding& sounding, Part& part, const Energies& all);

  engine::World& world;
  engine::Mixer& mixer;
  double time = 0;
  std::string notes;
  std::unordered_map<int, engine::LifeRef<engine::Object>> known;  // by their ids
  std::map<std::pair<int, std::string>, double> volleys;           // the last ones, by who fired what
  std::map<unsigned, Part> parts;
  std::vector<float> mix;  // of this frame, both sides in turn
  float peak = 0;
  size_t clipped = 0;
};

}  // namespace survey
