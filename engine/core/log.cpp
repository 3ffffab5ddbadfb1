/*
 * A line goes to the listeners in the order of their ids, or to the output function when there are
 * none. LogOnce passes on to Log only what is new to the set of texts said.
 */
#include "engine/core/log.h"

#include <cstdio>
#include <map>
#include <set>

#include "engine/core/by_enum.h"
#include "engine/core/log_output.h"

namespace engine {

namespace {
LogOutput output = WriteToTerminal;

// Made at the first call, so a global that logs while the program starts finds it ready.
std::map<int, LogListener::Hear>& Listeners() {
  static std::map<int, LogListener::Hear> listeners;
  return listeners;
}
std::set<std::string, std::less<>>& Said() {
  static std::set<std::string, std::less<>> said;
  return said;
}
}  // namespace

void WriteToTerminal(ELog level, std::string_view text) {
  static constexpr ByEnum<ELog, const char*> NAMES({"", "warning: ", "error: "});
  // The length is passed along because a string_view need not end in a zero.
  std::fprintf(stderr, "%s%.*s\n", NAMES[level], static_cast<int>(text.size()), text.data());
}

void SetLogOutput(LogOutput to) { output = to; }

void Log(ELog level, std::string_view text) {
  if (Listeners().empty()) output(level, text);
  for (const auto& [id, hear] : Listeners()) hear(level, text);
}

void LogOnce(ELog level, std::string_view text) {
  // The level is no part of the key: a text said as a warning stays silent as an error.
  if (Said().emplace(text).second) Log(level, text);
}

void ResetLogOnce() { Said().clear(); }

LogListener::LogListener(Hear hear) {
  static int next = 0;
  id = next++;
  Listeners().emplace(id, std::move(hear));
}

LogListener::~LogListener() { Listeners().erase(id); }

}  // namespace engine
