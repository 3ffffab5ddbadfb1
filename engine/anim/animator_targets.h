// The objects that an animator moves, with the rest that its poses are relative to.
#pragma once

#include <span>
#include <vector>

#include "engine/anim/part_pose.h"
#include "engine/core/object.h"

namespace engine {

class AnimatorStates;
class Drawable;
class Group;
class Picture;
class Rect;

class AnimatorTargets {
 public:
  // Takes the rest from the objects as they are now.
  AnimatorTargets(Object& root, const AnimatorStates& states);

  // Writes what changed since the last time, and only channels that some clip moves: the others belong to the game.
  void Apply(std::span<const PartPose> pose);
  void ApplyAll(std::span<const PartPose> pose);

 private:
  struct Target {
    Ref<Object> object;
    uint32_t moves = 0;  // a bit for each channel
    Vec2 place;
    Ref<Rect> rect;  // of a widget: it stands by this
    float turn = 0;
    Vec3 scale;
    Ref<Drawable> drawable;
    Ref<Group> group;  // a widget's with all below: it fades as one
    Color color;
    Asset<Picture>* shown = nullptr;  // lives with the drawable
    Asset<Picture> picture;
    PartPose last;

    bool Moves(EChannel channel) const { return moves >> static_cast<int>(channel) & 1; }
    void Write(const PartPose& pose, const std::vector<Asset<Picture>>& pictures) const;
    void WriteLooks(const PartPose& pose, const std::vector<Asset<Picture>>& pictures) const;
  };
  void TakeRest(Target& target);

  std::vector<Target> targets;
  const std::vector<Asset<Picture>>& pictures;
};

}  // namespace engine
