/*
 * Shows the wheel with its buttons and countdowns, and starts the spins. The controller's events
 * all lead to LoadState, which sets the whole window from the controller's current state. The
 * buttons only ask the wheel holder to rotate; the holder draws the prize and has the controller
 * use up the spin. That happens before the wheel turns, so the count of spins left drops at the
 * start of the turn.
 */
#include "game/rewards/wheel/ui_lucky_wheel_popup.h"

#include "engine/core/object.h"
#include "engine/ui/label.h"
#include "game/online/context.h"
#include "game/profile/messages.h"
#include "game/rewards/wheel/lucky_wheel_controller.h"
#include "game/rewards/wheel/wheel_reward_holder.h"
#include "game/services/ads/ads_manager.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home/icon_notify.h"
#include "game/ui/window.h"

namespace ZD {

static LuckyWheelController& Wheel() { return LuckyWheelController::Current(); }

struct BtnLuckyWheel : IconNotify<BtnLuckyWheel> {
  static bool IsWaiting() { return Wheel().CanSpinWheel(); }
};

static const RegisteredWindow<UILuckyWheelPopup> registered{"UI/LuckyWheel", {.opener = OpenLuckyWheel}};
static const HomeEntry entry{{.name = "Wheel",
                              .place = EHomePlace::Activities,
                              .order = 30,
                              .icon = "ads/wheel",
                              .title = "btn_lucky_wheel",
                              .open = OpenLuckyWheel,
                              .isWaiting = BtnLuckyWheel::IsWaiting}};

void OpenLuckyWheel() {
  Context::LoginServer([] {
    // Without loaded data there are no valid times to show, so the window stays closed.
    if (Wheel().IsLoaded()) Open<UILuckyWheelPopup>();
  });
}

void UILuckyWheelPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("wheelRewardHolder", wheelRewardHolder)("btnFree", btnFree)("btnOff", btnOff)("btnAds", btnAds);
  f("btnAdsCooldown", btnAdsCooldown)("btnAdsOff", btnAdsOff)("gAdsFree_Ads", gAdsFree_Ads);
  f("gAdsFree_RMAds", gAdsFree_RMAds)("freeCooldownText", freeCooldownText)("adsCooldownText", adsCooldownText);
  f("adsNumbText", adsNumbText)("txtSpinsLeft", txtSpinsLeft);
  f("SpinForFree", &UILuckyWheelPopup::SpinForFree)("SpinForVideo", &UILuckyWheelPopup::SpinForVideo);
}

void UILuckyWheelPopup::Show() {
  UIBase::Show();
  // The wheel starts on the segment where the last spin left it.
  wheelRewardHolder->SetUI(Wheel().GetStartIndex());
  Wheel().OnValueChangeTimer.Add(this, &UILuckyWheelPopup::LoadState);
  Wheel().OnResetTime.Add(this, &UILuckyWheelPopup::LoadState);
  Wheel().OnChangeNotify.Add(this, &UILuckyWheelPopup::LoadState);
  Messages::EVENT_RM_ADS_LUCKEYWHELL.Listen(this, &UILuckyWheelPopup::LoadState);
  LoadState();
}

void UILuckyWheelPopup::Hide() {
  // The prize is already given but is shown only at the end of the turn, so closing is ignored
  // until then.
  if (!wheelRewardHolder->IsSpinning()) UIBase::Hide();
}

void UILuckyWheelPopup::LoadState() {
  const LuckyWheelController& wheel = Wheel();
  btnFree->SetActive(wheel.FreeSpin());
  btnOff->SetActive(!wheel.FreeSpin());
  // AdsSpin implies NextAds, so exactly one of the three is active: ready, waiting, or none left
  // today.
  btnAds->SetActive(wheel.AdsSpin());
  btnAdsCooldown->SetActive(!wheel.AdsSpin() && wheel.NextAds());
  btnAdsOff->SetActive(!wheel.NextAds());
  gAdsFree_Ads->SetActive(!wheel.AreAdsRemoved());
  gAdsFree_RMAds->SetActive(wheel.AreAdsRemoved());
  freeCooldownText->SetText(wheel.ConvertFreeCooldown());
  adsCooldownText->SetText(wheel.ConverAdsCooldown());
  adsNumbText->SetText(wheel.ConvertAdsNumb());
  // The count can exceed the maximum when the VIP bonus falls: five used of four would show -1
  // without the limit.
  txtSpinsLeft->SetKey("lb_wheel_spins_left", std::max(0, wheel.MaxSpin() - wheel.GetAdsIndex()));
}

void UILuckyWheelPopup::SpinForFree() { wheelRewardHolder->Rotate(false); }

// The spin is the reply to the video; a player who has paid to remove the videos gets the same
// reply at once.
void UILuckyWheelPopup::SpinForVideo() {
  const engine::Reply<> spin(this, [this] { wheelRewardHolder->Rotate(true); });
  Wheel().AreAdsRemoved() ? spin() : AdsManager::ShowVideoOrTell(spin, "video_lucky_wheel");
}

}  // namespace ZD
