// A plain end of a battle of the campaign: the stage, the player's level and what was found. It grants nothing.
#pragma once

#include "engine/time/routine.h"
#include "game/battle_ui/end_popup.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

class UIBattleResult : public EndPopup {
 public:
  // What it reveals: whoever opens it fills them first.
  int totalCoin = 0;
  PackageList listEquipment, listScroll;

  void ShowBattleResult_MapCampaign(bool won, bool canReceiveReward);
  void Close();
  void OpenHome() override { Close(); }

  void Fields(engine::FieldList& f) override;
  void OnDisabled() override;

 private:
  using EndPopup::Show;
  void AnimationState_Complete() override { Run(Reveal()); }
  engine::Routine Reveal();
  void AllowClosing(bool isAllowed);

  engine::Ref<engine::Label> labelCurrentStage, labelCharacterLevel;
  engine::Ref<engine::Object> progressLevel;  // drawn by its width's scale
  engine::Ref<engine::Button> buttonClosePopup;
  engine::Ref<engine::Object> titleClose;
  bool revealsRewards = false;
};

}  // namespace ZD
