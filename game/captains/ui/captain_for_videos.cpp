// The two places where videos are watched for a captain: the button of the captains' screen, and a row of the popup of
// offers.
#include "engine/language/language.h"
#include "engine/ui/button.h"
#include "engine/ui/label.h"
#include "game/captains/captain_feature.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/messages.h"
#include "game/captains/time_unlock_captain_controller.h"
#include "game/captains/ui/button_select_captain.h"
#include "game/captains/ui/ui_popup_new_captain.h"
#include "game/core/clock/timer_system.h"
#include "game/services/ads/ads_manager.h"
#include "game/services/offers/ads_rw_item.h"

namespace ZD {

static TimeUnlockCaptainController& Videos() { return TimeUnlockCaptainController::Current(); }

// A video counts also when the screen has gone meanwhile.
static void OnRewarded() {
  // Counts first, since CheckCaptain reads the new total: with Value 10 and 9 videos seen, this
  // one makes 10 and the captain joins. CheckCaptain is false once the captain has joined, so a
  // further video presents nobody.
  Videos().OpenAds();
  if (Videos().CheckCaptain()) PresentNew(CaptainWare(Videos().CAPTAIN));
}

class BtnAdsCaptain : public ButtonSelectCaptain {
 public:
  void Fields(engine::FieldList& f) override {
    ButtonSelectCaptain::Fields(f);
    f("iconNotify", iconNotify)("lbMessage", lbMessage)("lbCounterAds", lbCounterAds);
  }
  // The look depends on login, time, counted videos and the day, so a change in any of these
  // redraws the button through the same LoadInfo.
  void OnCreated() override {
    TimerSystem::Instance->OnLoginSuccess.Add(this, &BtnAdsCaptain::LoadInfo);
    TimerSystem::Instance->OnChangeValueTimer.Add(this, &BtnAdsCaptain::LoadInfo);
    Videos().ActionOpenAdsSuccess.Add(this, &BtnAdsCaptain::LoadInfo);
    Videos().ActionResetDay.Add(this, &BtnAdsCaptain::LoadInfo);
    Messages::EVENT_UNLOCK_CAPTAIN_BY_ADS.Listen(this, &BtnAdsCaptain::LoadInfo);
  }

 private:
  static std::string Message() {
    if (!TimerSystem::IsLoginServerSuccess()) return "----";
    // The day's limit is asked before the wait: after the last video of a day both can hold, and
    // the end of the wait alone would not allow another.
    if (Videos().IsMaxOpenAdsToDays()) return Videos().GetNextDay();
    return Videos().IsWatingOpenAds() ? Videos().GetCoolDown() : engine::Translate("btn_kit_watch");
  }
  void LoadInfo() override {
    const bool isOnline = TimerSystem::IsLoginServerSuccess();
    object.Need<engine::Button>().SetInteractable(isOnline && Videos().CanWatch());
    // The dot stays during a wait although the button is locked; only the day's limit or a missing
    // login hides it.
    iconNotify->SetActive(isOnline && !Videos().IsMaxOpenAdsToDays());
    lbCounterAds->SetText(std::to_string(Videos().GetAdsToday()));
    lbMessage->SetText(Message());
  }
  void Select() override { AdsManager::ShowVideo(OnRewarded, "video_unlock_captain"); }

  engine::Ref<engine::Object> iconNotify;
  engine::Ref<engine::Label> lbMessage, lbCounterAds;
};

// Offers the same videos as a row of the popup; the controller holds the counts, so row and button
// agree.
class CaptainAdsItem : public AdsRwItem {
  bool IsListed() const override {
    return IsCaptainFeatureOpen() && !CaptainInventory::Current().HasCaptain(Videos().CAPTAIN);
  }
  bool Noti() const override { return Videos().CanWatch(); }
  std::string CoolDown() const override {
    if (Noti()) return {};
    return Videos().IsMaxOpenAdsToDays() ? Videos().GetNextDay() : Videos().GetCoolDown();
  }
  std::string Count() const override {
    const int limit = Videos().GetMaxAdsDaily();
    // Turns videos left back into videos seen: with a limit of 5 and 3 left it shows 2 of 5. At
    // the limit the text is empty.
    return Videos().IsMaxOpenAdsToDays() ? "" : Progress(limit - Videos().GetAdsToday(), limit);
  }
  // Takes the same path as the button, so the captain can also join from here.
  void Pay(engine::Vec2 /*from*/) override { OnRewarded(); }
};

static const engine::Registered<BtnAdsCaptain> registered;
static const AdsOffer<CaptainAdsItem> offer;

}  // namespace ZD
