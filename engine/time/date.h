// Days, times of day and the time between them, exact to 100 ns. A date is what a calendar and a clock on the wall
// show; whether they hang here or in Greenwich is for its user to know.
#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

class Data;
class FieldReader;
template <class T>
struct FieldFormat;

class TimeSpan {
 public:
  static constexpr int64_t SECOND = 10'000'000;  // ticks

  constexpr TimeSpan() = default;
  constexpr TimeSpan(int64_t days, int64_t hours, int64_t minutes, int64_t seconds = 0)
      : ticks((((days * 24 + hours) * 60 + minutes) * 60 + seconds) * SECOND) {}
  static constexpr TimeSpan FromTicks(int64_t ticks) {
    TimeSpan span;
    span.ticks = ticks;
    return span;
  }
  static TimeSpan FromSeconds(double seconds);

  constexpr int64_t Ticks() const { return ticks; }
  constexpr double TotalSeconds() const { return static_cast<double>(ticks) / SECOND; }
  constexpr double TotalHours() const { return TotalSeconds() / 3600; }
  constexpr double TotalDays() const { return TotalHours() / 24; }
  // What a countdown shows. All are negative in a negative span.
  constexpr int Days() const { return static_cast<int>(ticks / SECOND / 86400); }
  constexpr int Hours() const { return static_cast<int>(ticks / SECOND / 3600 % 24); }
  constexpr int Minutes() const { return static_cast<int>(ticks / SECOND / 60 % 60); }
  constexpr int Seconds() const { return static_cast<int>(ticks / SECOND % 60); }
  constexpr int Milliseconds() const { return static_cast<int>(ticks / (SECOND / 1000) % 1000); }

  constexpr auto operator<=>(const TimeSpan&) const = default;
  constexpr TimeSpan operator+(TimeSpan b) const { return FromTicks(ticks + b.ticks); }
  constexpr TimeSpan operator-(TimeSpan b) const { return FromTicks(ticks - b.ticks); }
  constexpr TimeSpan operator-() const { return FromTicks(-ticks); }

 private:
  int64_t ticks = 0;
};

// Within the years 1 to 9999: what would lie outside stays at their edge.
class Date {
 public:
  constexpr Date() = default;  // the first day of year 1
  Date(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

  // Whole seconds since 1970 began: the form in which dates are saved. A fraction is cut off towards 1970.
  static Date FromUnix(int64_t seconds);
  int64_t UnixSeconds() const;

  int Year() const { return Calendar().year; }
  int Month() const { return Calendar().month; }
  int Day() const { return Calendar().day; }
  constexpr int Hour() const { return TimeOfDay().Hours(); }
  constexpr int Minute() const { return TimeOfDay().Minutes(); }
  constexpr int Second() const { return TimeOfDay().Seconds(); }
  constexpr TimeSpan TimeOfDay() const { return TimeSpan::FromTicks(ticks % DAY); }
  constexpr Date Midnight() const { return Date(ticks - ticks % DAY); }  // with which its day began
  Date NextMidnight() const { return Midnight() + TimeSpan(1, 0, 0); }

  constexpr auto operator<=>(const Date&) const = default;
  Date operator+(TimeSpan span) const;
  Date operator-(TimeSpan span) const { return *this + -span; }
  constexpr TimeSpan operator-(const Date& earlier) const { return TimeSpan::FromTicks(ticks - earlier.ticks); }

 private:
  static constexpr int64_t DAY = 86400 * TimeSpan::SECOND;
  struct Fields {
    int year, month, day;
  };
  explicit constexpr Date(int64_t ticks) : ticks(ticks) {}
  Fields Calendar() const;

  int64_t ticks = 0;  // since the first day of year 1
};

// Now, in Greenwich and here. Both follow a clock that runs from the start of the game on, whatever is done to the
// device's own; AlignClock sets it right once, by a server's time, and later calls change nothing.
Date UtcNow();
Date LocalNow();
void AlignClock(const Date& serverUtc);
Date DeviceUtcNow();  // as the device is set at this moment
Date ToLocal(const Date& utc);

// For tests: while it lives, the device's clock begins at a date and goes on with the world's real time.
class ClockSetTo {
 public:
  explicit ClockSetTo(const Date& utc);
  ~ClockSetTo();
  ClockSetTo(const ClockSetTo&) = delete;
};

// "7/3/2023 9:05:07 PM", and "2023-07-03T21:05:07" with the fraction of a second when there is one.
std::string DateText(const Date& date);
std::string IsoText(const Date& date);
// Reads both forms, the first also on a 24-hour clock and without seconds or time. With a Z or an offset behind it the
// time is brought to the device's zone. None when it is no date.
std::optional<Date> ParseDate(std::string_view text);

// Records and messages hold UTC, in the second form.
template <>
struct FieldFormat<Date> {
  static void Read(Date& date, const Data& from, FieldReader& reader);
  static Data Write(const Date& date);
  static Data Schema(Data& definitions);
};

}  // namespace engine
