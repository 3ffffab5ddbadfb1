// The battle's main screen. It is up all the time, with what the mode of the battle shows besides.
#pragma once

#include <vector>

#include "engine/core/object.h"
#include "game/battle_ui/icon_stats_tank.h"
#include "game/core/sole.h"
#include "game/ui/ui_base.h"

namespace ZD {

class BossModeUI;
class CampaignModeUI;
class PayloadUI;
class SurvivalModeUI;
class UIRadar;

class UIGamePlay : public UIBase {
 public:
  static inline Sole<UIGamePlay> Instance;  // none outside of battles

  void Show() override;      // with what the mode of the battle wants
  void InitLevelCampaign();  // once the battle's rewards are there
  void OpenPauseMenu();

  // What adds to the vehicle's numbers, as fractions, and for how long. Only the kinds with an icon show.
  void InitStats();  // once the vehicle has landed: nothing counts before
  void UpdateIconStats(EStatsTank stats, float percentStats);
  void UpdateTimeCounterStats(EStatsTank stats, float time);
  void IconStatsOnUpdate();  // each frame while the battle's clock runs

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  void ShowPartsOfMode();
  IconStatsTank* Icon(EStatsTank stats) const;

  engine::Ref<CampaignModeUI> campaignModeUI;
  engine::Ref<SurvivalModeUI> survivalUI;
  engine::Ref<BossModeUI> bossModeUI;
  engine::Ref<PayloadUI> uiEscort;
  engine::Ref<UIRadar> radar;
  engine::Ref<engine::Object> uiGamePlayWorldBoss;  // made when its battle first needs it
  std::vector<engine::Ref<IconStatsTank>> lstIconStats;
  bool hasStats = false;
};

}  // namespace ZD
