// Ends every battle of the campaign, won or lost: shows what it has paid, one thing after another.
#pragma once

#include <optional>
#include <vector>

#include "engine/time/routine.h"
#include "game/battle_ui/end_popup.h"
#include "game/data/rewards/base_package.h"
#include "game/modes/campaign/campaign_payout.h"

namespace engine {
class Image;
class Rect;
}  // namespace engine

namespace ZD {

class InfoMissionCampaign;
class InfoUIRewardLevelCampaign;
class TripleCoinsOffer;
class ZoneItemView;

class UIPopupEndBattleCampaign : public EndPopup {
 public:
  void Show(bool won, CampaignPayout paid);
  void SetInfoRewards(const PackageList& rewards);  // in the missions' cells

  // None starts a battle: home opens the level, or the map.
  void NextLevel() override;
  void ReplayLevel() override;
  void OpenMap() override;
  void FollowAdvice();

  void Fields(engine::FieldList& f) override;

 private:
  void AnimationState_Event() override { ShowEarnedRewards(); }
  void AnimationState_Complete() override;

  void InitMissionInfo();
  void ShowNews(bool hasWon);
  void ShowRelic();
  void ShowAdvice(bool hasWon);
  void CelebrateZone();
  void GrowFor(const engine::Object& part);  // the panel
  bool IsFirstWin() const;                   // of the level, on the easy difficulty
  bool IsZoneCleared() const;
  void SetRewardsMission();
  void ShowEarnedRewards();
  void ShowRewardReceiveBattle();
  engine::Routine WaitForCompleteAnimation(float seconds);
  engine::Routine OpenPopupRewardRandom(std::shared_ptr<BasePackage> blueprints);

  std::vector<engine::Ref<InfoMissionCampaign>> missionQuest;
  std::vector<engine::Ref<InfoUIRewardLevelCampaign>> missionRewards;
  engine::Ref<TripleCoinsOffer> buttonAds;
  engine::Ref<engine::Object> getStronger;  // after a loss, or while something in the garage would help
  engine::Ref<engine::Label> advice;        // in it
  engine::Ref<engine::Image> adviceIcon;
  bool advisesBoosters = false;     // which are picked before a level, not in the garage
  engine::Ref<engine::Label> news;  // who has joined, or where a find has gone
  engine::Ref<engine::Label> relicBonus;
  std::vector<engine::Ref<engine::Object>> feast;  // of a zone's end
  engine::Ref<engine::Rect> panel;                 // which grows for it, and for advice beside news
  engine::Ref<ZoneItemView> nextZone;
  engine::Ref<engine::Label> ahead;  // what waits there

  CampaignPayout payout;
};

// Settles the battle's end: pays it, unless that was done before, and opens the window a frame later. Only the first
// call counts.
void ShowPopupEndBattle_Campaign(bool isWin, std::optional<CampaignPayout> paid = {});

}  // namespace ZD
