// The scores that pay once a day, each with its rewards and a button to claim them. Templates extend Modes/Milestones.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/object.h"
#include "game/modes/ranking/reward_rows.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
class List;
}  // namespace engine

namespace ZD {

class ClaimButton;
class MilestoneClaims;
class UIResourceItem;
enum class EClaimState;

class SurvivalRewardItem : public engine::Component {
 public:
  void UpdateState(EClaimState state, int index, const RewardsModeSurvival& milestone, std::function<void(int)> claim);
  void Fields(engine::FieldList& f) override;

 private:
  std::vector<engine::Ref<UIResourceItem>> listGiftItems;
  std::vector<engine::Ref<engine::Object>> listCheckers;  // a tick on each cell
  engine::Ref<engine::Label> txtScore, txtClaimed;
  engine::Ref<ClaimButton> btnClaim;  // its own tick is the stamp of a claimed row
};

class MilestonePopup : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 protected:
  virtual MilestoneClaims& Claims() const = 0;
  virtual void Present(const PackageList& given) = 0;
  virtual void Refresh();

  RewardRows config;

 private:
  void LoadData();
  void ShowTimeLeft();
  void OnItemClaimClick(int index);
  void Cheat_ResetDailyRewards();

  engine::Ref<engine::List> scroller;
  engine::Ref<engine::Label> labelTimeRemain;
};

class UISurvivalRewardPopup : public MilestonePopup {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  MilestoneClaims& Claims() const override;
  void Present(const PackageList& given) override;
  void Refresh() override;
  void SetButtonClaimAll();
  void ClaimAllReward();
  void HACKREWARD();

  engine::Ref<engine::Object> btnClaimAll, btnHack;
};

// Its milestones stand in its template.
class UIEscortRewardPopup : public MilestonePopup {
 public:
  void Show(int playerScore);
  void Fields(engine::FieldList& f) override;

 private:
  MilestoneClaims& Claims() const override;
  void Present(const PackageList& given) override;
};

}  // namespace ZD
