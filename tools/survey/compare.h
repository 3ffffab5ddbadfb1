// What one other gun, hat, skill or the like is worth: the same battles with and without it.
#pragma once

#include <string>
#include <vector>

#include "tools/survey/run.h"

namespace survey {

// Prints a line for each of them, over all runs. False when one was stuck or complained.
bool Compare(const std::vector<Run>& runs, const std::vector<std::string>& things);

}  // namespace survey
