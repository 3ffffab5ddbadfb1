#include "game/battle_ui/ui_game_play.h"

#include <algorithm>

#include "engine/core/world.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle_ui/hud/ui_radar.h"
#include "game/battle_ui/ui_gameplay_manager.h"
#include "game/devtools/tester.h"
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
  campaignModeUI->SetActive(false);
  for (const auto& icon : lstIconStats) icon->DisableIcon();
}

void UIGamePlay::Show() {
  UIBase::Show();
  if (GameplayMode* mode = GameplayMode::Current()) mode->ShowPartOfScreen(*this);
}

void UIGamePlay::AddPart(const std::string& path) {
  engine::Ref<engine::Object>& part = added[path];
  if (!part) part = object.world.Copy(*object.world.Template(path), &object);
}

void UIGamePlay::OpenPauseMenu() {
  if (UIGameplayManager::IsMatch()) {
    if (GameplayMode::Current()->IsStartGame()) UIGameplayManager::Instance->Back();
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

std::string UIGamePlay::MeaningOfStats() const {
  std::string all;
  for (const auto& icon : lstIconStats)
    if (const std::string meaning = icon->Meaning(); !meaning.empty()) all += (all.empty() ? "" : ", ") + meaning;
  return all;
}

void UIGamePlay::IconStatsOnUpdate() {
  if (HasVehicle())
    for (const auto& icon : lstIconStats) icon->OnUpdate();
}

}  // namespace ZD
