// Sums up what ears wrote down of many battles.
#pragma once

#include <string>

namespace survey {

void PrintHeard(const std::string& folder);

}  // namespace survey
