// The seasonal event as it runs: whether it and its exchange are open, and for how long. What the player does in it is
// kept by its sections, which it loads, saves, and empties when a new season begins. More in docs/season.md.
#pragma once

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/data/offer_states.h"
#include "game/events/season/event_boss.h"
#include "game/events/season/event_quests.h"
#include "game/events/season/event_shop.h"
#include "game/events/season/exchange_ledger.h"
#include "game/events/season/login_track.h"

namespace ZD {

class UIBase;

class EventGeneraityContext : public ExchangeEvent {
 public:
  static EventGeneraityContext& Current();

  LoginTrack login;
  EventQuestExchangeController quests;
  ExchangeLedger ledger;
  EventShop shop;
  EventBoss boss;

  engine::Event<ETimeType> EventChangeState, EventChangeStateExchangeRewards;

  ETimeType GetState() const override { return StateEvent; }
  ETimeType GetStateExchangeRewards() const override { return StateExchangeReward; }
  bool IsOpen() const { return StateEvent == ETimeType::OPEN; }
  bool IsKnown() const { return isKnown; }                                        // not before the first login of a run
  bool IsExchangeOpen() const { return StateExchangeReward == ETimeType::OPEN; }  // all but quests and boss go by this
  const std::string& NameEvent() const { return nameEvent; }

  std::string ConverTimeEvent() const;
  std::string ConverTimeExchangeRewards() const;
  bool CanTimeExpiresExchangeRewards() const;  // so soon that who buys is warned

  void LoadData() override;
  void SaveData() override;
  void MinusTime(float seconds) override;
  void CheckInitUIManager();  // tells at home when the season is for a later version

  // The exchange opens by itself once in a run, and not for who has bought something.
  bool checkIAP = true, ShowFirstPopup = false;
  engine::Event<> restoreIAP;
  void ActiveRestoreIAP();

 private:
  void ReadSchedule();
  bool IsTooNew() const;
  void OfferUpdate();
  void FindStates();
  void LoadSeasonEvent();
  void LoadSections();
  void TellStates();

  bool isKnown = false;
  DataConfigEventGen eventConfig;
  ETimeType StateEvent = ETimeType::WAITING, StateExchangeReward = ETimeType::WAITING;
  engine::TimeSpan cooldownEvent;  // to its start, then to its end
  engine::TimeSpan cooldownExchangeRewards;
  std::string nameEvent;
  bool checkUpdate = false;  // the player has put the update off
  engine::Ref<UIBase> updateDialog;
};

inline EventGeneraityContext& Season() { return EventGeneraityContext::Current(); }

}  // namespace ZD
