// The battle's main screen. It is up all the time, with what the battle's mode shows besides
// (GameplayMode::ShowPartOfScreen).
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/core/object.h"
#include "game/battle_ui/icon_stats_tank.h"
#include "game/core/sole.h"
#include "game/ui/ui_base.h"

namespace ZD {

class UIRadar;

class UIGamePlay : public UIBase {
 public:
  static inline Sole<UIGamePlay> Instance;  // none outside of battles

  // The modes' parts, hidden until theirs shows them.
  engine::Ref<engine::Object> campaignModeUI, survivalUI, bossModeUI, uiEscort;
  engine::Ref<UIRadar> radar;
  void AddPart(const std::string& path);  // a mode's own template, over everything else

  void Show() override;
  void OpenPauseMenu();

  // What adds to the vehicle's numbers, as fractions, and for how long. Only the kinds with an icon show.
  void InitStats();  // once the vehicle has landed: nothing counts before
  void UpdateIconStats(EStatsTank stats, float percentStats);
  void UpdateTimeCounterStats(EStatsTank stats, float time);
  std::string MeaningOfStats() const;
  void IconStatsOnUpdate();  // each frame while the battle's clock runs

  void Fields(engine::FieldList& f) override;
  void OnCreated() override;

 private:
  IconStatsTank* Icon(EStatsTank stats) const;

  std::map<std::string, engine::Ref<engine::Object>> added;
  std::vector<engine::Ref<IconStatsTank>> lstIconStats;
  bool hasStats = false;
};

}  // namespace ZD
