// A page that asks something over itself, without a window, is closed by the back key first. It answers true when it
// has taken the key:  static const Binding back{PageBack, [] { return Page::Instance && Page::Instance->Back(); }};
#pragma once

#include "game/ui/late_bound.h"

namespace ZD {

inline LateBound<bool()> PageBack;

}  // namespace ZD
