#include "game/battle_ui/ui_game_play.h"

#include <algorithm>

#include "engine/core/world.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle_ui/hud/ui_radar.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/devtools/tester.h"
#include "game/modes/boss/boss_mode_ui.h"
#include "game/modes/campaign/campaign_mode_ui.h"
#include "game/modes/escort/payload_ui.h"
#include "game/modes/survival/survival_mode_ui.h"
#include "game/pvp/match/battle/pvp_mode.h"
#include "game/pvp/match/battle/ui_gameplay_pvp.h"
#include "game/pvp/world_boss/battle/world_boss_ingame_controller.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const engine::Registered<UIGamePlay> registered;

void UIGamePlay::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("campaignModeUI", campaignModeUI)("uiEscort", uiEscort)("radar", radar)("lstIconStats", lstIconStats);
  f("survivalUI", survivalUI)("bossModeUI", bossModeUI);
  f("OpenPauseMenu", &UIGamePlay::OpenPauseMenu);
}

void UIGamePlay::OnCreated() {
  Instance = this;
  campaignModeUI->object.SetActive(false);
  for (const auto& icon : lstIconStats) icon->DisableIcon();
}

void UIGamePlay::Show() {
  UIBase::Show();
  if (GameManager::Instance) ShowPartsOfMode();
}

void UIGamePlay::ShowPartsOfMode() {
  constexpr const char* WORLD_BOSS_PART = "UI/07 UIWorldBoss/UI Gameplay Mode WorldBoss";
  switch (GameManager::Instance->CurrentModeGameplay) {
    case EModeGamePlay::CAMPAIGN:  // its own part comes with InitLevelCampaign
      return radar->object.SetActive(true);
    case EModeGamePlay::SURVIVAL:
      survivalUI->object.SetActive(true);
      return radar->object.SetActive(false);
    case EModeGamePlay::MODE_BOSS:
      bossModeUI->object.SetActive(true);
      bossModeUI->Init();
      return radar->object.SetActive(false);
    case EModeGamePlay::PVP:
      UIGameplayPVP::Active(*object.Child("Safe"));
      return radar->object.SetActive(true);
    case EModeGamePlay::ESCORT:
      return uiEscort->object.SetActive(true);
    case EModeGamePlay::WORLD_BOSS:
      if (!uiGamePlayWorldBoss)
        uiGamePlayWorldBoss = object.world.Copy(*object.world.Template(WORLD_BOSS_PART), &object);
      return;
    default:
      return;
  }
}

void UIGamePlay::InitLevelCampaign() {
  campaignModeUI->object.SetActive(true);
  campaignModeUI->Init();
}

void UIGamePlay::OpenPauseMenu() {
  if (UIGameplayManager::IsMatch()) {
    const auto& boss = WorldBossIngameController::Instance;
    if (boss ? boss->IsStartGame() : !PVPMode::Instance || PVPMode::Instance->IsStartGame())
      UIGameplayManager::Instance->Back();
  } else if (const auto tank = GameplayManager::Instance->CurrenTank(); tank && tank->IsAlive()) {
    UIGameplayManager::Instance->ShowUIPauseGame();
  }
  OpenCanvasCheatInGame();
}

static bool HasVehicle() {
  const auto tank = GameplayManager::Instance ? GameplayManager::Instance->CurrenTank() : nullptr;
  return tank && tank->IsInitialize;
}

void UIGamePlay::InitStats() {
  for (const auto& icon : lstIconStats) icon->DisableIcon();
  hasStats = true;
}

IconStatsTank* UIGamePlay::Icon(EStatsTank stats) const {
  auto found = std::ranges::find_if(lstIconStats, [&](const auto& icon) { return icon->Stats() == stats; });
  return found == lstIconStats.end() || !hasStats || !HasVehicle() ? nullptr : found->Get();
}
void UIGamePlay::UpdateIconStats(EStatsTank stats, float percentStats) {
  if (IconStatsTank* icon = Icon(stats)) icon->UpdateStats(percentStats);
}
void UIGamePlay::UpdateTimeCounterStats(EStatsTank stats, float time) {
  if (IconStatsTank* icon = Icon(stats)) icon->UpdateTimerCounter(time);
}

void UIGamePlay::IconStatsOnUpdate() {
  if (HasVehicle())
    for (const auto& icon : lstIconStats) icon->OnUpdate();
}

}  // namespace ZD
