// What is left of something huge, as the player reads it.
#pragma once

#include <string>

#include "engine/time/format.h"

namespace ZD::Utils {

// "33.33333%", and never less than `minVal` percent.
inline std::string GetPercent(float minVal, float currentValue, float totalvalue) {
  const double percent = totalvalue != 0 ? 100.0 * currentValue / totalvalue : 0;
  return engine::NumberText(percent > minVal ? percent : minVal, "0.#####") + "%";
}

}  // namespace ZD::Utils
