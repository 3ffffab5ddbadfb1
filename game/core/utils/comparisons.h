// Conditions of quests, and the zones that levels lie in.
#pragma once

#include <algorithm>
#include <cmath>
#include <limits>

namespace ZD {

enum class ECompare { Equal, Greater, Lesser, Greater_Or_Equal, Lesser_Or_Equal };

namespace Helper {

template <class T>
bool CompareConditional(T progress, T require, ECompare eCompare) {
  switch (eCompare) {
    case ECompare::Equal:
      if constexpr (std::is_floating_point_v<T>)  // as good as equal
        return std::abs(progress - require) < std::max(std::max(std::abs(progress), std::abs(require)) * T(1e-6),
                                                       std::numeric_limits<T>::denorm_min() * 8);
      else
        return progress == require;
    case ECompare::Greater:
      return progress > require;
    case ECompare::Lesser:
      return progress < require;
    case ECompare::Greater_Or_Equal:
      return progress >= require;
    case ECompare::Lesser_Or_Equal:
      return progress <= require;
  }
  return false;
}

// Levels are numbered across zones from 1, ten to a zone.
inline int GetZoneCampaign(int level) { return (level - 1) / 10 + 1; }

}  // namespace Helper

}  // namespace ZD
