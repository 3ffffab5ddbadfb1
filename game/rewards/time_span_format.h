// Spans of time as saved records hold them: "00:25:00", or "-1.02:03:04.5" with a sign, days and a fraction.
#pragma once

#include "engine/time/date.h"

namespace ZD {

std::optional<engine::TimeSpan> ParseTimeSpan(const std::string& text);

}  // namespace ZD

template <>
struct engine::FieldFormat<engine::TimeSpan> {
  static void Read(TimeSpan& span, const Data& from, FieldReader& reader);
  static Data Write(const TimeSpan& span);
  static Data Schema(Data& definitions);
};
