/*
 * Ends a survival battle by gathering the run's totals, freezing game time and showing time,
 * points and kills. ShowPopupendBattleSurvival builds the run and opens the window; Show then
 * stores it and decides its path. A run with a new best goes to the server and is counted only
 * when that succeeds, while any other is counted for the day at once. The close button wakes when
 * both the animation and the request are done.
 */
#include "game/modes/survival/popup_end_battle_survival.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/time/clock.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/battle/gameplay_manager.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/core/utils/time_texts.h"
#include "game/data/ids/daily_quest_ids.h"
#include "game/garage/profile/frame_info.h"
#include "game/modes/survival/gameplay_mode_survival.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/shop/starter_pack/pack_controller.h"
#include "game/ui/window.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static const RegisteredWindow<PopupEndBattleSurvival> registered{
    "Survival/End", {.sample = [] { Open<PopupEndBattleSurvival>(SurvivalRun{}); }, .inBattle = true}};

static const Saved<float> HIGHEST_ATTACK("ATK_MAX_SURVIAL_NEW");

static ModeSurvivalController& Survival() { return ModeSurvivalController::Current(); }

void ShowPopupendBattleSurvival() {
  // An open window keeps the run it was given, and the battle's state is not set a second time.
  if (engine::World::Current().Find<PopupEndBattleSurvival>()) return;
  GameplayManager::Instance->SetState(GameState::GameOver);
  // Without an arena the kills and seconds fall back to 0, but the points still need
  // GameplayMode_Survival to exist.
  const auto data = SurvivalMode::Instance ? SurvivalMode::Instance->Data() : SurvivalMode::ModeData();
  Open<PopupEndBattleSurvival>(
      SurvivalRun{GameplayMode_Survival::Instance->GetTotalPoint(), static_cast<int>(data.EnemiesKilled), data.Time});
}

void PopupEndBattleSurvival::Fields(engine::FieldList& f) {
  ScoreEndPopup::Fields(f);
  f("labelCurrentTime", labelCurrentTime)("labelHighScore", labelHighScore);
  f("labelTotalKillEnemy", labelTotalKillEnemy)("labelTextBestTimer", labelTextBestTimer);
  f("rewardsWait", rewardsWait);
}

void PopupEndBattleSurvival::Show(const SurvivalRun& ended) {
  run = ended;
  // BannerOf reads this flag, so it is set before Present. It keeps the verdict of this moment,
  // even after CountRun has taken the run into the bests.
  isRecord = Survival().IsNewBest(run);
  engine::SetTimeScale(0);
  Present(false);
  labelTitlePopup->SetKey("survival_over");
  ButtonClose()->SetInteractable(false);
  ShowRun();
  // Survival time counts towards the frame quest only if the vehicle was destroyed, not if the
  // battle ended with it alive.
  if (const auto tank = GameplayManager::Instance->CurrenTank(); tank && !tank->IsAlive())
    FrameInfo::Current().UpdateQuest(EConditionalQuestFrame::Time_Survival,
                                     static_cast<int>(GameManager::Instance->TotalSecond_SessionBattle),
                                     TypeUpdateQuest::ALL);
  DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::PLAY_ROUND_SURVIVAL_1, 1);
  PackController::SetPlayerFirstPlaySurvival();
  // A best is left uncounted here, because OnScoreTaken counts it after the server's answer;
  // counting it in both places would enter the run twice.
  if (Survival().IsNewBest(run))
    RequestSendScore();
  else
    Survival().CountForDay(run);
  // Comes after CountForDay, so that a reward the run has just earned can show.
  ShowWaitingRewards();
  const auto tank = GameplayManager::Instance->CurrenTank();
  if (tank && tank->Damage() > HIGHEST_ATTACK.Get()) HIGHEST_ATTACK.Set(tank->Damage());
}

static std::string TimeText(int seconds) { return Helper::TimeToString(engine::TimeSpan::FromSeconds(seconds)); }

void PopupEndBattleSurvival::ShowRun() {
  labelCurrentTime->SetText(TimeText(run.seconds));
  // The run may not be counted yet, so its own time takes part: a best of 300 seconds and a run of
  // 320 show 320.
  labelTextBestTimer->SetText(std::string(engine::Translate("label_best_timer")) + " " +
                              TimeText(std::max(run.seconds, Survival().GetBestimer())));
  labelHighScore->SetText(AmountText(run.score));
  labelTotalKillEnemy->SetText(AmountText(run.kills));
}

void PopupEndBattleSurvival::SendScore(Reply done, Reply fail) { Survival().SendScoreSurvival(run, done, fail); }
std::string PopupEndBattleSurvival::FailureText() const { return Survival().FailureText(); }

// Counting can make another reward ready, so the hint is worked out again after CountRun.
void PopupEndBattleSurvival::OnScoreTaken() {
  Survival().CountRun(run);
  ShowWaitingRewards();
}

void PopupEndBattleSurvival::ShowWaitingRewards() { rewardsWait->SetActive(Survival().CanReveiveRewards()); }

void PopupEndBattleSurvival::OnLateFrame() {
  // Polled each frame, since the animation and the request may finish in either order; the second
  // test avoids setting a live button again.
  if (CanActiveButtonClose() && !ButtonClose()->IsInteractable()) ButtonClose()->SetInteractable(true);
}

void PopupEndBattleSurvival::ClosePopup() {
  SoundManager::PlayMusicHome();
  Leave(std::nullopt);
}

}  // namespace ZD
