// What the currencies in which shops report prices are worth, roughly.
#pragma once

#include <string>

namespace ZD {

float ConvertToUSD(const std::string& currencyCode);  // dollars for one unit; 0 for an unknown currency

}  // namespace ZD
