/*
 * Mirrors the running battle in the labels. Start texts stand until the arena exists and its first
 * changed totals arrive through OnUpdated.
 */
#include "game/modes/survival/survival_mode_ui.h"

#include "engine/ui/label.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/core/utils/time_texts.h"
#include "game/modes/survival/gameplay_mode_survival.h"

namespace ZD {

static const engine::Registered<SurvivalModeUI> registered;

void SurvivalModeUI::Fields(engine::FieldList& f) {
  f("TextTimer", TextTimer)("TextScore", TextScore)("textKillEnemy", textKillEnemy)("titleWave", titleWave);
  f("lbTest", lbTest);
}

void SurvivalModeUI::OnStarted() {
  TextTimer->SetText("00:00");
  textKillEnemy->SetText("0");
  TextScore->SetText("0");
  titleWave->SetText("");
  Run(Listen());
}

engine::Routine SurvivalModeUI::Listen() {
  // The display may start before the arena, so it waits for Instance before subscribing.
  co_await engine::Until([] { return static_cast<bool>(SurvivalMode::Instance); });
  mode = SurvivalMode::Instance;
  mode->OnUpdated.Add(this, &SurvivalModeUI::UpdateListener);
}

void SurvivalModeUI::OnDisabled() {
  // Still empty if the display goes away while Listen is waiting.
  if (mode) mode->OnUpdated.Remove(this, &SurvivalModeUI::UpdateListener);
}

void SurvivalModeUI::UpdateListener(const SurvivalMode::ModeData& run) {
  // The event comes every frame, but texts are rebuilt only when the second or the kill count
  // changes. Points are read afresh at the same moments, so they need no test of their own.
  if (!GameplayManager::IsRunning() || (run.Time == shown.Time && run.EnemiesKilled == shown.EnemiesKilled)) return;
  shown = run;
  TextTimer->SetText(Helper::TimeToString(engine::TimeSpan::FromSeconds(run.Time)));
  TextScore->SetText(AmountText(GameplayMode_Survival::Instance->GetTotalPoint()));
  textKillEnemy->SetText(AmountText(run.EnemiesKilled));
}

void SurvivalModeUI::SetTextTest(std::string_view text) { lbTest->SetText(text); }

}  // namespace ZD
