// Ends an escort. A win shows, and pays, once the server has taken its points; a loss says what went wrong.
#pragma once

#include "game/modes/escort/mode_escort_controller.h"
#include "game/modes/ranking/score_end_popup.h"

namespace ZD {

class UIPopupEscortEnd : public ScoreEndPopup {
 public:
  void SendRequestScore(float hp);  // opens it for a win
  void Show(bool won, float hp, bool isGiveUp);

  void NextLevel() override;
  void ReplayLevel() override;
  void OpenMap() override;
  void OpenHome() override;

  void Fields(engine::FieldList& f) override;

 private:
  void ShowRewards();
  void CheckButton();
  void ToRoad(int map);
  Banner BannerOf(bool won) const override;
  void SendScore(Reply done, Reply fail) override;
  std::string FailureText() const override;
  void OnScoreTaken() override;
  void OnScoreGivenUp() override { ClosePopup(); }
  void ClosePopup();

  engine::Ref<engine::Object> panel;  // hidden while the points are sent
  engine::Ref<engine::Object> nImgWin, nImgLose, psLose;
  engine::Ref<engine::Label> txtValue, txtContent;
  std::vector<engine::Ref<UIResourceItem>> lstItemResources;  // two a milestone
  std::vector<engine::Ref<engine::Object>> lstItemLock;       // one a cell
  EscortPayout payout;
  float payLoadHp = 0;
};

void ShowPopupEscort(bool isWin, float payloadHp, bool isGiveUp);  // one that is open stays

}  // namespace ZD
