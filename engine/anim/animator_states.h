// What an animator's file holds: the layers with their states, and what the clips move.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/anim/clip.h"
#include "engine/core/asset.h"

namespace engine {

// `Speed > 0.1`, `Done`, `not Done`.
struct NumberTest {
  int number = 0;  // its id
  enum class EIs { More, Less, AtLeast, AtMost, Equal, Not } is = EIs::Not;
  float value = 0;

  bool Holds(float current) const;
};

struct AnimatorState {
  Clip clip;
  int id = 0;
  std::vector<NumberTest> when;  // all must hold; empty: never by itself
  int then = -1;                 // the state that follows at the end
  bool firm = false;
  float mix = 0;  // from the state before, in seconds
};

class AnimatorStates {
 public:
  static std::shared_ptr<AnimatorStates> Load(const std::string& path);
  AnimatorStates(std::string_view text, const std::string& name);

  struct Layer {
    std::string name;
    std::vector<AnimatorState> states;

    int Find(int id) const;  // -1 when there is none
  };
  std::vector<Layer> layers;
  std::vector<std::string> parts;  // objects by name or path from the animator's; "." is its own
  std::vector<Asset<Picture>> pictures;
  std::vector<int> numbers;  // ids of those that conditions read

 private:
  class Reader;
};

}  // namespace engine
