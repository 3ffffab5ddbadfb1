// Ends every battle of the campaign, won or lost: grants what the vehicle has collected, records the level's result,
// and shows it all, one thing after another. From here it goes home.
#pragma once

#include <vector>

#include "engine/audio/sound.h"
#include "engine/core/object.h"
#include "engine/time/routine.h"
#include "game/battle_ui/end_popup.h"
#include "game/data/rewards/base_package.h"
#include "game/modes/campaign/campaign_payout.h"

namespace engine {
class Animator;
class Label;
}  // namespace engine

namespace ZD {

class InfoMissionCampaign;
class InfoUIRewardLevelCampaign;
class UIResourceItem;

class UIPopupEndBattleCampaign : public EndPopup {
 public:
  // The rewards of the level's missions: those given now, and none in the places of the others.
  void Show(bool won, PackageList missionReceiveRewards);

  void ReplayLevel();  // goes home, too, with that level chosen

  void Fields(engine::FieldList& f) override;

 private:
  void InitMissionInfo();
  void SetRewardsMission();
  void OnOpened();
  engine::Routine Reveal();
  void OpenHome();

  engine::Asset<engine::Sound> musicWin, musicLose, soundFireWorkBorn;
  engine::Ref<engine::Label> labelTitlePopup;
  engine::Ref<engine::Animator> animationPopup;  // the banner
  engine::Ref<engine::Object> particlesFireWork, contentRewardsBattle;
  engine::Ref<UIResourceItem> rewadsPrefabs;
  std::vector<engine::Ref<InfoMissionCampaign>> missionQuest;
  std::vector<engine::Ref<InfoUIRewardLevelCampaign>> missionRewards;
  std::vector<engine::Ref<engine::Object>> activeWhenFinishAnimation;

  bool isWin = false;
  int playedZone = 1, playedLevel = 1;
  CampaignPayout payout;
  PackageList listPackageReceiveMission;
};

}  // namespace ZD
