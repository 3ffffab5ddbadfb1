#include "game/garage/equipment/gain_text.h"

#include <algorithm>
#include <cmath>

#include "engine/language/language.h"
#include "game/core/utils/amount_text.h"
#include "game/profile/player.h"

namespace ZD {

static std::string Difference(float more, const char* pattern, const char* unit = "") {
  const std::string amount = AmountText(std::abs(more), pattern) + unit;
  if (amount == std::string("0") + unit) return "+" + amount;
  return (more > 0 ? "<color=#58FF4C>+" : "<color=#FF6B6B>-") + amount + "</color>";
}

std::string GainText(const EquipmentResource& piece, const EquipmentResource& worn) {
  const auto gain = [&](int level, int wornLevel) {
    const float strength = piece.StrengthAt(level), before = worn.StrengthAt(wornLevel);
    return piece.Shoots() ? Difference(100 * (strength / before - 1), "#,0", "%")
                          : Difference(strength - before, "#,0.##");
  };
  const std::string now = gain(piece.Level, worn.Level);
  const int level = std::max(piece.Level, worn.Level);
  const bool isBetter = piece.StrengthAt(level) > worn.StrengthAt(level);
  if (piece.Level == worn.Level || isBetter == (piece.Level > worn.Level)) return now;
  return engine::Translate("garage_now_and_later", now, gain(level, level), level);
}

std::string GainText(const EquipmentResource& piece) {
  const auto worn = Player::Instance->WornInPlaceOf(piece);
  if (!worn) return "";
  const std::string what = piece.Shoots() ? engine::Translate("garage_firepower") : piece.Prefix_MainStats();
  return engine::Translate("garage_compared", what, GainText(piece, *worn));
}

}  // namespace ZD
