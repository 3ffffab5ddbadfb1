// Presents the gift at the end of the tutorial, with fireworks. However it is closed, the way leads home.
#pragma once

#include "game/core/sound/sound_manager.h"
#include "game/ui/rewards/ui_show_reward.h"

namespace ZD {

class UIRewardTutorial : public UIShowReward {
 public:
  void Show(const PackageList& gifts);
  void Hide() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Routine HoldOpen();
  engine::Routine ShowFX(float delay);

  engine::Ref<engine::Object> gRandom, fx;  // where the sparks start, and their template
  engine::Ref<engine::Object> particlesFireWork;
  Clip soundFireWorkBorn, musicWin;
  engine::Event<> OnClose;
};

}  // namespace ZD
