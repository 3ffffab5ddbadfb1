// Where the log's lines go that no listener hears: to the terminal, unless a program says otherwise.
#pragma once

#include <string_view>

#include "engine/core/log.h"

namespace engine {

using LogOutput = void (*)(ELog level, std::string_view text);
void WriteToTerminal(ELog level, std::string_view text);
void SetLogOutput(LogOutput output);

}  // namespace engine
