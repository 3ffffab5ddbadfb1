// The earliest gift that waits in the calendar, twice over for a video.
#include "game/data/config/game_config_manager.h"
#include "game/rewards/login/daily_login_controller.h"
#include "game/services/offers/ads_rw_item.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

class DailyLoginAdsItem : public AdsRwItem {
 public:
  void SetUI() override { waitingAtFirst = Waiting(); }
  bool IsListed() const override { return GameConfigManager::IS_ADS_DAILY_LOGIN(); }
  // What waits may be a gift of the first week, which no video doubles.
  bool Noti() const override { return Login().CanReceiveDailyLogin() && Waiting() > 0; }
  std::string CoolDown() const override { return Noti() ? "" : Login().ConvertTimeCoolDown(); }
  std::string Count() const override {
    const int all = std::max(waitingAtFirst, Waiting());
    return Noti() ? Progress(all - Waiting(), all) : "";
  }

 private:
  static DailyLoginController& Login() { return DailyLoginController::Current(); }
  static int Waiting() { return Login().CountDaysAvailable(); }

  void Pay(engine::Vec2 /*from*/) override {
    Utils::ShowRewardBasePackage(Login().ClaimGiftDailyLogin(Login().GetMiniumDayAvaiable(), true));
  }

  int waitingAtFirst = 0;
};

static const AdsOffer<DailyLoginAdsItem> registered;

}  // namespace ZD
