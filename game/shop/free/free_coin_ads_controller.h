// Counts the videos that pay coins: three on a day of the server, for some new players with a wait between them.
#pragma once

#include <optional>
#include <string>

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"

namespace engine {
class FieldList;
}

namespace ZD {

class FreeCoinAdsController : public TimedController {
 public:
  struct InfoFreeCoinAdsShop {
    int counterAdsWatched = 0;
    int64_t nextDaysReset = 0;
    void Fields(engine::FieldList& f);
  };

  static FreeCoinAdsController& Current();
  engine::Event<> OnValueChangeTimer;

  void LoadData() override;
  void SaveData() override;
  void MinusTime(float seconds) override;

  bool CanShowAdsFreeCoin() const;  // one is left today
  bool CheckNextAds() const;        // but must be waited for
  bool IsReady() const { return CanShowAdsFreeCoin() && !CheckNextAds(); }
  std::string ConvertTimeCooldown() const;  // until the next video, else until tomorrow

  int GetWatchedToDay() const { return info ? info->counterAdsWatched : 0; }
  void SetWatchedToDay(int count);
  static int Coins();  // for one video

 private:
  void BeginDay();

  std::optional<InfoFreeCoinAdsShop> info;
  int64_t nextAdsReset = 0;
};

}  // namespace ZD
