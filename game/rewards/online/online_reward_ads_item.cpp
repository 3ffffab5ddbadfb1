// The extra of the earliest tea break that still has one, as a row of the popup of offers.
#include "game/rewards/online/online_time_reward_controller.h"
#include "game/services/offers/ads_rw_item.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

class OnlineRewardAdsItem : public AdsRwItem {
  using Controller = OnlineTimeRewardController;
  static Controller& Breaks() { return Controller::Current(); }
  static int Id() { return Breaks().MinAdsAvailId(); }

  bool Noti() const override { return Breaks().IsAdsDue(Id()); }
  std::string CoolDown() const override {
    return Id() > 0 && Id() == Breaks().GetCurrentId() && !Noti() ? Breaks().ConvertCooldown() : "";
  }
  std::string Count() const override {
    int watched = 0;
    for (int id = Controller::FIRST_WITH_ADS; id < Controller::REWARDS; ++id) watched += !Breaks().CanWatchAds(id);
    return Id() > 0 ? Progress(watched, Controller::REWARDS - Controller::FIRST_WITH_ADS) : "";
  }
  std::string Placement() const override { return Controller::PlacementOf(Id()); }
  void Pay(engine::Vec2 /*from*/) override { Utils::ShowRewardBasePackage(Breaks().ClaimAds(Id())); }
};

static const AdsOffer<OnlineRewardAdsItem> registered;

}  // namespace ZD
