#include "game/core/clock/calendar.h"

#include <algorithm>

#include "game/core/saved.h"
#include "game/core/server_session.h"

namespace ZD {

using engine::Date;

// Kept as seconds since 1970.
static constexpr const char* LAST_TIME_UTC = "PREF_NEW_LAST_TIME_UTC";
static constexpr const char* NEXT_DAY_UTC = "PREF_NEW_NEXT_DAY_UTC";
static constexpr const char* LAST_TIME_LOGIN_SERVER = "PREF_LAST_TIME_LOGIN_SERVER";
static constexpr const char* NEXT_DAY_LOGIN_SERVER = "PREF_NEXT_DAYS_TIME_LOGIN_SERVER";

static Date ReadDate(const char* key, Date fallback) {
  constexpr int64_t NONE = INT64_MIN;
  const int64_t seconds = Saved<int64_t>(key, NONE).Get();
  return seconds == NONE ? fallback : Date::FromUnix(seconds);
}
static void WriteDate(const char* key, Date date) { Saved<int64_t>(key).Set(date.UnixSeconds()); }

Date Calendar::UTCNowServer() const { return testTimeServer ? engine::DeviceUtcNow() : utcNowServer; }

bool Calendar::IsLoginServerSuccess() { return ServerSession::Current().IsLoadDataSuccess; }

void Calendar::LoadDeviceDay() {
  const Date now = UTCNow();
  totalTimeFromLastLogin = now - std::min(ReadDate(LAST_TIME_UTC, now), now);
  LastTimeUTCPlay = now;
  WriteDate(LAST_TIME_UTC, now);

  NextDayUTC = ReadDate(NEXT_DAY_UTC, {});
  IsNewDays = now > NextDayUTC;
  if (!IsNewDays && NextDayUTC <= now.NextMidnight()) return;  // a clock that was ahead has noted a later day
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
  // Not saved, so that the next start reports the new day to those who missed it here.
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
