// What a skeleton's file holds. Poses list the bones first, then the slots.
#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/anim/clip.h"
#include "engine/render/affine.h"

namespace engine {

class SkeletonData {
 public:
  static std::shared_ptr<SkeletonData> Load(const std::string& path);
  SkeletonData(std::string_view text, const std::string& name);

  struct Bone {
    std::string name;
    int parent = -1;  // always an earlier one
    Vec2 place;
    float turn = 0;
    float scale = 1;
  };
  struct Slot {
    std::string name;
    int bone = 0;
    Asset<Picture> picture;  // none: nothing to see until a skin or a clip gives it one
    Affine place;            // on the bone
  };
  struct Skin {
    std::string name;
    std::vector<std::pair<int, Asset<Picture>>> pictures;  // by slot
  };
  struct SkeletonClip : Clip {
    float mix = 0;  // from the clip before, in seconds
  };

  std::vector<Bone> bones;
  std::vector<Slot> slots;
  std::vector<Skin> skins;
  std::vector<SkeletonClip> clips;
  std::vector<Asset<Picture>> pictures;  // that clips show

  const SkeletonClip* FindClip(std::string_view clip) const;
  const Skin* FindSkin(std::string_view skin) const;
  int FindBone(std::string_view bone) const;  // -1 when there is none
  int FindSlot(std::string_view slot) const;

 private:
  class Reader;
};

}  // namespace engine
