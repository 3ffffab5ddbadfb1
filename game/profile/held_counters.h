// A small game pays before it plays. So that the counters of coins and cash don't give the outcome away, they hear of
// it only when it is seen.
#pragma once

#include <functional>

namespace ZD::HeldCounters {

void During(const std::function<void()>& give);  // for one gift of coins and one of cash
void Release();

}  // namespace ZD::HeldCounters
