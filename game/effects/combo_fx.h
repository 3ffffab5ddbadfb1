// A chain of bursts around its object: what large things die with. Whoever waits for its end listens to
// OnAnimationFxCompleted before it plays.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/time/routine.h"

namespace ZD {

class ComboFx : public engine::Component {
 public:
  struct FxData {
    std::vector<engine::Ref<engine::Object>> Effects;
    engine::Vec3 Position, Scale{1, 1, 1};  // in the object's own units
    float Delay = 1;                        // seconds after the burst before
    engine::Asset<engine::Sound> SoundFx;
    void Fields(engine::FieldList& f);
  };
  std::vector<FxData> EffectData;
  float AnimationFxCompletedDelay = 0;  // seconds after the last burst
  float AutoDestroyTime = 0;            // seconds from the end until its object goes; 0: it stays
  bool PlayOnEnable = true;
  engine::Event<> OnAnimationFxCompleted;

  void PlayAnimationEffects();
  void Hurry(float seconds);  // the whole chain takes no longer, from now on

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 private:
  float pace = 1;  // of all delays
  engine::Routine Play();
  void Show(const FxData& burst);
};

}  // namespace ZD
