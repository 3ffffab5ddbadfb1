// Keyed settings in one text, {Type:INCREASE_ATK}{Percent:10}: substats, conditions, prices, rewards. And the numbers
// in such texts.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/map.h"

namespace ZD::Helper {

using SubStats = engine::Map<std::string, std::string>;

// Keys and values exactly as they stand. Throws when an entry lacks one of them or a key comes twice: who reads texts
// from outside catches that.
SubStats GetSubStats(std::string_view text);

// In every language the same, a comma being a point. Throws when it is no number.
float ParseFloat(std::string_view data);

}  // namespace ZD::Helper
