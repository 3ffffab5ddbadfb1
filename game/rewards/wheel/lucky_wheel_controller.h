// The spins of the lucky wheel: a free one every six hours, and some for videos on each of the server's days, with a
// wait between two.
#pragma once

#include <string>

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

class LuckyWheelController : public TimedController {
 public:
  struct LuckyWheelInfo {
    int64_t NextFreeTime = 0, NextDayTime = 0, NextAdsTime = 0;  // seconds since 1970
    int adsIndex = 0;                                            // spins for videos today
    int startIndex = 0;                                          // the segment on which the wheel rests
    void Fields(engine::FieldList& f);
  };

  static LuckyWheelController& Current();
  void LoadData() override;
  void SaveData() override;
  void MinusTime(float seconds) override;
  void UpdateSpinBonusByVip();

  bool IsLoaded() const { return isLoaded; }
  bool FreeSpin() const;  // can be had now
  bool AdsSpin() const;
  bool CanSpinWheel() const { return FreeSpin() || AdsSpin(); }
  int MaxSpin() const;                                        // for videos, in a day
  bool NextAds() const { return info.adsIndex < MaxSpin(); }  // some are left today
  int GetAdsIndex() const { return info.adsIndex; }
  int GetStartIndex() const { return info.startIndex; }
  static bool AreAdsRemoved();  // the player has paid to spin without the video

  // Uses up a spin and gives that segment's prize. Answers what to show: nothing when there was no such spin.
  PackageList Spin(int segment, bool byAds);

  std::string ConvertFreeCooldown() const;
  std::string ConverAdsCooldown() const;  // empty unless one is waited for
  std::string ConvertAdsNumb() const;     // the rest of the day, once none is left
  std::string ConvertDayCountDown() const;

  engine::Event<> OnValueChangeTimer;  // each second
  engine::Event<bool> OnChangeNotify;  // with CanSpinWheel, when that changes
  engine::Event<> OnResetTime;         // after a spin, and on a new day

 private:
  void SetBuy(int startIndex, bool byAds);
  void ResetLuckyWheelDaily();
  void Notify();

  LuckyWheelInfo info;
  int spinBonusByVip = 0;
  bool isLoaded = false, couldSpin = false;
};

}  // namespace ZD
