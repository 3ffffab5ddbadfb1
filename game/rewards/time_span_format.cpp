#include "game/rewards/time_span_format.h"

#include <cstdio>

#include "engine/core/fields.h"

using engine::TimeSpan;

std::optional<TimeSpan> ZD::ParseTimeSpan(const std::string& text) {
  const bool isNegative = text.starts_with('-');
  const char* rest = text.c_str() + isNegative;
  int days = 0, hours = 0, minutes = 0, seconds = 0, read = 0;
  if (text.find('.') < text.find(':') && std::sscanf(rest, "%5d.%n", &days, &read) == 1) rest += read;
  if (std::sscanf(rest, "%2d:%2d:%2d%n", &hours, &minutes, &seconds, &read) != 3) return {};
  rest += read;
  int64_t ticks = TimeSpan(days, hours, minutes, seconds).Ticks();
  if (*rest == '.')
    for (int64_t unit = TimeSpan::SECOND; *++rest >= '0' && *rest <= '9';) ticks += (*rest - '0') * (unit /= 10);
  if (*rest) return {};
  return TimeSpan::FromTicks(isNegative ? -ticks : ticks);
}

void engine::FieldFormat<TimeSpan>::Read(TimeSpan& span, const Data& from, FieldReader& reader) {
  if (const auto read = ZD::ParseTimeSpan(from.AsText()))
    span = *read;
  else
    detail::ComplainKind(reader, "a span of time like \"00:25:00\"", from);
}

engine::Data engine::FieldFormat<TimeSpan>::Write(const TimeSpan& span) {
  const TimeSpan length = span.Ticks() < 0 ? -span : span;
  char clock[16], fraction[16] = "";
  std::snprintf(clock, sizeof clock, "%02d:%02d:%02d", length.Hours(), length.Minutes(), length.Seconds());
  if (const int ticks = static_cast<int>(length.Ticks() % TimeSpan::SECOND))
    std::snprintf(fraction, sizeof fraction, ".%07d", ticks);
  return (span.Ticks() < 0 ? "-" : "") + (length.Days() ? std::to_string(length.Days()) + "." : "") + clock + fraction;
}

engine::Data engine::FieldFormat<TimeSpan>::Schema(Data&) { return detail::SchemaOf("string"); }
