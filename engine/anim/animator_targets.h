// The objects that an animator moves, with the rest that its poses are relative to.
#pragma once

#include <span>
#include <vector>

#include "engine/anim/part_pose.h"
#include "engine/core/asset.h"
#include "engine/core/object.h"

namespace engine {

class AnimatorStates;
class Group;
class Picture;

// The game may move, scale, colour and switch the parts as well: what it does changes their rest. A widget fades with
// all that hangs on it.
class AnimatorTargets {
 public:
  AnimatorTargets(Object& root, const AnimatorStates& states);

  // Writes only what changed since the last time, and only channels that some clip moves.
  void Apply(std::span<const PartPose> pose);
  void ToRest();

 private:
  // What a pose adds to: a coordinate, an angle.
  struct Sum {
    float rest = 0, shown = 0;
    float Write(float now, float added);
  };
  // What it multiplies: a scale, a part of a colour.
  struct Factor {
    float rest = 0, shown = 0;
    float Write(float now, float factor);
  };
  struct Target {
    Ref<Object> object;
    uint32_t moves = 0;  // a bit for each channel
    Ref<Group> group;    // that fades
    Sum x, y, turn;
    Factor scaleX, scaleY, red, green, blue, alpha;
    Asset<Picture> picture, shownPicture;
    bool isOn = false, shownOn = false;
    PartPose last;

    bool Moves(EChannel channel) const { return moves >> static_cast<int>(channel) & 1; }
    bool MovesAny(EChannel first, EChannel last) const;
    void Write(const PartPose& pose, const std::vector<Asset<Picture>>& pictures);
    void WriteLooks(const PartPose& pose, const std::vector<Asset<Picture>>& pictures);
  };

  std::vector<Target> targets;
  const std::vector<Asset<Picture>>& pictures;
};

}  // namespace engine
