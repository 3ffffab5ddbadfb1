// The starter pack, the first of three offers that follow one another: the supply pack and the equipment pack come
// after it. Also keeps whether the player has ever lost a battle, and ever played survival.
#pragma once

#include "engine/core/bus.h"
#include "game/core/clock/timed_controller.h"
#include "game/shop/offers/offer_rules.h"

namespace ZD {

namespace Messages {
inline constexpr engine::Message<> EVENT_PURCHASE_SUCCESS_STARTERPACK{"EVENT_PURCHASE_SUCCESS_STARTERPACK"};
}

class PackController : public TimedController {
 public:
  static constexpr int TIME_SHOW = 5;  // days

  static PackController& Current();
  void LoadData() override;

  static bool IsPurchaseStarterPack();
  static void SetPurchasedStarterPack(bool isPurchased);
  bool IsCheckTimeRemainPack() const { return time.SecondsLeft() > 0; }
  bool IsOnOffer() const { return IsCheckTimeRemainPack() && !IsPurchaseStarterPack(); }
  bool IsOver() const { return IsPurchaseStarterPack() || (time.IsLoaded() && !IsCheckTimeRemainPack()); }
  double SecondsLeft() const { return time.SecondsLeft(); }
  std::string ConvertTimeCoolDown() const { return time.Text(); }

  // After a defeat its window opens by itself: once a day, on two days.
  bool CheckCanShowPack() const;
  void ShowStarterPack();
  void SetShowStarterPackToDay(bool isShow);  // only a window that opened by itself counts

  static void SetPlayerFistDie();
  static void SetPlayerFirstPlaySurvival();
  static bool IsSmuggleShopActive();

 private:
  OfferTime time{"TIME_STARTER_PACK", TIME_SHOW};
  bool isAutoShow = false;
};

}  // namespace ZD
