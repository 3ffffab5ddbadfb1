#include "game/battle_ui/ui_game_play.h"

#include <algorithm>

#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/modes/campaign/campaign_mode_ui.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<UIGamePlay> registered;

void UIGamePlay::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("campaignModeUI", campaignModeUI)("lstIconStats", lstIconStats)("OpenPauseMenu", &UIGamePlay::OpenPauseMenu);
}

void UIGamePlay::OnCreated() {
  Instance = this;
  campaignModeUI->object.SetActive(false);
  for (const auto& icon : lstIconStats) icon->DisableIcon();
}

void UIGamePlay::InitLevelCampaign() {
  campaignModeUI->object.SetActive(true);
  campaignModeUI->Init();
}

void UIGamePlay::OpenPauseMenu() {
  const auto tank = GameplayManager::Instance->CurrenTank();
  if (tank && tank->IsAlive()) UIGameplayManager::Instance->ShowUIPauseGame();
}

static bool HasVehicle() {
  const auto tank = GameplayManager::Instance ? GameplayManager::Instance->CurrenTank() : nullptr;
  return tank && tank->IsInitialize;
}

IconStatsTank* UIGamePlay::Icon(EStatsTank stats) const {
  auto found = std::ranges::find_if(lstIconStats, [&](const auto& icon) { return icon->Stats() == stats; });
  return found == lstIconStats.end() || !HasVehicle() ? nullptr : found->Get();
}
void UIGamePlay::UpdateIconStats(EStatsTank stats, float percentStats) {
  if (IconStatsTank* icon = Icon(stats)) icon->UpdateStats(percentStats);
}
void UIGamePlay::UpdateTimeCounterStats(EStatsTank stats, float time) {
  if (IconStatsTank* icon = Icon(stats)) icon->UpdateTimerCounter(time);
}

void UIGamePlay::OnFrame() {
  if (GameplayManager::IsRunning())
    for (const auto& icon : lstIconStats) icon->OnUpdate();
}

}  // namespace ZD
