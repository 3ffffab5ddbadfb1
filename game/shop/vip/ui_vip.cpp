/*
 * Shows one VIP level at a time and lets the player claim its rewards. Swiping the row of badges,
 * pressing an arrow or returning to the first tab all end in ScrollerSnapped, which selects the
 * level and redraws benefits, progress and rewards. Events from VipController redraw just the
 * progress or the rewards of the selected level. UIVipUp is a separate popup for a new level and
 * opens under the conditions in OpenIfAllowed.
 */
#include "game/shop/vip/ui_vip.h"

#include <algorithm>

#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/list.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "engine/ui/slider.h"
#include "engine/ui/tab_bar.h"
#include "game/core/sound/sound_manager.h"
#include "game/core/utils/amount_text.h"
#include "game/shop/offers/element_daily_pack_item.h"
#include "game/shop/vip/data_vip.h"
#include "game/shop/vip/vip_controller.h"
#include "game/ui/openers.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/ui_manager.h"
#include "game/ui/widgets/claim_button.h"
#include "game/ui/window.h"

namespace ZD {

// A badge in the row of levels; the larger, the nearer the middle.
class UIElementIconVip : public engine::Component {
 public:
  // The list counts from 0 and levels from 1.
  void InitInfo(int index) {
    imgIcon->picture = Tables::dataVip->GetSpriteVipIcon(index + 1);
    txtVip->SetKey("lb_vip", index + 1);
  }
  void OnLateFrame() override {
    const auto* row = object.GetInParents<engine::Scroll>();
    const float x = row ? transform.Position().x - row->transform.Position().x : 0;
    // Shrinks with the distance from the row's middle: full size at 0, 0.835 at 1, and 0.67 from 2
    // onwards. Outside a scroll the distance is taken as 0, so the badge keeps its full size.
    imgIcon->transform.SetScale(std::max(0.67f, 1 - 0.165f * std::abs(x)));
  }
  void Fields(engine::FieldList& f) override { f("imgIcon", imgIcon)("txtVip", txtVip); }

 private:
  engine::Ref<engine::Image> imgIcon;
  engine::Ref<engine::Label> txtVip;
};

class UIElementVipBenefit : public engine::Component {
 public:
  // Takes the value as the table has it, so 5 for 5 %, and not the fraction that VipBenefits works
  // with.
  void InitInfo(TypeVipBenefit kind, float value) {
    imgIcon->picture = Tables::dataVip->GetSpriteVipBenefit(kind);
    txtDes->SetText(DataVip::GetDesBenefit(kind, engine::NumberText(value, "0.##")));
  }
  void Fields(engine::FieldList& f) override { f("imgIcon", imgIcon)("txtDes", txtDes); }

 private:
  engine::Ref<engine::Image> imgIcon;
  engine::Ref<engine::Label> txtDes;
};

static const engine::Registered<UIElementIconVip> badgeType;
static const engine::Registered<UIElementVipBenefit> benefitType;
static const RegisteredWindow<UIVip> screen{"UI/11 UIVIP/UIVip"};
static const RegisteredWindow<UIVipUp> levelUp{"UI/11 UIVIP/UIVipUP", {.opener = UIVipUp::OpenIfAllowed}};

static int Levels() { return static_cast<int>(Tables::dataVip->GetAllDataVip().size()); }

void UIVip::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("tabs", tabs)("scroller", scroller)("benefits", benefits)("txtVip", txtVip)("txtProgressVip", txtProgressVip);
  f("progressVip", progressVip)("dailyReward", dailyReward)("firstReward", firstReward)("claimDaily", claimDaily);
  f("claimFirst", claimFirst)("nextVip", nextVip)("prevVip", prevVip);
  f("PrevViewVipBenefit", &UIVip::PrevViewVipBenefit)("NextViewVipBenefit", &UIVip::NextViewVipBenefit);
  f("OnClaimDailyReward", &UIVip::OnClaimDailyReward)("OnClaimFirst", &UIVip::OnClaimFirst);
  f("OnAddVipPoint", &UIVip::OnAddVipPoint);
}

void UIVip::Show() {
  UIBase::Show();
  // The badges have to be there before Tab(0), which jumps to one of them.
  scroller->Show<UIElementIconVip>(Levels(), [](UIElementIconVip& cell, int index) { cell.InitInfo(index); });
  scroller->OnSnap.Add(this, &UIVip::ScrollerSnapped);
  tabs->OnChange.Add(this, &UIVip::Tab);
  Tab(0);
  VipController::Current().ActionChangeVipPoint.Add(this, &UIVip::ShowProgress);
  VipController::Current().ActionActiveNoti.Add(this, &UIVip::ShowRewards);  // a claim, a new level, a new day
}

void UIVip::Tab(int index) {
  // Coming back to the first tab returns to the player's own level, whichever was viewed before.
  // The other tab needs nothing from here.
  if (index == 0) GoTo(VipController::GetVip());
}

void UIVip::GoTo(int vip) {
  // A player without a level, at 0, sees level 1, and an arrow can't lead past either end. The
  // table must have at least one level, since clamp needs its lower bound not to exceed the upper.
  vip = std::clamp(vip, 1, Levels());
  scroller->JumpTo(vip - 1, scroller->before);
  // Selects the level at once, without relying on the jump to raise OnSnap.
  ScrollerSnapped(vip - 1);
}

void UIVip::OnFrame() {
  // While the row is dragged the badge in the middle may not be the selected level, so claims are
  // held back until it snaps again.
  if (scroller->object.Need<engine::Scroll>().IsDragged()) isSnaped = false;
}

void UIVip::ScrollerSnapped(int index) {
  isSnaped = true;
  InitInfoVipBenefit(index + 1);
}

void UIVip::InitInfoVipBenefit(int vip) {
  // Set first, because ShowProgress and ShowRewards below read it.
  currentVipSelected = vip;
  txtVip->SetKey("lb_vip_reward", vip);
  // Refers to the table's own row, not to a local copy, so the rows of the list can still be
  // filled from it after this method returns.
  const auto& all = Tables::dataVip->GetDataVip(vip).DataVipBenefit;
  benefits->Show<UIElementVipBenefit>(all.Size(), [&all](UIElementVipBenefit& row, int index) {
    // The map has no access by position, so the iterator walks to the index-th entry.
    const auto& [kind, value] = *std::next(all.begin(), index);
    row.InitInfo(kind, value);
  });
  prevVip->SetInteractable(vip > 1);
  nextVip->SetInteractable(vip < Levels());
  ShowProgress();
  ShowRewards();
}

void UIVip::ShowProgress() {
  const int points = VipController::GetPoint(), needed = Tables::dataVip->GetDataVip(currentVipSelected).Require;
  // Measures the points against the total for the selected level, not from the level before it:
  // 300 points towards 1200 give 0.25.
  progressVip->SetValue(static_cast<float>(points) / static_cast<float>(needed));
  txtProgressVip->SetText(AmountsText(points, needed));
}

void UIVip::ShowRewards() {
  const auto show = [](RewardRow& row, ClaimButton& button, const Package& rewards, EClaimState state) {
    row.Show(rewards);
    ElementDailyPackItem::SetStatus(row, state == EClaimState::Claimed);
    button.SetState(state);
  };
  const ElementDataVip& level = Tables::dataVip->GetDataVip(currentVipSelected);
  // The daily reward belongs to the current level alone; at any other it is shown as unavailable.
  // A player at level 0 matches none, as the selection starts at 1.
  const bool isOwn = currentVipSelected == VipController::GetVip();
  show(*firstReward, *claimFirst, level.FirstReward, VipController::FirstRewardState(currentVipSelected));
  show(*dailyReward, *claimDaily, level.DailyReward,
       isOwn ? VipController::DailyRewardState() : EClaimState::Unavaiable);
}

void UIVip::OnClaimDailyReward() {
  if (isSnaped) Utils::ShowRewardBasePackage(VipController::Current().ClaimDailyReward());
}

void UIVip::OnClaimFirst() {
  // The first reward goes by the selected level, so one from a lower level can be claimed while
  // that level is viewed.
  if (isSnaped) Utils::ShowRewardBasePackage(VipController::Current().ClaimFirstReward(currentVipSelected));
}

void UIVip::OnAddVipPoint() { Openers::OpenPopupMiniShop(); }

void UIVipUp::OpenIfAllowed() {
  // If a condition fails nothing is changed, so BtnVip, which asks on each frame while its flag is
  // set, tries again later. The last test prevents a second copy.
  if (VipController::Current().IsAllowShowPoupLevelUpVip && UIManager::IsAtHome() && !FindOpen<UIVipUp>())
    Open<UIVipUp>();
}

void UIVipUp::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("imgIcon", imgIcon)("txt", txt);
}

void UIVipUp::Show() {
  // Ends the requests from BtnVip, which go on as long as this is set.
  VipController::Current().IsCanShowPoupLevelUpVip = false;
  UIBase::Show();
  txt->SetKey("lb_vip", VipController::GetVip());
  imgIcon->Need<engine::Image>().picture = Tables::dataVip->GetSpriteVipIcon(VipController::GetVip());
  SoundManager::PlaySoundFx("sounds/shop/fanfare");
}

}  // namespace ZD
