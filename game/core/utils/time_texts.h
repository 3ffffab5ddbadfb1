// Spans of time and dates as the player reads them, and dates that others wrote.
#pragma once

#include <string>
#include <string_view>

#include "engine/time/date.h"

namespace ZD::Helper {

using engine::Date;
using engine::TimeSpan;

// "02:05:00" from an hour on, else "59:59". Whole days don't show.
std::string TimeToString(TimeSpan span);
std::string TimeToShortString(TimeSpan span);  // "02:05" from an hour on
std::string ConvertTimer(int second);          // the same; nothing for what is over

// In the player's language. Two or three units, from the largest that the span reaches; "--" for centuries.
std::string TimeToString_HMS(TimeSpan span);      // what is over reads as 0
std::string TimeToString_HMS_TWO(TimeSpan span);  // two units at most
std::string FulllTime_HMS(TimeSpan span);         // down to milliseconds
std::string ConvertTimeRemain(TimeSpan span);     // "... left"
std::string TimeToShortEvent(TimeSpan span);      // one unit

// So many hours after the midnight with which its day began: 24 is the next one.
Date GetNextTime(const Date& now, int hour);

// For what nobody can read as a date it is now, and the log says so.
Date ParseDateTime(std::string_view date);

}  // namespace ZD::Helper

namespace ZD::Ez {

std::string ConvertTime(int seconds);  // all minutes and the seconds: "07:09", "125:03"; what is over reads as 0

}  // namespace ZD::Ez
