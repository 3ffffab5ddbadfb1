// Ends a run of survival: its time, points and kills. A new best goes to the leaderboard before the player can leave.
#pragma once

#include "game/modes/ranking/score_end_popup.h"
#include "game/modes/survival/mode_survival_controller.h"

namespace ZD {

class PopupEndBattleSurvival : public ScoreEndPopup {
 public:
  void Show(const SurvivalRun& ended);
  bool CanActiveButtonClose() const { return isAnimationDone && IsRequestDone(); }
  void ClosePopup();
  void OpenHome() override { ClosePopup(); }

  void Fields(engine::FieldList& f) override;
  void OnLateFrame() override;

 private:
  void ShowRun();
  void ShowWaitingRewards();
  Banner BannerOf(bool /*won*/) const override { return EndPopup::BannerOf(isRecord); }
  void AnimationState_Complete() override { isAnimationDone = true; }
  void SendScore(Reply done, Reply fail) override;
  std::string FailureText() const override;
  void OnScoreTaken() override;

  engine::Ref<engine::Label> labelCurrentTime, labelHighScore, labelTotalKillEnemy, labelTextBestTimer;
  engine::Ref<engine::Object> rewardsWait;
  SurvivalRun run;
  bool isAnimationDone = false, isRecord = false;
};

void ShowPopupendBattleSurvival();  // ends the run; one that is open stays

}  // namespace ZD
