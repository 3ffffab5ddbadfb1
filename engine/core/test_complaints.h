// The warnings and errors that were logged while it lives, a line each: for tests that expect silence.
#pragma once

#include <string>

#include "engine/core/log.h"

namespace engine {

struct Complaints {
  std::string text;
  LogListener listener{[this](ELog level, std::string_view line) {
    if (level != ELog::Info) (text += line) += '\n';
  }};
};

}  // namespace engine
