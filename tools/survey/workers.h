// Plays runs side by side, each in a process of its own: no battle can change the next one, and a crash ends only one.
#pragma once

#include <functional>
#include <vector>

#include "tools/survey/run.h"

namespace survey {

// As many at once as JOBS says, or as there are cores. Their figures are told in the order of the runs.
void PlayAll(const std::vector<Run>& runs, const std::function<void(size_t run, const Figures& figures)>& tell);

}  // namespace survey
