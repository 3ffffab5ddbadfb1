// Percentages as the player reads them.
#pragma once

#include <string>

namespace ZD::Utils {

// "5%", or "%5" in Turkish. Arabic, read from the right, meets the sign first where it stands behind the number.
std::string WithPercentSign(const std::string& number);

// What is left of something huge: "33.33333%", and never less than `minVal` percent.
std::string GetPercent(float minVal, float currentValue, float totalvalue);

}  // namespace ZD::Utils
