// A stage of boss mode before its battle: its missions, and the way in, free or after a video.
#pragma once

#include "engine/core/object.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class BossMissions;

class UILevelSelectMapBoss : public UIBase {
 public:
  void Show(int level);
  void Play();
  void Fields(engine::FieldList& f) override;

 private:
  void ShowPlays();
  void PlayFree();
  void PlayAds();
  void StartBattle();
  void ResetDate();

  engine::Ref<engine::Label> textTitle, lbEndCounterToday;
  engine::Ref<BossMissions> missions;
  engine::Ref<engine::Object> buttonPlayNormal, buttonPlayAds, buttonEndPlay, buttonCheat;
  int cachedLevel = -1;
};

}  // namespace ZD
