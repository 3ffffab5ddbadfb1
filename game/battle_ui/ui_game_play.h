// The battle's main screen. It is up all the time, with what the mode of the battle shows besides.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "game/battle_ui/icon_stats_tank.h"
#include "game/core/sole.h"
#include "game/ui/ui_base.h"

namespace ZD {

class CampaignModeUI;

class UIGamePlay : public UIBase {
 public:
  static inline Sole<UIGamePlay> Instance;  // none outside of battles

  void InitLevelCampaign();  // once the battle's rewards are there
  void OpenPauseMenu();

  // What adds to the vehicle's numbers, as fractions, and for how long. Only the kinds with an icon show.
  void UpdateIconStats(EStatsTank stats, float percentStats);
  void UpdateTimeCounterStats(EStatsTank stats, float time);

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;
  void OnFrame() override;

 private:
  IconStatsTank* Icon(EStatsTank stats) const;

  engine::Ref<CampaignModeUI> campaignModeUI;
  std::vector<engine::Ref<IconStatsTank>> lstIconStats;
};

}  // namespace ZD
