/*
 * Draws the popup of the idle rewards and connects it to the home screen, the notification icon
 * and the list of video offers. It keeps no reward state: Refresh reads the controller anew
 * whenever one of its events fires, and the claim handlers pass what the controller paid straight
 * to the reward display. Both the popup's video button and the offer row lead to the same claim,
 * so they share one wait.
 */
#include "game/rewards/idle/ui_time_reward_popup.h"

#include "engine/language/language.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/online/context.h"
#include "game/rewards/idle/time_rewards_online_controller_server.h"
#include "game/services/ads/ads_manager.h"
#include "game/services/offers/ads_rw_item.h"
#include "game/ui/dialog/ui_game_mode_info_popup.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home/icon_notify.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;
using GameConfigManager::MAX_TIME_RECEIVE_TIME_REWARDS_BY_VIDEO_ADS;

// Looked up on each use rather than kept, so the static objects below don't need the controller
// while they are being constructed.
static TimeRewardsOnlineControllerServer& Job() { return TimeRewardsOnlineControllerServer::Current(); }

static void ShowPay(const PackageList& given) { Utils::ShowRewardBasePackage(given, {.isShowAnim = false}); }

struct IconNotifyTimeRewards : IconNotify<IconNotifyTimeRewards> {
  static bool IsWaiting() { return Job().CanShowNotify(); }
};

// The video, as a row of the popup of offers.
class OfflineRewardAdsItem : public AdsRwItem {
  bool Noti() const override { return Job().CanClaimRewards_ByAds(); }
  int Amount() const override { return MAX_TIME_RECEIVE_TIME_REWARDS_BY_VIDEO_ADS; }
  // Empty text while the claim is open, since there is nothing to count down.
  std::string CoolDown() const override { return Noti() ? "" : Job().ConvertTimeCoolDown_ClaimAds(); }
  void Pay(engine::Vec2 /*from*/) override { ShowPay(Job().ClaimRewards_Ads()); }
};

// The opener is the gated function, so opening the window through its registration also asks for
// the login first.
static const RegisteredWindow<UITimeRewardPopup> registered{"UI/TimeReward", {.opener = OpenUIPopupTimeReward}};
static const AdsOffer<OfflineRewardAdsItem> offer;
static const HomeEntry besideTheYard{{.name = "SideJob",
                                      .place = EHomePlace::Activities,
                                      .order = 45,
                                      .icon = "ads/moon",
                                      .title = "title_time_reward",
                                      .open = OpenUIPopupTimeReward,
                                      .isWaiting = IconNotifyTimeRewards::IsWaiting}};
// Copies from besideTheYard, so it must stay below it: statics in one source file are constructed
// in the order in which they are written.
static const HomeEntry inTheMenu{besideTheYard.AlsoIn(EHomePlace::Menu, 12, "TimeRewards")};

void OpenUIPopupTimeReward() {
  // The window opens from the callback, so it may appear later than the call, or not at all if the
  // callback isn't run.
  Context::LoginServer([] { Open<UITimeRewardPopup>(); });
}

void UITimeRewardPopup::Fields(engine::FieldList& f) {
  using Self = UITimeRewardPopup;
  UIBase::Fields(f);
  f("txtRule", txtRule)("txtAds", txtAds)("txtTime", txtTime)("txtStateNormal", txtStateNormal);
  f("txtStateAds", txtStateAds)("btnClaim", btnClaim)("btnClaimAds", btnClaimAds)("shelf", shelf)("preview", preview);
  // Nothing in this class calls these three handlers. They are reached through the names given
  // here.
  f("ClaimPile", &Self::ClaimPile)("ClaimForVideo", &Self::ClaimForVideo)("ShowInfo", &Self::ShowInfo);
}

void UITimeRewardPopup::Show() {
  UIBase::Show();
  // The rate is read once per showing, with at most two decimals, so a talent raised while the
  // popup is open shows at the next Show.
  txtRule->SetKey("lb_txt_rule_coin_online_rewards", engine::Format("+{0:0.##}", TimeRewardsOfflineData::Rate()));
  txtAds->SetKey("lb_desc_time_rewards_ads", MAX_TIME_RECEIVE_TIME_REWARDS_BY_VIDEO_ADS);
  Job().OnValueChangeTimer.Add(this, &UITimeRewardPopup::Refresh);
  // A claim raises this event, so buttons and pile change at once instead of at the next tick.
  Job().OnShowNotifyReceiveRewards.Add(this, &UITimeRewardPopup::Refresh);
  Refresh();
}

// Shared by both claims so that button and text can't disagree: the countdown is shown just while
// the button is off.
static void ShowState(engine::Button& button, engine::Label& state, bool isOpen, const std::string& countdown) {
  button.SetInteractable(isOpen);
  state.SetText(isOpen ? Translate("txt_status_claim") : Translate("time_reward_remain_time", countdown));
}

void UITimeRewardPopup::Refresh() {
  using enum EScroll;
  ShowState(*btnClaim, *txtStateNormal, Job().CanClaimRewards_Normal(), Job().ConvertTimeCooldown_ClaimNormal());
  ShowState(*btnClaimAds, *txtStateAds, Job().CanClaimRewards_ByAds(), Job().ConvertTimeCoolDown_ClaimAds());
  txtTime->SetKey("time_reward_total_play_time", Job().ConvertTimeReceiveRewards());
  shelf->SetValue(Job().ShareUsed());
  Package pile;
  pile.Add(CurrencyPackage(EMoney::Coin, Job().GetQuantityCoinReceive()));
  for (EScroll kind : {Armor, DroneChip, ModuleChip, Weapon})
    if (const int count = Job().GetQuantityScroll(kind); count > 0) pile.Add(ScrollPackage(kind, count));
  preview->Show(pile);
}

void UITimeRewardPopup::ClaimPile() { ShowPay(Job().ClaimRewards_Normal()); }

void UITimeRewardPopup::ClaimForVideo() {
  // The claim is checked again when the video's callback runs, so a wait that began meanwhile
  // gives nothing. The callback captures nothing and doesn't depend on this popup still being
  // open.
  AdsManager::ShowVideoOrTell([] { ShowPay(Job().ClaimRewards_Ads()); }, "video_time_rewards_online");
}

void UITimeRewardPopup::ShowInfo() {
  // The info popup may be null, so its height is set only when there is one.
  if (UIGameModeInfoPopup* info = ShowInfoContent(Translate("txt_time_reward_detail_desc"))) info->SetHeight(400);
}

}  // namespace ZD
