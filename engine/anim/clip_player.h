// Plays clips one after another and mixes from one into the next. Each layer of an animator and each track of
// a skeleton has one.
#pragma once

#include <span>
#include <vector>

#include "engine/anim/clip.h"

namespace engine {

// What the running frame brings to clips. The first real time after a pause counts as a second at most.
float ClipSeconds(bool realTime, float speed);

class ClipPlayer {
 public:
  // From its beginning; none plays nothing. `mix` is the time in seconds to pass from the clip before.
  void Play(const Clip* clip, bool loop, float mix = 0);

  const Clip* Current() const { return now.clip; }
  bool IsLooping() const { return now.loop; }
  // At the end of a clip that doesn't loop, it holds the last moment.
  bool IsAtEnd() const { return ended; }
  float Time() const { return now.time; }  // in the clip
  void SetTime(float seconds);

  // Moves on, at most to the clip's end, and takes the time used from `seconds`. Adds the calls that it passes.
  // Answers whether it reached the end just now; a loop then stands at its beginning again.
  bool Advance(float& seconds, std::vector<const ClipCall*>& passed);
  // Writes what the clip moves, over what the pose has.
  void Apply(std::span<PartPose> pose) const;

 private:
  struct Playing {
    const Clip* clip = nullptr;
    float time = 0;
    bool loop = false;

    void Move(float seconds);
  };
  Playing now, before;
  float mix = 0, mixed = 0;  // how long the change takes, and how much of it is over
  size_t callsDone = 0;
  bool ended = false;
};

}  // namespace engine
