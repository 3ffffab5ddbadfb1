// The supply pack: on offer for a week, once the starter pack is over.
#pragma once

#include "engine/core/bus.h"
#include "game/core/clock/timed_controller.h"
#include "game/shop/offers/offer_rules.h"

namespace ZD {

namespace Messages {
inline constexpr engine::Message<> EVENT_PURCHASE_SUCCESS_SUPPLYPACK{"EVENT_PURCHASE_SUCCESS_SUPPLYPACK"};
}

class SupplyPackController : public TimedController {
 public:
  static constexpr int TIME_SHOW = 7;  // days

  static SupplyPackController& Current();
  void LoadData() override;

  static bool GetPurchased();
  static void SetPurchased(bool isPurchased);
  bool CanShowIcon();   // the first yes starts its week
  bool CanShowPopup();  // after a defeat; a yes counts
  bool IsOver() { return GetPurchased() || (!CanShowIcon() && time.IsLoaded()); }
  double SecondsLeft() const { return time.SecondsLeft(); }
  std::string ConvertTimeCoolDown() const { return time.Text(); }

 private:
  bool LoadTime();  // false while it isn't its turn

  OfferTime time{"TIME_SUPPLY_PACK", TIME_SHOW};
  bool isLoadData = false;
};

}  // namespace ZD
