/*
 * Turns an announced season into a status and a countdown. LoadData reads the config, resets what
 * is saved when the season number has grown, and picks WAITING, OPEN or CLOSE; MinusTime then runs
 * the countdown and moves the status on. Listeners hear of it through the events, so they need not
 * poll.
 */
#include "game/shop/sales/base_timer_event.h"

#include "game/core/clock/server_time.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/config_record.h"

namespace ZD {

using enum ETimeType;

static constexpr int FIRST_FOREIGN_VERSION = 101518;
static constexpr const char* SWITCHED_OFF =
    R"({"IsActive":0,"Season":1,"Version":0,"TimeStart":1664329671,"TimeEnd":1664333271})";

void ConfigEventInapp::Fields(engine::FieldList& f) {
  f("IsActive", IsActive)("Season", Season)("Version", Version)("TimeStart", TimeStart)("TimeEnd", TimeEnd);
}

BaseTimerEvent::BaseTimerEvent(const char* eventName, const char* seasonKey, const char* defaultText)
    : eventName(eventName),
      defaultText(defaultText ? defaultText : SWITCHED_OFF),
      season(seasonKey ? seasonKey : std::string("season_") + eventName) {}

void BaseTimerEvent::LoadData() {
  status = CLOSE;
  configEvent = ConfigRecord<ConfigEventInapp>(PembrinRemoteConfig::PlayfabStringConfig(eventName, defaultText));
  // The status is already CLOSE here, so listeners see a closed event; isLoadData is left as it
  // was.
  if (!configEvent.IsActive || configEvent.Version >= FIRST_FOREIGN_VERSION) return OnActiveEvent.Raise();
  if (season.Get() < configEvent.Season) {
    season.Set(configEvent.Season);
    // Runs while the status is still CLOSE, before the new season's times are applied.
    ResetEvent();
  }
  timeRemain = ServerTime::SecondsUntil(configEvent.TimeStart);
  if (timeRemain > 0)
    status = WAITING;
  else
    CountToEnd();
  isLoadData = true;
  OnActiveEvent.Raise();
  OnChangeValuetimer.Raise();
}

void BaseTimerEvent::CountToEnd() {
  timeRemain = ServerTime::SecondsUntil(configEvent.TimeEnd);
  status = timeRemain > 0 ? OPEN : CLOSE;
}

void BaseTimerEvent::MinusTime(float seconds) {
  if (status == CLOSE) return;
  timeRemain -= seconds;
  if (timeRemain <= 0) {
    // CLOSE is set first so that CountToEnd can replace it. A wait with 0.5 seconds left and a
    // step of 1 ends at -0.5, and the time to the end is then read afresh from the server's clock.
    const bool hasWaited = std::exchange(status, CLOSE) == WAITING;
    if (hasWaited) CountToEnd();
    if (status == CLOSE) OnEndEvent.Raise();
    if (hasWaited) OnActiveEvent.Raise();
  }
  OnChangeValuetimer.Raise();
}

std::string BaseTimerEvent::ConvertTimeRemain() const {
  return Helper::TimeToString_HMS_TWO(engine::TimeSpan::FromSeconds(timeRemain));
}

}  // namespace ZD
