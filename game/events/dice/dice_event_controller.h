// The dice event: its season, the day's free dice and purchases, the throw, and the gifts for many throws.
#pragma once

#include <optional>

#include "engine/core/event.h"
#include "engine/time/date.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/offer_states.h"
#include "game/events/dice/data_dice_event.h"

namespace ZD {

struct BoughtProduct;

struct DataConfigEvent {
  bool IsOn = false;
  int64_t StartDate = 0, EndDate = 0;  // unix seconds
  int Season = 0;

  engine::Date StartEvent() const { return engine::Date::FromUnix(StartDate); }
  engine::Date EndEvent() const { return engine::Date::FromUnix(EndDate); }
  void Fields(engine::FieldList& f);
};

struct DiceEventInfo {
  int buyCashInDay = 0, buyMoney1InDay = 0, buyMoney2InDay = 0;
  int totalBuyed = 0;   // free ones too
  int totalRolled = 0;  // since the top prize
  engine::Date NextDay;
  bool ReceivedFreeDice = false;

  void ResetBuyNumber();
  void Fields(engine::FieldList& f);
};

struct InfoBonusRewardsDice {
  int totalDice = 0;                           // throws of this season
  engine::Map<int, EClaimState> stateRewards;  // by the throws that each gift takes

  static InfoBonusRewardsDice GetInfo();
  void Reset();
  void Update();  // has the table's gifts, and those that are earned wait; saves
  void Fields(engine::FieldList& f);
};

struct DiceThrow {
  TypeResultDice type;
  DiceFaces faces;
  PackageList given;
};

class DiceEventController : public TimedEvent {
 public:
  static DiceEventController& Current();

  engine::Event<ETimeType> EventChangeState;  // also when a load leaves it as it was

  void LoadData() override;
  void SaveData() override;
  void MinusTime(float second) override;

  ETimeType GetState() const override { return stateEvent; }
  bool IsOpen() const { return stateEvent == ETimeType::OPEN; }
  engine::TimeSpan CooldownEvent() const { return cooldownEvent; }  // to its start while it waits
  std::string ConverTimeEvent() const;
  bool CanTimeExpiresExchangeRewards() const;  // so little is left that buyers are warned
  bool IsNotice() const;
  bool CanShowNotifyRewardsBonus() const;
  const DiceEventInfo& GetDiceEventInfo() const { return diceEventInfo; }
  const InfoBonusRewardsDice& DataBonus() const { return dataBonus; }

  // Each of these takes, gives and saves in one step, or does nothing.
  std::optional<DiceThrow> RollDice();
  PackageList ClaimRewardBonus(int numCounter);
  bool BuyByCash();
  void Deliver(const BoughtProduct& bought);

  void ClearDataDie();

 private:
  void BeginSeason();
  void GiveFreeDice();
  void AddDice(int amount);
  void SetStateEvent(ETimeType state);
  engine::Date NextChange() const;

  DiceEventInfo diceEventInfo;
  InfoBonusRewardsDice dataBonus;
  DataConfigEvent eventConfig;
  engine::TimeSpan cooldownEvent;
  ETimeType stateEvent = ETimeType::CLOSE;
};

}  // namespace ZD
