// Sounds of a unit, for its events and those of its animations.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/component.h"

namespace ZD {

class PlaySoundAction : public engine::Component {
 public:
  std::vector<engine::Asset<engine::Sound>> AudioClips;
  bool onlyNearby = false;  // silent far from the screen: for what goes on all through a level

  void Play(int clipIndex);

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
