// The log: one line a message, to the terminal or, in its place, to whoever listens (tests do).
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace engine {

enum class ELog { Info, Warning, Error };

void Log(ELog level, std::string_view text);
inline void LogInfo(std::string_view text) { Log(ELog::Info, text); }
inline void LogWarning(std::string_view text) { Log(ELog::Warning, text); }
inline void LogError(std::string_view text) { Log(ELog::Error, text); }
// Says the same text once in a run: for mistakes that a frame would repeat.
void LogOnce(ELog level, std::string_view text);
void ResetLogOnce();  // all may be said again: between tests

// Hears every line while it lives; a test counts complaints with it.
class LogListener {
 public:
  using Hear = std::function<void(ELog, std::string_view)>;
  explicit LogListener(Hear hear);
  ~LogListener();
  LogListener(const LogListener&) = delete;

 private:
  int id;
};

}  // namespace engine
