/*
 * Keeps dates as ticks since year 1 and leaves the calendar to std::chrono, with results of
 * arithmetic held inside the years 1 to 9999. The present is the system clock read once, plus the
 * time since boot, plus an alignment that can be set once; a set clock takes the place of the
 * first two. Texts are read in two steps: DateParts collects numbers through a DateReader, then
 * Read checks their ranges and builds the date. A text with a zone is first brought to UTC and
 * then handed to the caller's conversion, while one without is taken as it stands.
 */
#include "engine/time/date.h"

#include <algorithm>
#include <cctype>
#include <chrono>
#include <cmath>
#include <ctime>

#include "engine/core/fields.h"
#include "engine/time/boot_time.h"
#include "engine/time/clock.h"
#include "engine/time/format.h"

namespace engine {

namespace {

constexpr int64_t UNIX_START = 719162 * 86400LL;               // 1970 in seconds since year 1
// The first tick that is too late, so the last valid one is END - 1.
constexpr int64_t END = 3652059 * 86400LL * TimeSpan::SECOND;  // of year 9999

int64_t DaysSinceYearOne(const std::chrono::year_month_day& date) {
  return std::chrono::sys_days(date).time_since_epoch().count() + UNIX_START / 86400;
}

}  // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) {
  // Times SECOND this is 9e18, just below the 9.22e18 an int64_t holds. NaN needs its own case
  // because clamp would let it through to llround.
  constexpr double MOST = 9e11;  // what the ticks can hold, and longer than all years
  return FromTicks(std::isnan(seconds) ? 0 : std::llround(std::clamp(seconds, -MOST, MOST) * SECOND));
}

// --- Dates

Date::Date(int year, int month, int day, int hour, int minute, int second) {
  using namespace std::chrono;
  // Nothing is checked here; Read tests day.ok() before it builds a date from a text.
  const year_month_day date{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
  *this = Date() + TimeSpan(DaysSinceYearOne(date), hour, minute, second);
}

Date Date::FromUnix(int64_t seconds) {
  // The clamp comes before the multiplication, which could otherwise overflow for large seconds.
  return Date(std::clamp(seconds, -UNIX_START, END / TimeSpan::SECOND - UNIX_START - 1) * TimeSpan::SECOND +
              UNIX_START * TimeSpan::SECOND);
}

int64_t Date::UnixSeconds() const { return (ticks - UNIX_START * TimeSpan::SECOND) / TimeSpan::SECOND; }

Date Date::operator+(TimeSpan span) const {
  int64_t sum;
  // When the sum doesn't fit, the sign of the span tells which edge was passed; the clamp below
  // then turns END into the last tick.
  if (__builtin_add_overflow(ticks, span.Ticks(), &sum)) sum = span.Ticks() < 0 ? 0 : END;
  return Date(std::clamp(sum, int64_t{0}, END - 1));
}

Date::Fields Date::Calendar() const {
  using namespace std::chrono;
  // Day 0 of the ticks becomes day -719162 of sys_days, which counts from 1970.
  const year_month_day date(sys_days(days(ticks / DAY - UNIX_START / 86400)));
  return {static_cast<int>(date.year()), static_cast<int>(unsigned(date.month())),
          static_cast<int>(unsigned(date.day()))};
}

// --- Now

namespace {

struct SetClock {
  // The date shown at the moment when RealTime() was `since`.
  Date start;
  double since;
};
std::optional<SetClock> setClock;
// What UtcNow adds to its clock. Once set it stays until a ClockSetTo begins or ends.
std::optional<TimeSpan> alignment;

Date SystemNow() {
  const std::chrono::nanoseconds now = std::chrono::system_clock::now().time_since_epoch();
  // A tick is 100 ns.
  return Date::FromUnix(0) + TimeSpan::FromTicks(now.count() / 100);
}

TimeSpan SinceBoot() { return TimeSpan::FromSeconds(SecondsSinceBoot()); }

}  // namespace

Date DeviceUtcNow() {
  if (setClock) return setClock->start + TimeSpan::FromSeconds(RealTime() - setClock->since);
  return SystemNow();
}

Date UtcNow() {
  // The system clock is read only at the first call, so setting the device's clock later doesn't
  // move UtcNow.
  static const Date boot = SystemNow() - SinceBoot();
  return (setClock ? DeviceUtcNow() : boot + SinceBoot()) + alignment.value_or(TimeSpan());
}

void AlignClock(const Date& serverUtc) {
  // While alignment is empty UtcNow gives the bare clock, so the difference is the whole
  // correction.
  if (!alignment) alignment = serverUtc - UtcNow();
}

Date ToLocal(const Date& utc) {
  const std::time_t seconds = utc.UnixSeconds();
  std::tm local{};
  localtime_r(&seconds, &local);
  // The offset is the one in force at that date, daylight saving included. Adding it to utc,
  // instead of rebuilding the date from `local`, keeps the fraction of a second.
  return utc + TimeSpan(0, 0, 0, local.tm_gmtoff);
}

Date LocalNow() { return ToLocal(UtcNow()); }

ClockSetTo::ClockSetTo(const Date& utc) {
  // An earlier alignment belonged to another clock, so it is dropped and AlignClock works anew.
  // These objects don't nest: the destructor empties the setting and restores no former one.
  setClock = {utc, RealTime()};
  alignment.reset();
}
ClockSetTo::~ClockSetTo() {
  setClock.reset();
  alignment.reset();
}

// --- Texts

std::string DateText(const Date& date) {
  // Hours 0 and 12 both show as 12, and 21 shows as 9 PM.
  const int hour = date.Hour();
  return Format("{0}/{1}/{2:0000} {3}:{4:00}:{5:00} {6}", date.Month(), date.Day(), date.Year(),
                hour % 12 == 0 ? 12 : hour % 12, date.Minute(), date.Second(), hour < 12 ? "AM" : "PM");
}

std::string IsoText(const Date& date) {
  // A quarter second is 2500000 ticks, or 0.25; the pattern has no 0 before its point, so ".25" is
  // appended.
  const int64_t fraction = date.TimeOfDay().Ticks() % TimeSpan::SECOND;
  return Format("{0:0000}-{1:00}-{2:00}T{3:00}:{4:00}:{5:00}{6}", date.Year(), date.Month(), date.Day(), date.Hour(),
                date.Minute(), date.Second(),
                fraction ? NumberText(static_cast<double>(fraction) / TimeSpan::SECOND, ".#######") : "");
}

namespace {

// Takes what it reads off the front of a text.
class DateReader {
 public:
  explicit DateReader(std::string_view text) : text(text) {}

  bool IsAtEnd() { return SkipBlanks(), text.empty(); }
  void SkipBlanks() {
    while (!text.empty() && text.front() == ' ') text.remove_prefix(1);
  }
  // `wanted` must be a capital or no letter, since the text is raised before comparing. On a
  // mismatch nothing is taken.
  bool Take(char wanted) {
    if (text.empty() || std::toupper(static_cast<unsigned char>(text.front())) != wanted) return false;
    text.remove_prefix(1);
    return true;
  }
  // A number of up to four digits. Answers how many it had.
  size_t Take(int& number) {
    const std::string_view digits = TakeDigits();
    // Too many digits count as none, though they are already taken off the text; callers give up
    // on a 0.
    if (digits.size() > 4) return 0;
    number = static_cast<int>(ParseInt(digits).value_or(0));
    return digits.size();
  }
  // What follows the point of a second, in ticks.
  bool TakeFraction(int& ticks) {
    std::string digits(TakeDigits());
    const bool found = !digits.empty();
    // Filled or cut to seven digits, the fraction is a count of ticks: "25" becomes 2500000.
    // ParseInt therefore always has a valid number to read.
    digits.resize(7, '0');
    ticks = static_cast<int>(*ParseInt(digits));
    return found;
  }

 private:
  std::string_view TakeDigits() {
    const std::string_view digits = text.substr(0, text.find_first_not_of("0123456789"));
    text.remove_prefix(digits.size());
    return digits;
  }
  std::string_view text;
};

struct DateParts {
  int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, ticks = 0;
  std::optional<TimeSpan> offset;  // of its zone

  bool Read(DateReader from) {
    from.SkipBlanks();
    if (!ReadDay(from)) return false;
    // IsAtEnd also skips blanks, so a blank can part day and time as well as a T.
    if (from.IsAtEnd()) return true;
    from.Take('T');
    return ReadTime(from) && ReadZone(from) && from.IsAtEnd();
  }

 private:
  bool ReadDay(DateReader& from) {
    int first = 0;
    const size_t digits = from.Take(first);
    // The sign after the first number decides the form: a dash means the year came first,
    // otherwise it was the month.
    if (from.Take('-')) {
      year = first;
      return digits == 4 && from.Take(month) && from.Take('-') && from.Take(day);
    }
    month = first;
    return digits && from.Take('/') && from.Take(day) && from.Take('/') && from.Take(year) == 4;
  }
  bool ReadTime(DateReader& from) {
    if (!from.Take(hour) || !from.Take(':') || !from.Take(minute)) return false;
    if (from.Take(':') && !from.Take(second)) return false;
    if (from.Take('.') && !from.TakeFraction(ticks)) return false;
    from.SkipBlanks();
    const bool isMorning = from.Take('A'), isEvening = !isMorning && from.Take('P');
    if (!isMorning && !isEvening) return true;
    // 13 PM is refused. The next line makes 12 AM hour 0, keeps 12 PM at 12 and turns 9 PM into
    // 21.
    if (!from.Take('M') || hour > 12) return false;
    hour = hour % 12 + (isEvening ? 12 : 0);
    return true;
  }
  bool ReadZone(DateReader& from) {
    from.SkipBlanks();
    // Z sets an offset of zero, which is not the same as none: only a set offset makes Read
    // convert the time.
    if (from.Take('Z')) return offset.emplace(), true;
    const bool isEast = from.Take('+');
    if (!isEast && !from.Take('-')) return true;
    int hours = 0, minutes = 0;
    if (!from.Take(hours) || (from.Take(':') && !from.Take(minutes))) return false;
    offset = isEast ? TimeSpan(0, hours, minutes) : -TimeSpan(0, hours, minutes);
    return hours <= 14 && minutes < 60;
  }
};

std::optional<Date> Read(std::string_view text, Date (*fromUtc)(const Date& utc)) {
  using namespace std::chrono;
  DateParts parts;
  if (!parts.Read(DateReader(text))) return {};
  const year_month_day day{year(parts.year), month(parts.month), std::chrono::day(parts.day)};
  // Upper limits are enough for the time, as the reader takes digits only and can't yield a
  // negative. day.ok() refuses days such as 2/29/2023.
  if (!day.ok() || parts.year < 1 || parts.hour > 23 || parts.minute > 59 || parts.second > 59) return {};
  const Date date = Date(parts.year, parts.month, parts.day, parts.hour, parts.minute, parts.second) +
                    TimeSpan::FromTicks(parts.ticks);
  // Local time less its offset is UTC: 16:05:07+02:00 gives 14:05:07.
  return parts.offset ? fromUtc(date - *parts.offset) : date;
}

}  // namespace

std::optional<Date> ParseDate(std::string_view text) { return Read(text, ToLocal); }

void FieldFormat<Date>::Read(Date& date, const Data& from, FieldReader& reader) {
  // The conversion leaves UTC as it is, so the device's zone has no part in records, and a text
  // without a zone counts as UTC. On failure `date` keeps its value.
  const auto read = engine::Read(from.AsText(), [](const Date& utc) { return utc; });
  if (read)
    date = *read;
  else
    detail::ComplainKind(reader, "a date like \"2023-07-03T21:05:07Z\"", from);
}

Data FieldFormat<Date>::Write(const Date& date) { return IsoText(date) + "Z"; }

Data FieldFormat<Date>::Schema(Data&) { return detail::SchemaOf("string"); }

}  // namespace engine
