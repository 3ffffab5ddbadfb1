#include "game/core/clock/calendar.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/core/server_session.h"

namespace ZD {

using engine::Date;
using engine::Store;

// Kept as seconds since 1970.
static constexpr const char* LAST_TIME_UTC = "PREF_NEW_LAST_TIME_UTC";
static constexpr const char* NEXT_DAY_UTC = "PREF_NEW_NEXT_DAY_UTC";
static constexpr const char* LAST_TIME_LOGIN_SERVER = "PREF_LAST_TIME_LOGIN_SERVER";
static constexpr const char* NEXT_DAY_LOGIN_SERVER = "PREF_NEXT_DAYS_TIME_LOGIN_SERVER";

static Date ReadDate(const char* key, Date fallback) {
  const engine::Data* saved = Store::Current().Find(key);
  return saved && saved->IsNumber() ? Date::FromUnix(saved->AsInt()) : fallback;
}
static void WriteDate(const char* key, Date date) { Store::Current().Set(key, date.UnixSeconds()); }

Date Calendar::UTCNowServer() const { return testTimeServer ? engine::DeviceUtcNow() : utcNowServer; }

bool Calendar::IsLoginServerSuccess() { return ServerSession::Current().IsLoadDataSuccess; }

void Calendar::LoadDeviceDay() {
  const Date now = UTCNow();
  totalTimeFromLastLogin = now - std::min(ReadDate(LAST_TIME_UTC, now), now);
  LastTimeUTCPlay = now;
  WriteDate(LAST_TIME_UTC, now);

  NextDayUTC = ReadDate(NEXT_DAY_UTC, {});
  IsNewDays = now > NextDayUTC;
  if (!IsNewDays) return;
  NextDayUTC = now.NextMidnight();
  WriteDate(NEXT_DAY_UTC, NextDayUTC);
}

void Calendar::CompareWithLastLogin() {
  const Date lastLogin = ReadDate(LAST_TIME_LOGIN_SERVER, utcNowServer);
  TotalTimeOffline_Server = std::max(0.0, (utcNowServer - lastLogin).TotalSeconds());
  NextDayServer = UTCNowServer().NextMidnight();
  IsNewDayServer = utcNowServer > ReadDate(NEXT_DAY_LOGIN_SERVER, NextDayServer);
}

void Calendar::CheckNextDaysRuntime() {
  // The next start still reports the new day: who missed it while the game ran learns of it then.
  if (UTCNow() > NextDayUTC) {
    NextDayUTC = UTCNow().NextMidnight();
    OnChangeDays.Raise();
  }
  if (IsLoginServerSuccess() && UTCNowServer() > NextDayServer) {
    NextDayServer = UTCNowServer().NextMidnight();
    WriteDate(NEXT_DAY_LOGIN_SERVER, NextDayServer);
    OnChangeDays_Server.Raise();
  }
}

void Calendar::SaveDays() const {
  WriteDate(LAST_TIME_UTC, UTCNow());
  if (IsLoginServerSuccess()) SaveLoginServer();
}

void Calendar::SaveLoginServer() const {
  WriteDate(LAST_TIME_LOGIN_SERVER, UTCNowServer());
  WriteDate(NEXT_DAY_LOGIN_SERVER, NextDayServer);
}

}  // namespace ZD
