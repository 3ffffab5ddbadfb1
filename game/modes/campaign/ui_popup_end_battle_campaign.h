// Ends every battle of the campaign, won or lost: grants what the vehicle has collected, records the level's result,
// and shows it all, one thing after another.
#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "game/battle_ui/end_popup.h"
#include "game/data/rewards/base_package.h"
#include "game/modes/campaign/campaign_payout.h"

namespace ZD {

class InfoMissionCampaign;
class InfoUIRewardLevelCampaign;
class TripleCoinsOffer;

class UIPopupEndBattleCampaign : public EndPopup {
 public:
  // The rewards of the level's missions: those given now, and none in the places of the others.
  void Show(bool won, PackageList missionReceiveRewards);
  void SetInfoRewards(const PackageList& rewards);  // in the missions' cells

  // None starts a battle: home opens the level, or the map.
  void NextLevel() override;
  void ReplayLevel() override;
  void OpenMap() override;

  void Fields(engine::FieldList& f) override;

 private:
  void AnimationState_Event() override { ShowEarnedRewards(); }
  void AnimationState_Complete() override;

  void InitMissionInfo();
  void SetRewardsMission();
  void ShowEarnedRewards();
  void ShowRewardReceiveBattle();
  engine::Routine WaitForCompleteAnimation(float seconds);

  std::vector<engine::Ref<InfoMissionCampaign>> missionQuest;
  std::vector<engine::Ref<InfoUIRewardLevelCampaign>> missionRewards;
  engine::Ref<TripleCoinsOffer> buttonAds;

  int playedZone = 1, playedLevel = 1;
  CampaignPayout payout;
  PackageList listPackageReceiveMission;
};

// Ends the battle and opens it, with the rewards as its Show wants them. One that is open stays.
void ShowPopupEndBattle_Campaign(bool isWin, const PackageList& receiveMissionRewards = {});

}  // namespace ZD
