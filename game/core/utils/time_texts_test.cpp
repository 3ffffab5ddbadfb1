/*
 * Pins down what the writers of time give at their borders, how dates are read, and how
 * percentages are written. Texts in the player's language are compared with what Translate gives
 * for the expected key and numbers, so a changed wording doesn't break them. The dates need a
 * world, an expected complaint and a fixed clock, set up before the call that uses them.
 */
#include "game/core/utils/time_texts.h"

#include <gtest/gtest.h>

#include "engine/core/test_complaints.h"
#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/store/store.h"
#include "game/core/utils/percent_text.h"

namespace ZD {
namespace {

using engine::Date;
using engine::TimeSpan;

// The first of the three numbers is the days, hence the 0; hours above 23 carry over into days.
TimeSpan Span(int hours, int minutes, double seconds = 0) {
  return TimeSpan(0, hours, minutes) + TimeSpan::FromSeconds(seconds);
}

TEST(TimeTexts, Countdowns) {
  EXPECT_EQ(Helper::TimeToString(Span(1, 2, 3)), "01:02:03");
  EXPECT_EQ(Helper::TimeToString(Span(26, 5)), "02:05:00");
  EXPECT_EQ(Helper::TimeToString(Span(0, 59, 59)), "59:59");
  // 3599 is the last second with minutes and seconds; 3661 drops its odd second, and 90000 is 25
  // hours, whose whole day doesn't show.
  const std::pair<int, const char*> CASES[] = {
      {-1, ""}, {59, "00:59"}, {3599, "59:59"}, {3661, "01:01"}, {90000, "01:00"}};
  for (auto [seconds, text] : CASES) EXPECT_EQ(Helper::ConvertTimer(seconds), text);
}

TEST(TimeTexts, InThePlayersLanguage) {
  engine::World world;
  // A pointer to the writer stands in each case, so one loop can run them all.
  struct {
    std::string (*write)(TimeSpan);
    TimeSpan span;
    std::string text;
  } const CASES[] = {
      {Helper::TimeToString_HMS, TimeSpan::FromTicks(-1), engine::Translate("lb_time_to_string_3", 0, 0)},
      {Helper::TimeToString_HMS, Span(1, 0), engine::Translate("lb_time_to_string_2", 1, 0, 0)},
      {Helper::TimeToString_HMS, Span(0, 59, 59.9), engine::Translate("lb_time_to_string_3", 59, 59)},
      {Helper::TimeToString_HMS_TWO, Span(29, 30), engine::Translate("lb_time_to_string_1_1", 1, 5)},
      {Helper::TimeToString_HMS, Span(24 * 719162, 0), "--"},
      {Helper::FulllTime_HMS, Span(0, 0, -5), engine::Translate("lb_time_to_string_6", 0, -5, 0)},
      {Helper::ConvertTimeRemain, Span(23, 59), engine::Translate("lb_remaining_time_hm", 23, 59)},
      {Helper::TimeToShortEvent, Span(51, 0), engine::Translate("lb_cooldown_login_event_hour", "03")},
  };
  for (const auto& c : CASES) EXPECT_EQ(c.write(c.span), c.text);
  // The one case with a finished text: 30 h 5 min splits into a day, 6 hours and 5 minutes.
  EXPECT_EQ(Helper::TimeToString_HMS(Span(30, 5)), "1d 6h 5m");
}

TEST(TimeTexts, DatesOfOthers) {
  // Announced before the unreadable date below makes ParseDateTime log its warning.
  engine::ExpectComplaint("not a date");
  engine::World world;
  const Date date(2023, 7, 3, 21, 5, 7);
  EXPECT_EQ(Helper::GetNextTime(date, 24), Date(2023, 7, 4));
  // The month comes first, and PM adds twelve hours.
  EXPECT_EQ(Helper::ParseDateTime("7/3/2023 9:05:07 PM"), date);
  // Holds the device's time at a known date, since that is the answer for a text that is no date.
  engine::ClockSetTo clock(date);
  EXPECT_EQ(Helper::ParseDateTime("tomorrow"), date);
  EXPECT_EQ(engine::Store::Current().GetText("ParseDateTime_Error"), "tomorrow");
}

TEST(TimeTexts, ABattlesClockAndAHugeBossAreNeverCutShort) {
  EXPECT_EQ(Ez::ConvertTime(7503), "125:03");
  EXPECT_EQ(Ez::ConvertTime(-4), "00:00");
  EXPECT_EQ(Utils::GetPercent(0, 1, 3), "33.33333%");
  // The share is far below the first number, which then shows instead, written out without an
  // exponent. In the next line there is no whole to divide by, and the first number shows as well.
  EXPECT_EQ(Utils::GetPercent(0.00001f, 1, 9e12f), "0.00001%");
  EXPECT_EQ(Utils::GetPercent(5, 0, 0), "5%");
}

}  // namespace
}  // namespace ZD
