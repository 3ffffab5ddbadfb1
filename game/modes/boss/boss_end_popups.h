// The ends of battles against bosses alone.
#pragma once

#include "game/modes/boss/mode_boss_controller.h"
#include "game/modes/ranking/score_end_popup.h"

namespace ZD {

class BossMissions;

// Shows what a win has paid. One that the server hasn't taken by the end of the banner is sent again.
class UIPopupEndModeBoss : public ScoreEndPopup {
 public:
  void Show(bool won);

  void NextLevel() override;
  void ReplayLevel() override;
  void OpenMap() override;
  void OpenHome() override;

  void Fields(engine::FieldList& f) override;

 private:
  void AnimationState_Complete() override;
  void SendScore(Reply done, Reply fail) override;
  std::string FailureText() const override;
  void OnScoreTaken() override;
  void LeaveStages(EUIReturnHome page);

  engine::Ref<BossMissions> missions;
  engine::Ref<engine::Label> lbStage, lbTime;
  BossWin result;
};

// Won or lost, it shows what the fight has earned of the seasonal event's items.
class UIEndbattleModeEventBoss : public EndPopup {
 public:
  void Show(bool won);
  void ReplayLevel() override;
  void OpenHome() override;

  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<UIResourceItem> reward;
};

// Each ends the battle and opens its window. One that is open stays.
void EndModeBoss(bool isWin);
void EndModeEventBoss(bool isWin);

}  // namespace ZD
