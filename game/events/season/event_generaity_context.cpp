/*
 * Works out from the configured schedule and the server's time whether the season and its exchange
 * are waiting, open or closed. LoadData() reads the schedule, finds the states, and loads the
 * sections only when the exchange is open. MinusTime() then counts down and closes each state by
 * itself, going back to LoadData() when a wait has run out. The event can close before the
 * exchange, which leaves time to spend what was earned. Listeners hear of it through the two
 * events and EVENT_CHANGE_STATE.
 */
#include "game/events/season/event_generaity_context.h"

#include "engine/core/fields.h"
#include "engine/core/log.h"
#include "engine/language/language.h"
#include "game/core/clock/server_time.h"
#include "game/core/clock/timed_controllers.h"
#include "game/core/saved.h"
#include "game/data/config/game_config_manager.h"
#include "game/events/season/messages.h"
#include "game/online/pembrin_io.h"
#include "game/profile/player.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/dialog/ui_notify.h"
#include "game/ui/ui_manager.h"

namespace ZD {

using engine::TimeSpan;
using enum ETimeType;

static const Timed<EventGeneraityContext> registered;
// The season that the sections' saved records belong to; LoadSeasonEvent() compares it with the
// schedule.
static const Saved<int> EVENT_CURRENT_SEASON("EVENT_CURRENT_SEASON");

EventGeneraityContext& EventGeneraityContext::Current() { return TimedControllers::Get<EventGeneraityContext>(); }

std::string EventGeneraityContext::ConverTimeEvent() const { return Helper::TimeToString_HMS_TWO(cooldownEvent); }
std::string EventGeneraityContext::ConverTimeExchangeRewards() const {
  return Helper::TimeToString_HMS_TWO(cooldownExchangeRewards);
}
bool EventGeneraityContext::CanTimeExpiresExchangeRewards() const {
  return cooldownExchangeRewards.TotalSeconds() <= GameConfigManager::CONFIG_TIME_WARNING_END_EVENT_EXCHANGE_REWARDS;
}

void EventGeneraityContext::ActiveRestoreIAP() {
  // Lowered before the raise, so listeners already read false.
  checkIAP = false;
  restoreIAP.Raise();
}

// --- Loading

void EventGeneraityContext::LoadData() {
  if (!TimerSystem::IsLoginServerSuccess()) return;  // neither the time nor the save can be trusted
  isKnown = true;
  // Both start closed, so an ended season, or a table whose name isn't the schedule's, needs no
  // more than a return in FindStates().
  StateEvent = StateExchangeReward = CLOSE;
  try {
    ReadSchedule();
    if (IsTooNew()) return OfferUpdate();
    FindStates();
    if (IsExchangeOpen()) LoadSections();
  } catch (const std::exception& error) {
    StateEvent = StateExchangeReward = CLOSE;
    TellStates();
    engine::LogOnce(engine::ELog::Error, std::string("Loi event: ") + error.what());
  }
}

void EventGeneraityContext::ReadSchedule() {
  // Emptied first, so no field of an earlier read survives where the new text lacks it.
  eventConfig = {};
  if (!engine::FromJson(GameConfigManager::CONFIG_EVENT_GEN(), eventConfig))
    throw std::invalid_argument("its schedule can't be read");
}

void EventGeneraityContext::FindStates() {
  const engine::Date now = ServerTime::Now();
  if (now > eventConfig.EndEventExchange()) return;
  if (GetDataEventGenerality().NameEvent != eventConfig.EventName) return;
  if (now < eventConfig.StartEvent()) {
    StateEvent = StateExchangeReward = WAITING;
    cooldownEvent = eventConfig.StartEvent() - now;
    return;
  }
  // With ends on day 10 and day 12, day 11 gives CLOSE for the event and OPEN for the exchange.
  // cooldownEvent is negative then, and MinusTime() leaves it alone while the event is closed.
  StateEvent = now < eventConfig.EndEvent() ? OPEN : CLOSE;
  StateExchangeReward = OPEN;
  cooldownEvent = eventConfig.EndEvent() - now;
  cooldownExchangeRewards = eventConfig.EndEventExchange() - now;
}

void EventGeneraityContext::LoadSections() {
  // Has to come first: in a new season it empties the saved records that the loads below read.
  LoadSeasonEvent();
  nameEvent = eventConfig.EventName;
  ledger.LoadDataEventExchange();
  shop.LoadDataShopBought();
  login.Load();
  quests.LoadData(GetDataEventGenerality().dataQuest);
  boss.Load(eventConfig);
  Messages::EVENT_LOAD_DATA_SUCCESS.Send();
}

void EventGeneraityContext::LoadSeasonEvent() {
  const bool isFirst = !EVENT_CURRENT_SEASON.Exists();
  // Saved 3 and configured 4 empties the sections; saved 4 or 5 leaves them. A save without a
  // number only gets one.
  if (!isFirst && EVENT_CURRENT_SEASON.Get() >= eventConfig.Season) return;
  EVENT_CURRENT_SEASON.Set(eventConfig.Season);
  if (isFirst) return;
  ledger.ResetNewSeason();
  login.ResetNewSeason();
  quests.ResetNewSeason();
  shop.ResetNewSeason();
  boss.ResetNewSeason();
  Player::Instance->ResetDataEvent(SEASON_ITEM);
}

void EventGeneraityContext::SaveData() {
  login.Save();
  quests.SaveDataQuest();
  shop.SaveDataShopBought();
}

// --- A season for a later version

bool EventGeneraityContext::IsTooNew() const { return eventConfig.Version > GameConfigManager::VERSION_CODE; }

void EventGeneraityContext::CheckInitUIManager() {
  if (!engine::FromJson(GameConfigManager::CONFIG_EVENT_GEN(), eventConfig) || !IsTooNew()) return;
  StateEvent = StateExchangeReward = CLOSE;
  EventChangeState.Raise(CLOSE);
  OfferUpdate();
}

void EventGeneraityContext::OfferUpdate() {
  // checkUpdate isn't saved, so putting the update off lasts for this run. updateDialog keeps a
  // second question from opening over the first.
  if (checkUpdate || updateDialog || !UIManager::IsAtHome()) return;
  updateDialog =
      AskPlayer(engine::Translate("desc_new_event_update"), PembrinIO::LeaveForStore, [this] { checkUpdate = true; });
}

// --- The countdowns

void EventGeneraityContext::TellStates() {
  EventChangeState.Raise(StateEvent);
  EventChangeStateExchangeRewards.Raise(StateExchangeReward);
}

void EventGeneraityContext::MinusTime(float seconds) {
  // A tick after its wait has run out: the server's time is moved on after this, and the load goes by that.
  if (StateEvent == WAITING && cooldownEvent.Ticks() < 0) {
    // Without a login this returns early and the state stays WAITING, so the next tick tries
    // again.
    LoadData();
    if (StateEvent != WAITING) {
      TellStates();
      Messages::EVENT_CHANGE_STATE.Send();
    }
  }
  const TimeSpan passed = TimeSpan::FromSeconds(seconds);
  if (StateEvent != CLOSE) cooldownEvent = cooldownEvent - passed;
  if (IsOpen() && cooldownEvent.Ticks() < 0) {
    // The state is set within the argument, so listeners that ask IsOpen() already get false.
    EventChangeState.Raise(StateEvent = CLOSE);
    Messages::EVENT_CHANGE_STATE.Send();
  }
  if (!IsExchangeOpen()) return;
  cooldownExchangeRewards = cooldownExchangeRewards - passed;
  login.CountDay();
  if (cooldownExchangeRewards.Ticks() <= 0) EventChangeStateExchangeRewards.Raise(StateExchangeReward = CLOSE);
}

}  // namespace ZD
