// The smuggler's shop: eleven slots that are drawn anew at the server's midnight, and once more at the player's wish.
// Each can be taken once; the one for a video three times, after ever longer waits.
#pragma once

#include <array>

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/shop/smuggle/data_smuggle_shop.h"

namespace ZD {

class Trade;

enum class ESmugglePack {
  Ads_Pack,
  Cash_Pack_1,
  Cash_Pack_2,
  Cash_Pack_3,
  Cash_Pack_4,
  Cash_Pack_5,
  IAP_Pack_1,
  IAP_Pack_2,
  Cash_Pack_6,
  Cash_Pack_7,
  IAP_Pack_3
};
inline constexpr int SMUGGLE_SLOTS = 11;

struct NewSmugglePackInfo {
  struct Slot {
    bool isTaken = false;  // the video's also while it waits
    int id = -1, discount = -1;
  };

  int64_t NextTime = 0, NextAdsTime = 0;
  int adsIndex = 1;  // the number of today's next video
  int MaxReset = 1, CurrentReset = 0;
  std::array<Slot, SMUGGLE_SLOTS> slots;

  Slot& operator[](ESmugglePack slot) { return slots[static_cast<int>(slot)]; }
  const Slot& operator[](ESmugglePack slot) const { return slots[static_cast<int>(slot)]; }
  void Fields(engine::FieldList& f);
};

class SmugglePackController : public TimedController {
 public:
  engine::Event<> OnValueChangeTimer;    // each second
  engine::Event<> OnAdsItemChangeTimer;  // the video's pack is another one, or its wait is over
  engine::Event<> OnResetTime;           // all have been drawn
  engine::Event<> OnChangeNotify;        // a slot has been taken

  static SmugglePackController& Current();
  static ESmuggleShop KindOf(ESmugglePack slot);
  void LoadData() override;
  void SaveData() override;
  void MinusTime(float seconds) override;
  bool IsLoaded() const { return isLoaded; }

  const ConfigSmuggleShop& Pack(ESmugglePack slot) const { return packs[static_cast<int>(slot)]; }
  PackageList GetReward(ESmugglePack slot) const;
  bool CanBuySmugglePack() const { return isLoaded && CanBuySmugglePack(ESmugglePack::Ads_Pack); }
  bool CanBuySmugglePack(ESmugglePack slot) const { return !info[slot].isTaken; }
  bool CanBuySToday(ESmugglePack slot) const;  // now or later
  Trade Buy(ESmugglePack slot);                // for its cash, or after its video

  // A purchase for real money gives the pack with which it began, whatever has been drawn since.
  void SaveDataBuyPack(ESmugglePack slot) const;
  static ConfigSmuggleShop LoadDataBuyPack(ESmugglePack slot, const std::string& productId);
  void SetBought(ESmugglePack slot, int id);

  bool CanReset() const { return info.CurrentReset < info.MaxReset; }
  void ResetSmugglePackDaily(bool resetbyAds);  // true when the player asked for it, for cash too
  std::string ConvertTimeCooldown() const;      // until the next draw
  std::string ShortCooldown() const;            // the same in two units, for a button

  int adsIndex() const { return info.adsIndex; }
  bool AdsToday() const;  // one is still to come
  double AdsCooldown() const { return adsCooldown; }
  std::string ConvertAdsCoolDown() const;
  void SubtractAdsTime(float seconds);  // for testers

 private:
  void BuildSlot(ESmugglePack slot);  // from its saved id, else drawn
  void SetBuyPack(ESmugglePack slot);
  void ResetSmuggleAdsItem(bool keepsWait);
  bool IsAdWaiting() const;
  void OfferAd();

  NewSmugglePackInfo info;
  std::array<ConfigSmuggleShop, SMUGGLE_SLOTS> packs;
  double adsCooldown = 0;  // seconds, which pass only once the player has the shop
  bool isLoaded = false;
};

}  // namespace ZD
