// The four packs of the server's day: a support pack for a video, which comes again after a wait, and three that are
// sold once each.
#pragma once

#include <array>
#include <string>

#include "engine/core/event.h"
#include "engine/time/date.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

struct BoughtProduct;
struct ConfigDailyShop;
enum class EDailyPackType;

struct DailyPackInfo {
  engine::Date NextTime, NextAds;  // of older saves
  int currentAds = 0;
  std::array<bool, 4> isBought{};      // by kind
  std::array<std::string, 4> variant;  // names of EDailyPack
  int64_t timeLongNextDays = 0, timeLongNextAds = 0;
  void Fields(engine::FieldList& f);
};

class DailyPackController : public TimedController {
 public:
  DailyPackController();
  static DailyPackController& Current();

  engine::Event<> OnValueChangeTimer, OnResetTime;
  engine::Event<bool> OnChangeNotify;  // a pack was taken or has come; whether the support pack is there

  void LoadData() override;
  void SaveData() override;
  void MinusTime(float seconds) override;
  void ResetDailyPack();
  void Hasten(int seconds);  // for testers

  const ConfigDailyShop& Pack(EDailyPackType kind) const;  // today's
  bool CanBuyDailyPack(EDailyPackType kind) const;
  bool CanBuyDailyPack() const { return !info.isBought[0]; }  // the support pack, logged in or not

  int CurrentAds() const { return info.currentAds; }
  bool HaveNextAds() const;
  bool ShowCooldown() const;
  std::string ConvertTimeCooldown() const;
  std::string ShortCooldown() const;  // the same in two units, for a button
  std::string ConvertAdsCooldown() const;

  PackageList ClaimSupport(
      const ConfigDailyShop& shown);  // gives it and answers what to show; nothing when it is taken
  std::string Note() const;           // for a purchase: one that completes tomorrow leaves tomorrow's pack on offer
  void Grant(const BoughtProduct& bought);

 private:
  void Draw(EDailyPackType kind);
  void SetCanWatchAds();
  void SetBuyPack(EDailyPackType kind);

  DailyPackInfo info;
  bool isInitilazied = false;
};

}  // namespace ZD
