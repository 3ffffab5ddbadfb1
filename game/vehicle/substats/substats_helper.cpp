/*
 * Keeps a table from the name of a substat's type to the function that applies it, and runs that
 * function for a given record. The table fills itself: constructing a SubstatEffect enters its
 * function, and one made with Replaces also enters its types in a second set. Applying looks the
 * type up, and the functions it finds read their fields through the parsers here, which throw on
 * bad input. The second set serves IsReplaced, which tells whether a later substat makes an
 * earlier one pointless.
 */
#include "game/vehicle/substats/substats_helper.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <set>
#include <stdexcept>
#include <unordered_map>

#include "engine/core/event.h"
#include "engine/core/log.h"

namespace ZD {

// A static inside a function is built on the first call, so effects in other files can register
// whatever the order in which files are initialised. The keys are views and own no text: names
// must live as long as the program, as literals do.
static auto& Effects() {
  static std::unordered_map<std::string_view, SubstatEffect::Apply> effects;
  return effects;
}

static auto& Replacing() {
  static std::set<std::string_view> types;
  return types;
}

SubstatEffect::SubstatEffect(std::initializer_list<std::string_view> types, Apply apply) {
  // A name registered twice keeps the function that came last.
  for (std::string_view type : types) Effects()[type] = apply;
}
SubstatEffect::SubstatEffect(std::initializer_list<std::string_view> types, Replaces effect)
    : SubstatEffect(types, effect.apply) {
  Replacing().insert(types);
}

void SubstatsHelper::AddSubstatsToCharacter(const Helper::SubStats& dictStats, const SubstatTarget& target) {
  if (!target.vehicle.IsAlive()) return;
  const std::string* type = dictStats.Find("Type");
  if (!type) return engine::LogError("a substat has no type");
  // This has to stand before the lookup, which would report the type as unknown.
  if (*type == "SHOOT_N_WAVE_BULLET_CONDITIONAL_ATTACK_ENEMY") return;  // known, and without an effect
  auto found = Effects().find(*type);
  if (found == Effects().end()) return engine::LogError("there is no substat of the type " + *type);
  // The functions throw when a field is missing or unreadable. Caught here, that costs this one
  // substat, and the caller can go on with the next.
  try {
    found->second(dictStats, target);
  } catch (...) {
    engine::LogException(("substat " + *type).c_str());
  }
}

float SubstatsHelper::Number(const Helper::SubStats& record, const char* key) {
  return Helper::ParseFloat(record.At(key));
}

int SubstatsHelper::Count(const Helper::SubStats& record, const char* key) {
  const float number = Number(record, key);
  // 3 passes and 2.5 doesn't. NaN fails the first test, as it equals nothing, and infinity the
  // second; the limit also keeps the cast within int.
  if (number != std::trunc(number) || std::abs(number) > 1e6f)
    throw std::invalid_argument(std::string(key) + " is no count");
  return static_cast<int>(number);
}

bool SubstatsHelper::Flag(const Helper::SubStats& record, const char* key) {
  std::string word = record.At(key);
  // Upper case is accepted, so "True" counts as true. std::tolower is undefined for negative
  // values, hence the cast to unsigned char.
  for (char& letter : word) letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
  if (word != "true" && word != "false") throw std::invalid_argument(std::string(key) + " is neither true nor false");
  return word == "true";
}

std::vector<std::string_view> SubstatsHelper::Types() {
  std::vector<std::string_view> types;
  for (const auto& [type, apply] : Effects()) types.push_back(type);
  return types;
}

bool SubstatsHelper::IsReplaced(const std::string& substat, std::span<const std::string> later) {
  const std::string type = Helper::GetSubStats(substat).At("Type");
  // Types that add up are ruled out first. The others are searched for by the start of their text,
  // so Type must be the first field there; the closing brace keeps a longer name with the same
  // beginning from matching.
  return Replacing().contains(type) &&
         std::ranges::any_of(later, [&](const std::string& other) { return other.starts_with("{Type:" + type + "}"); });
}

}  // namespace ZD
