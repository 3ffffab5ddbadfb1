// The VIP screen: what each level brings, with its rewards, and a tab of the points that cost nothing.
#pragma once

#include "game/ui/ui_base.h"

namespace engine {
class Label;
class List;
class Slider;
class TabBar;
}  // namespace engine

namespace ZD {

class ClaimButton;
class RewardRow;

class UIVip : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  void Tab(int index);
  void GoTo(int vip);
  void PrevViewVipBenefit() { GoTo(currentVipSelected - 1); }
  void NextViewVipBenefit() { GoTo(currentVipSelected + 1); }
  void ScrollerSnapped(int index);
  void InitInfoVipBenefit(int vip);
  void ShowProgress();
  void ShowRewards();
  void OnClaimDailyReward();
  void OnClaimFirst();
  void OnAddVipPoint();

  engine::Ref<engine::TabBar> tabs;
  engine::Ref<engine::List> scroller, benefits;
  engine::Ref<engine::Label> txtVip, txtProgressVip;
  engine::Ref<engine::Slider> progressVip;
  engine::Ref<RewardRow> dailyReward, firstReward;
  engine::Ref<ClaimButton> claimDaily, claimFirst;
  engine::Ref<engine::Button> nextVip, prevVip;
  int currentVipSelected = 1;
  bool isSnaped = true;  // the row of levels rests on the one that is shown
};

// Tells of a new level.
class UIVipUp : public UIBase {
 public:
  static void OpenIfAllowed();

  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  engine::Ref<engine::Object> imgIcon;
  engine::Ref<engine::Label> txt;
};

}  // namespace ZD
