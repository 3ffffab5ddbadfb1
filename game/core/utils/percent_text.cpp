/*
 * Puts the sign before or behind a number by the language in use at the call, and computes a share
 * with a lower bound.
 */
#include "game/core/utils/percent_text.h"

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "engine/time/format.h"

namespace ZD {

std::string Utils::WithPercentSign(const std::string& number) {
  return engine::World::Current().Part<engine::Language>().Current().code == "tr" ? "%" + number : number + "%";
}

std::string Utils::GetPercent(float minVal, float currentValue, float totalvalue) {
  // A total of 0 counts as 0 percent, so minVal decides unless it is negative; 50 of 200 gives 25.
  const double percent = totalvalue != 0 ? 100.0 * currentValue / totalvalue : 0;
  return engine::NumberText(percent > minVal ? percent : minVal, "0.#####") + "%";
}

}  // namespace ZD
