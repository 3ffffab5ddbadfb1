// The VIP screen's tab of free points: for today's videos, and for days with a login.
#include <algorithm>

#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "engine/ui/slider.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/shop/offers/element_daily_pack_item.h"
#include "game/shop/vip/data_vip.h"
#include "game/shop/vip/vip_controller.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/widgets/claim_button.h"

namespace ZD {

// The part that both kinds of milestone share. A subclass reads its row in InitInfo and passes the
// numbers to Show, which remembers the row; a press on the button hands that row back to the
// subclass through Claim, and what Claim returns is presented.
class VipMilestone : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("rewards", rewards)("txtProgress", txtProgress)("btnClaim", btnClaim)("OnClaim", &VipMilestone::OnClaim);
  }

 protected:
  // Call it again whenever the state changes, since nothing here watches the controller. done may
  // exceed needed and is then printed as it is, such as 7/5.
  void Show(int shown, int done, int needed, EClaimState state, int points, int cash = 0) {
    index = shown;
    PackageList list{std::make_shared<CommonPackage>(ECommon::Vip_Point, points)};
    // The video milestones pass no cash, and a reward of 0 would otherwise take up a cell.
    if (cash > 0) list.push_back(std::make_shared<CurrencyPackage>(EMoney::Cash, cash));
    rewards->Show(list);
    ElementDailyPackItem::SetStatus(*rewards, state == EClaimState::Claimed);
    txtProgress->SetText(engine::Format("{0}/{1}", done, needed));
    btnClaim->SetState(state);
  }
  // Gets the row's index in its table, from 0, and returns what was granted.
  virtual PackageList Claim(int milestone) = 0;

 private:
  void OnClaim() { Utils::ShowRewardBasePackage(Claim(index)); }

  engine::Ref<RewardRow> rewards;
  engine::Ref<engine::Label> txtProgress;
  engine::Ref<ClaimButton> btnClaim;
  // The row on show. A list may reuse the cell for another row, so InitInfo has to run before a
  // claim can refer to the right one.
  int index = 0;
};

class UIElementVipAds : public VipMilestone {
 public:
  void InitInfo(int index) {
    const ElementDataVipAds& row = Tables::dataVip->GetDataVipAds(index);
    Show(index, VipController::GetVipAds(), row.RequireAds, VipController::VipAdsState(index), row.vippoint);
  }

 private:
  PackageList Claim(int milestone) override { return VipController::Current().ClaimVipAds(milestone); }
};

class UIElementVipLogin : public VipMilestone {
 public:
  void InitInfo(int index) {
    const ElementDataVipLogin& row = Tables::dataVip->GetDataVipLogin(index);
    // Shows at least one day, as the player is here today even if the count is still 0: a row for
    // day 7 then reads 1/7. The claim state comes from the controller and isn't touched by this.
    const int days = std::max(VipController::GetVipLogin(), 1);
    Show(index, days, row.day, VipController::VipLoginState(index), row.vippoint, row.cash);
    // Both sides are cast, because whole numbers would give 0 until the last day.
    progress->SetValue(static_cast<float>(days) / static_cast<float>(row.day));
    txtDes->SetKey("lb_achievement_login", row.day);
  }
  void Fields(engine::FieldList& f) override {
    VipMilestone::Fields(f);
    f("progress", progress)("txtDes", txtDes);
  }

 private:
  PackageList Claim(int milestone) override { return VipController::Current().ClaimVipLogin(milestone); }

  engine::Ref<engine::Slider> progress;
  engine::Ref<engine::Label> txtDes;
};

class TabVipFree : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override {
    f("scroller", scroller)("uiVipAds", uiVipAds)("progressVipAds", progressVipAds);
  }
  void OnStarted() override {
    // The list gets its row count here once; later changes go through Refresh, which suits a table
    // whose length stays the same.
    scroller->Show<UIElementVipLogin>(std::ssize(Tables::dataVip->GetAllDataVipLogin()),
                                      [](UIElementVipLogin& cell, int index) { cell.InitInfo(index); });
    InitVipAds();
    // The flag itself is of no interest; the event is taken as a sign that claim states or counts
    // may have changed.
    VipController::Current().ActionActiveNoti.Add(this, [this](bool) {
      scroller->Refresh();
      InitVipAds();
    });
  }

 private:
  // Each milestone has the same share of the bar.
  void InitVipAds() {
    // With milestones at 2, 5 and 10 videos and 3 watched, the shares are 1 (3/2, clamped), 1/3
    // and 0 (-2/5, clamped). Their sum over three gives a bar at about 0.44, whereas 3 of 10 would
    // give 0.3.
    float filled = 0;
    int before = 0;
    for (int index = 0; index < std::ssize(uiVipAds); ++index) {
      uiVipAds[index]->InitInfo(index);
      // RequireAds has to rise from row to row, since the step between two neighbours is the
      // divisor below. The table also needs a row for each cell, as GetDataVipAds returns the
      // first row past its end.
      const int needed = Tables::dataVip->GetDataVipAds(index).RequireAds;
      const auto done = static_cast<float>(VipController::GetVipAds() - before);
      filled += std::clamp(done / static_cast<float>(needed - before), 0.0f, 1.0f);
      before = needed;
    }
    progressVipAds->SetValue(filled / static_cast<float>(uiVipAds.size()));
  }

  engine::Ref<engine::List> scroller;
  // The cells are fixed parts of the layout, in the order of the table's rows.
  std::vector<engine::Ref<UIElementVipAds>> uiVipAds;
  engine::Ref<engine::Slider> progressVipAds;
};

static const engine::Registered<UIElementVipAds> adsType;
static const engine::Registered<UIElementVipLogin> loginType;
static const engine::Registered<TabVipFree> tabType;

}  // namespace ZD
