// Effects and sounds of a unit, for its events: what is seen when it is hit or falls.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/core/math.h"

namespace ZD {

class CommonFXAction : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Object>> EffectPrefab;  // all of them at each position
  std::vector<engine::Vec3> Positions{{}};
  float Scale = 1;
  engine::Ref<engine::Object> Parent;    // the positions lie in it; its own object unless said
  engine::Ref<engine::Object> ParentFx;  // the effects move with it, if said
  std::vector<engine::Asset<engine::Sound>> AudioClips;
  bool canPlayFx = true;

  void PlayAnimationFX();
  void PlaySoundFX(int clipIndex);
  void PlayOn(engine::Object& struck);  // with its first sound
  void CanplayFx(bool isActive) { canPlayFx = isActive; }

  void Fields(engine::FieldList& f) override;
};

}  // namespace ZD
