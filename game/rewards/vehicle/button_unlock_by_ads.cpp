// The two places where videos are watched for the vehicle: its button in the garage, and a row of the popup of offers.
#include "engine/core/object.h"
#include "engine/language/language.h"
#include "engine/ui/button.h"
#include "game/core/clock/timer_system.h"
#include "game/data/config/game_config_manager.h"
#include "game/garage/vehicles/ui_select_vehicle.h"
#include "game/profile/player.h"
#include "game/rewards/vehicle/time_unlock_vehicle_controller.h"
#include "game/services/ads/ads_manager.h"
#include "game/services/offers/ads_rw_item.h"
#include "game/ui/widgets/notify_dot.h"

namespace ZD {

static TimeUnlockVehicleController& Videos() { return TimeUnlockVehicleController::Current(); }

// Shared by the button and the popup's row. OpenAds counts the video and answers true only when
// the total needed is reached, so the vehicle is added after the last video and not before. If
// CanWatch no longer holds by then, nothing is counted.
static void OnRewared() {
  if (Videos().OpenAds()) UISelectVehicle::AddTank(Videos().VEHICLE);
}

class ButtonUnlockByAds : public engine::Component {
 public:
  void Fields(engine::FieldList& f) override { f("button", button)("dot", dot)("Select", &ButtonUnlockByAds::Select); }
  void OnCreated() override {
    TimerSystem::Instance->OnChangeValueTimer.Add(this, &ButtonUnlockByAds::CheckStateButton);
    Videos().OnOpenAds.Add(this, &ButtonUnlockByAds::CheckStateButton);
  }
  void OnEnabled() override { CheckStateButton(); }

 private:
  void CheckStateButton() {
    // False before the login has succeeded and also once the vehicle is owned; the button is then
    // disabled, its dot is at 0 and its text is a dash.
    const bool isKnown = TimerSystem::IsLoginServerSuccess() && Videos().IsCounting();
    button->SetInteractable(isKnown && Videos().CanWatch());
    // GetAdsToday falls below zero when the configured limit is lowered after videos were counted:
    // a limit of 3 with 5 opened gives -2, shown as 0.
    dot->SetCount(isKnown ? std::max(0, Videos().GetAdsToday()) : 0);
    if (!isKnown) return button->SetText("----");
    button->SetText(Videos().CanWatch() ? engine::Translate("btn_kit_watch") : Videos().GetCoolDown());
  }

  void Select() {
    // Asked again at the tap, since the button's state is only as fresh as its last refresh.
    if (Videos().CanWatch()) AdsManager::ShowVideoOrTell([] { OnRewared(); }, Videos().PLACEMENT);
  }

  engine::Ref<engine::Button> button;
  engine::Ref<NotifyDot> dot;  // with the videos that are left today
};

class DesertPatrolAdsItem : public AdsRwItem {
  bool IsListed() const override {
    return GameConfigManager::IS_ADS_DESERT_PATROL() && !Player::Instance->HasTank(Videos().VEHICLE);
  }
  bool Noti() const override { return Videos().CanWatch(); }
  // Empty while a video can be watched, as there is no wait to show.
  std::string CoolDown() const override { return Noti() ? "" : Videos().GetCoolDown(); }
  std::string Count() const override {
    const int limit = GameConfigManager::MAXIMUM_OPEN_ADS_VEHICLE_DESERT_PATROL_VEHICLE();
    // GetAdsToday is what is left, so the difference is what was watched: with a limit of 5 and 2
    // left, the row shows 3 of 5.
    return Videos().IsMaxOpenAdsToDays() ? "" : Progress(limit - Videos().GetAdsToday(), limit);
  }
  void Pay(engine::Vec2 /*from*/) override { OnRewared(); }
};

static const engine::Registered<ButtonUnlockByAds> registered;
static const AdsOffer<DesertPatrolAdsItem> offer;

}  // namespace ZD
