// The buff that makes the campaign's enemies drop two or three times their coins, until a moment of the server's clock.
#pragma once

#include <string>

#include "engine/core/bus.h"
#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/profile/inventory/coin_bonus.h"

namespace ZD {

class CoinBonusCampaignController : public TimedController {
 public:
  // What the inventory's UseItem starts or prolongs. Each change is saved.
  struct InfoCoinBonus final : CoinBuff {
    int type = -1;        // the class of its items; none runs below 0
    int64_t endTime = 0;  // in unix seconds

    int RunningClass() const override { return type; }
    void UseItem(EBonusCoinCampaign item) override;
    void Save() const;
    void Fields(engine::FieldList& f);
  };

  static CoinBonusCampaignController& Current();

  InfoCoinBonus infoRuntime;  // from the first login on
  engine::Event<> EventLoadDataSuccess;

  bool IsActive() const { return SecondsLeft() > 0; }
  int GetMultiplierCoinBonus() const { return IsActive() ? infoRuntime.type + 2 : 0; }
  std::string GetTitleBuff() const;                          // "X2", "X3" or nothing
  std::string ConvertStringCooldown(bool withSuffix) const;  // "31m", "45s" or nothing

  void LoadData() override;
  void MinusTime(float seconds) override;

 private:
  double SecondsLeft() const;
  void End();
};

namespace Messages {
inline constexpr engine::Message<> EVENT_END_TIME_COIN_BONUS_CAMPAIGN{"EVENT_END_TIME_COIN_BONUS_CAMPAIGN"};
}  // namespace Messages

}  // namespace ZD
