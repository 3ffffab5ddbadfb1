// What lies behind a level's figures, for who wants to mend them.
#pragma once

#include "tools/survey/column.h"

namespace survey {

void PrintDetails(const Level& level);
void PrintSideMode(const Level& level);  // how its runs ended, and what each half minute cost

}  // namespace survey
