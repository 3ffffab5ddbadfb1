/*
 * Finds the effect for a substat record by its "Type" and applies it to a vehicle. SubstatEffect
 * objects enter their functions in a shared table, which AddSubstatsToCharacter then searches.
 * Records without a type, of an unknown type or for a fallen vehicle are passed over silently.
 */
#include "game/units/substats/substats_helper.h"

#include <unordered_map>

#include "engine/core/event.h"

namespace ZD {

static auto& Effects() {
  // Made on first use, so static SubstatEffect objects can register in whatever order they are
  // built. The keys are only views: the names must live as long as the table.
  static std::unordered_map<std::string_view, SubstatEffect::Apply> effects;
  return effects;
}

SubstatEffect::SubstatEffect(std::initializer_list<std::string_view> types, Apply apply) {
  // A type that is registered twice keeps the later function.
  for (std::string_view type : types) Effects()[type] = apply;
}

void SubstatsHelper::AddSubstatsToCharacter(const Helper::SubStats& dictStats, const SubstatTarget& target) {
  const std::string* type = dictStats.Find("Type");
  if (!type || !target.vehicle.IsAlive()) return;
  auto found = Effects().find(*type);
  if (found == Effects().end()) return;
  // One bad record is logged and doesn't keep the caller from applying the next.
  try {
    found->second(dictStats, target);
  } catch (...) {
    engine::LogException(("substat " + *type).c_str());
  }
}

float SubstatsHelper::Number(const Helper::SubStats& record, const char* key) {
  return Helper::ParseFloat(record.At(key));
}

}  // namespace ZD
