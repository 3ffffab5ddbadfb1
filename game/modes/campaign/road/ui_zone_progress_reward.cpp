// A row of milestones, and the rewards of the one that stands out: to be claimed once, when its level is done.
#include "engine/time/tween.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "game/core/saved.h"
#include "game/core/sound/sound_manager.h"
#include "game/data/rewards/reward_type.h"
#include "game/modes/campaign/map_controller.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/window.h"

namespace ZD {

// One milestone: a zone, a level in it as waveId, and a number used as a flag, where anything but
// 0 means claimed.
struct ZoneProgressRewardRecordItem {
  int zoneId = 0, waveId = 0, claimedProgressReward = 0;
  void Fields(engine::FieldList& f) {
    f("zoneId", zoneId)("waveId", waveId)("claimedProgressReward", claimedProgressReward);
  }
};

struct ZoneProgressRewardRecord {
  std::vector<ZoneProgressRewardRecordItem> data;
  void Fields(engine::FieldList& f) { f("data", data); }
};

// A cell of the milestone row. The highlighted one grows to full size, the others shrink to 0.7 of
// it.
class ZoneProgressRewardItem : public engine::Component {
 public:
  void ShowData(int wave, int zone) {
    txtWaveNum->SetText(engine::NumberText(wave));
    txtZoneNum->SetText(engine::Format("{0} {1}", engine::Translate("title_zone_upper"), zone));
  }
  void Scale(bool isHighlighted, float seconds) {
    engine::ScaleTo(transform, isHighlighted ? 1 : 0.7f, seconds).Ease(engine::EEase::InOutSine);
  }

  void Fields(engine::FieldList& f) override { f("txtWaveNum", txtWaveNum)("txtZoneNum", txtZoneNum); }
  // Stops a running scaling and restores full size, so the next use of the cell doesn't begin from
  // a half-finished state.
  void OnDisabled() override {
    engine::KillTweens(object);
    transform.SetScale(1);
  }

 private:
  engine::Ref<engine::Label> txtWaveNum, txtZoneNum;
};

// The milestones, the rewards and recordIndex all come in through Fields; this class doesn't
// change them. What it keeps itself is the saved claim mark, so whether a claim is possible is
// worked out anew from that mark and the campaign's progress.
class UIZoneProgressReward : public UIBase {
 public:
  void Show() override {
    UIBase::Show();
    // The list calls this for a cell with its index, which is also the index into tmpHistory; the
    // one equal to recordIndex stands out.
    auto fill = [this](ZoneProgressRewardItem& cell, int index) {
      cell.ShowData(tmpHistory.data[index].waveId, tmpHistory.data[index].zoneId);
      cell.Scale(index == recordIndex, timerAnimation);
    };
    scroller->Show<ZoneProgressRewardItem>(static_cast<int>(tmpHistory.data.size()), fill);
    // The reward set holds plain types and quantities, which are turned into packages because the
    // row shows those.
    PackageList rewards;
    for (const ZoneProgressReward& reward : currentWaveRewardsNotClaim.rewardSet)
      rewards.push_back(GetBasePackage(reward.rewardType, reward.quantity));
    tranRewardHolder->Show(rewards);
    txtReach->SetKey("campaign_milestone", Milestone().zoneId, Milestone().waveId);
    // The button is hidden both before the level is done and after the claim.
    btnClaim->object.SetActive(CanClaim());
  }

  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("txtReach", txtReach)("btnClaim", btnClaim)("tranRewardHolder", tranRewardHolder)("scroller", scroller);
    f("currentWaveRewardsNotClaim", currentWaveRewardsNotClaim)("tmpHistory", tmpHistory)("recordIndex", recordIndex);
    f("timerAnimation", timerAnimation)("BtnClaimClicked", &UIZoneProgressReward::BtnClaimClicked);
  }

 private:
  // Needs recordIndex to lie within tmpHistory; at() throws otherwise, so an empty history can't
  // be shown.
  const ZoneProgressRewardRecordItem& Milestone() const { return tmpHistory.data.at(recordIndex); }
  // Zone 2 and wave 10 give a key ending in _2_10. Changing this format would lose the marks
  // already saved and make old rewards claimable again.
  Saved<bool> Claimed() const {
    return Saved<bool>(engine::Format("PREF_ZONE_PROGRESS_REWARD_{0}_{1}", Milestone().zoneId, Milestone().waveId));
  }
  // Either mark is enough to refuse: the record's own flag or the saved one. Beyond that, the
  // level has to be complete on EASY; harder difficulties don't matter.
  bool CanClaim() const {
    return !Milestone().claimedProgressReward && !Claimed().Get() &&
           MapController::Current().IsCompleteLevel(Milestone().waveId, Milestone().zoneId, EModeCampaign::EASY);
  }

  void BtnClaimClicked() {
    if (!CanClaim()) return;
    // The mark is set before anything is handed out, so another press during the handout fails at
    // CanClaim.
    Claimed().Set(true);
    btnClaim->SetInteractable(false);
    SoundManager::PlaySoundFx(SoundData::sound_ClaimReward);
    for (const ZoneProgressReward& reward : currentWaveRewardsNotClaim.rewardSet)
      Utils::ReceiveReward(reward.rewardType, reward.quantity, btnClaim->transform.Position(),
                           PlacementLog::Zone_reward);
  }

  engine::Ref<engine::Label> txtReach;
  engine::Ref<engine::Button> btnClaim;
  engine::Ref<RewardRow> tranRewardHolder;
  engine::Ref<engine::List> scroller;
  ZoneProgressRewardSet currentWaveRewardsNotClaim;
  ZoneProgressRewardRecord tmpHistory;
  int recordIndex = 0;
  float timerAnimation = 0.2f;
};

static const engine::Registered<ZoneProgressRewardItem> registeredItem;
static const RegisteredWindow<UIZoneProgressReward> registered{"Campaign/Milestones"};

}  // namespace ZD
