// The ways to the makers, with cash for the first visit to the players' group. It is paid when the player comes back.
#pragma once

#include <vector>

#include "game/ui/ui_base.h"

namespace ZD {

class UIResourceItem;

class UIFeedBackClaimCash : public UIBase {
 public:
  void Show() override;

  void Fields(engine::FieldList& f) override;
  void OnPause(bool paused) override { OnFocus(!paused); }
  void OnFocus(bool focused) override;  // a desktop's browser opens beside the game

 private:
  void CheckClaimed();
  void OnClickLinkFB();
  void OnClickMail();
  void ClaimCashSaveData();
  void ResetTest();

  engine::Ref<UIResourceItem> reward;
  std::vector<engine::Ref<engine::Object>> turnOffObject;  // once it is claimed
  engine::Ref<engine::Object> claimedObj, vipButton;
  engine::Ref<engine::Button> ClaimButtonDisable;
  bool checkClick = false;  // the group was opened from here
};

}  // namespace ZD
