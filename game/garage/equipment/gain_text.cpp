#include "game/garage/equipment/gain_text.h"

#include <algorithm>
#include <cmath>

#include "engine/language/language.h"
#include "game/core/utils/amount_text.h"
#include "game/data/tables/equipment_stats.h"
#include "game/profile/inventory/equipment_change.h"
#include "game/profile/player.h"

namespace ZD {

static std::string Difference(float more, const char* unit = "") {
  const std::string amount = AmountText(std::abs(more), "#,0") + unit;
  if (amount == std::string("0") + unit) return "+" + amount;
  return (more > 0 ? "<color=#58FF4C>+" : "<color=#FF6B6B>-") + amount + "</color>";
}

// As the garage shows them.
static float Shown(const PlayerTotals& totals, EAttribute stat) {
  return std::nearbyint(stat == EAttribute::Hp ? totals.Hp() : totals.Atk());
}

std::string GainText(const EquipmentResource& piece, const EquipmentResource& worn) {
  const PlayerTotals others = TotalsWithout(worn);
  const EAttribute stat = piece.GetAttribute().type;
  const auto gain = [&](int level, int wornLevel) {
    return piece.Shoots()
               ? Difference(100 * (WorthTo(others, piece, level) / WorthTo(others, worn, wornLevel) - 1), "%")
               : Difference(Shown(With(others, piece, level), stat) - Shown(With(others, worn, wornLevel), stat));
  };
  const std::string now = gain(piece.Level, worn.Level);
  const int level = std::max(piece.Level, worn.Level);
  const bool isBetter = WorthTo(others, piece, level) > WorthTo(others, worn, level);
  if (piece.Level == worn.Level || isBetter == (piece.Level > worn.Level)) return now;
  return engine::Translate("garage_now_and_later", now, gain(level, level), level);
}

// Some hats raise attack as well.
static std::string OtherGain(const EquipmentResource& piece, const EquipmentResource& worn) {
  if (piece.Shoots()) return "";
  const bool isHp = piece.GetAttribute().type == EAttribute::Hp;
  const EAttribute other = isHp ? EAttribute::Damage : EAttribute::Hp;
  const PlayerTotals others = TotalsWithout(worn);
  const float more = Shown(With(others, piece, piece.Level), other) - Shown(With(others, worn, worn.Level), other);
  return more == 0 ? "" : ", " + engine::Translate(isHp ? "title_damage" : "title_hp") + " " + Difference(more);
}

std::string GainText(const EquipmentResource& piece) {
  const auto worn = Player::Instance->WornInPlaceOf(piece);
  if (!worn) return "";
  const std::string what = piece.Shoots() ? engine::Translate("garage_firepower") : piece.Prefix_MainStats();
  return engine::Translate("garage_compared", what, GainText(piece, *worn)) + OtherGain(piece, *worn);
}

}  // namespace ZD
