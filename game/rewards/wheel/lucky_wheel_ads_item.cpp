// A spin for a video, as a row of the popup of offers. Nobody sees the wheel turn.
#include "engine/language/language.h"
#include "game/home/buttons/unlock_button_config.h"
#include "game/rewards/wheel/lucky_wheel_controller.h"
#include "game/rewards/wheel/lucky_wheel_data.h"
#include "game/services/offers/ads_rw_item.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

class LuckyWheelAdsItem : public AdsRwItem {
  static constexpr LevelLock LOCK{.zone = 2, .level = 8};
  static LuckyWheelController& Wheel() { return LuckyWheelController::Current(); }

  bool Noti() const override { return Wheel().AdsSpin(); }
  bool IsFree() const override { return LuckyWheelController::AreAdsRemoved(); }
  // Until the wheel is loaded its times mean nothing. After that the row counts down to the next
  // spin, or to the new day once today's are used up.
  std::string CoolDown() const override {
    if (!Wheel().IsLoaded()) return engine::Translate("lb_wheel_offline");
    return Wheel().NextAds() ? Wheel().ConverAdsCooldown() : Wheel().ConvertDayCountDown();
  }
  std::string Count() const override {
    return Wheel().IsLoaded() && Wheel().NextAds() ? Progress(Wheel().GetAdsIndex(), Wheel().MaxSpin()) : "";
  }

  // The lock is tested before the base class starts the offer, so a locked player is told why and
  // watches no video.
  void AdsRevice(engine::Vec2 from, engine::Reply<> paid) override {
    LOCK.IsLocked() ? LOCK.Tell() : AdsRwItem::AdsRevice(from, paid);
  }
  // Spin checks again that a video spin is due, and answers an empty list if not.
  void Pay(engine::Vec2 /*from*/) override {
    Utils::ShowRewardBasePackage(Wheel().Spin(Tables::luckyWheelData->Draw(), true));
  }
};

static const AdsOffer<LuckyWheelAdsItem> registered;

}  // namespace ZD
