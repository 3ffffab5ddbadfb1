// The videos for a captain, as a row of the popup of offers.
#include "game/captains/captain_feature.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/time_unlock_captain_controller.h"
#include "game/services/offers/ads_rw_item.h"
#include "game/ui/openers.h"

namespace ZD {

class CaptainAdsItem : public AdsRwItem {
 public:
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
    return Videos().IsMaxOpenAdsToDays() ? "" : Progress(limit - Videos().GetAdsToday(), limit);
  }

 private:
  static TimeUnlockCaptainController& Videos() { return TimeUnlockCaptainController::Current(); }

  void Pay(engine::Vec2 /*from*/) override {
    Videos().OpenAds();
    if (Videos().CheckCaptain()) Openers::ShowUINewCaptain(Videos().CAPTAIN);
  }
};

static const AdsOffer<CaptainAdsItem> registered;

}  // namespace ZD
