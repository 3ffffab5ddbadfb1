/*
 * Writes spans of time as clock digits or as sentences in the player's language, and reads dates
 * that come as text. The writers choose their form by the largest unit the span reaches, and then
 * fill it with the parts of the span, which wrap at the next larger unit. They differ in how they
 * treat spans below zero or beyond a century, so one can't simply replace another. A date that
 * can't be read leaves traces and becomes the device's present time.
 */
#include "game/core/utils/time_texts.h"

#include <algorithm>
#include <cstdlib>

#include "engine/core/log.h"
#include "engine/language/language.h"
#include "engine/store/store.h"
#include "game/services/analytics/analytics.h"

namespace ZD::Helper {

using engine::Translate;

// Drops the sign, so callers that must not show what is over as time left have to catch negative
// numbers first. Numbers above 99 keep their digits.
static std::string Two(int number) { return engine::NumberText(std::abs(number), "00"); }

std::string TimeToString(TimeSpan span) {
  std::string minutes = Two(span.Minutes()) + ":" + Two(span.Seconds());
  // The total decides whether hours show, but the part within the day is written: 26 h 5 min reads
  // 02:05:00.
  return span.TotalHours() >= 1 ? Two(span.Hours()) + ":" + minutes : minutes;
}

std::string TimeToShortString(TimeSpan span) {
  return span.TotalHours() >= 1 ? Two(span.Hours()) + ":" + Two(span.Minutes()) : TimeToString(span);
}

// Without the test for negative numbers, -1 would read as 00:01.
std::string ConvertTimer(int second) { return second < 0 ? "" : TimeToShortString(TimeSpan::FromSeconds(second)); }

// Nothing lasts for centuries: before the first login the server's clock isn't known, nor what is counted on it.
static bool IsKnown(TimeSpan span) { return span.TotalDays() < 36500; }

std::string TimeToString_HMS(TimeSpan span) {
  if (!IsKnown(span)) return "--";
  // Comes before the units are taken apart, or a span just below zero could show negative parts.
  if (span < TimeSpan()) span = {};
  if (span.TotalDays() >= 1) return Translate("lb_time_to_string_1", span.Days(), span.Hours(), span.Minutes());
  if (span.TotalHours() >= 1) return Translate("lb_time_to_string_2", span.Hours(), span.Minutes(), span.Seconds());
  return Translate("lb_time_to_string_3", span.Minutes(), span.Seconds());
}

std::string TimeToString_HMS_TWO(TimeSpan span) {
  if (!IsKnown(span)) return "--";
  if (span < TimeSpan()) span = {};
  if (span.TotalDays() >= 1) return Translate("lb_time_to_string_1_1", span.Days(), span.Hours());
  // The smaller unit is cut off, not rounded: 29 h 30 min took the line above and reads as 1 day
  // and 5 hours.
  if (span.TotalHours() >= 1) return Translate("lb_time_to_string_2_1", span.Hours(), span.Minutes());
  return Translate("lb_time_to_string_3", span.Minutes(), span.Seconds());
}

std::string FulllTime_HMS(TimeSpan span) {
  if (span.TotalDays() >= 1) return Translate("lb_time_to_string_4", span.Days(), span.Hours(), span.Minutes());
  if (span.TotalHours() >= 1) return Translate("lb_time_to_string_5", span.Hours(), span.Minutes(), span.Seconds());
  // Spans below zero end up here with their sign, as nothing raises them to 0: -5 s gives 0, -5
  // and 0.
  return Translate("lb_time_to_string_6", span.Minutes(), span.Seconds(), span.Milliseconds());
}

std::string ConvertTimeRemain(TimeSpan span) {
  if (span.Days() >= 1) return Translate("lb_remaining_time_dh", span.Days(), span.Hours());
  // Whole days have been dealt with above, so here the hours of the day are the hours of the whole
  // span.
  if (span.Hours() < 1) return Translate("lb_remaining_time_ms", span.Minutes(), span.Seconds());
  return Translate("lb_remaining_time_hm", span.Hours(), span.Minutes());
}

std::string TimeToShortEvent(TimeSpan span) {
  // Days are left out: 51 h gives 03.
  if (span.TotalHours() >= 1) return Translate("lb_cooldown_login_event_hour", Two(span.Hours()));
  if (span.Minutes() < 1) return Translate("lb_cooldown_login_event_second", Two(span.Seconds()));
  return Translate("lb_cooldown_login_event_minutes", Two(span.Minutes()));
}

// The three numbers are days, hours and minutes. The result can lie before now: hour 9 asked for
// at 21:05 is this morning.
Date GetNextTime(const Date& now, int hour) { return now.Midnight() + TimeSpan(0, hour, 0); }

Date ParseDateTime(std::string_view date) {
  if (auto read = engine::ParseDate(date)) return *read;
  engine::LogWarning("not a date: '" + std::string(date) + "'");
  Analytics::LogEventByName("ParseDateTime_Error");
  // The one key is written anew each time, so the store holds the latest unreadable text.
  engine::Store::Current().Set("ParseDateTime_Error", std::string(date));
  return engine::DeviceUtcNow();
}

}  // namespace ZD::Helper

std::string ZD::Ez::ConvertTime(int seconds) {
  // Two would otherwise show -4 as 00:04.
  seconds = std::max(seconds, 0);
  return Helper::Two(seconds / 60) + ":" + Helper::Two(seconds % 60);
}
