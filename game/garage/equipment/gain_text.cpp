#include "game/garage/equipment/gain_text.h"

#include <algorithm>
#include <cmath>

#include "engine/language/language.h"
#include "game/core/utils/amount_text.h"
#include "game/data/tables/equipment_stats.h"
#include "game/profile/inventory/equipment_change.h"
#include "game/profile/player.h"

namespace ZD {

static std::string Difference(float more) {
  const std::string amount = AmountText(std::abs(more), "#,0");
  if (more == 0) return "+" + amount;
  return (more > 0 ? "<color=#58FF4C>+" : "<color=#FF6B6B>-") + amount + "</color>";
}

static bool GivesHp(const EquipmentResource& piece) { return piece.GetAttribute().type == EAttribute::Hp; }
static std::string NameOf(bool isHp) { return engine::Translate(isHp ? "title_hp" : "garage_firepower"); }

// As the garage shows them.
static float Shown(const VehicleStrength& strength, bool isHp) {
  return std::nearbyint(isHp ? strength.Hp() : strength.Firepower());
}

std::string GainText(const EquipmentResource& piece, const EquipmentResource& worn) {
  const VehicleStrength others = VehicleStrength::OfPlayer().Without(worn);
  const auto gain = [&](int level, int wornLevel) {
    return Difference(Shown(others.With(piece, level), GivesHp(piece)) -
                      Shown(others.With(worn, wornLevel), GivesHp(piece)));
  };
  const std::string now = gain(piece.Level, worn.Level);
  const int level = std::max(piece.Level, worn.Level);
  const bool isBetter = WorthTo(others.totals, piece, level) > WorthTo(others.totals, worn, level);
  if (piece.Level == worn.Level || isBetter == (piece.Level > worn.Level)) return now;
  return engine::Translate("garage_now_and_later", now, gain(level, level), level);
}

// Some hats raise the firepower as well.
static std::string OtherGain(const EquipmentResource& piece, const EquipmentResource& worn) {
  const bool isHp = !GivesHp(piece);
  const VehicleStrength others = VehicleStrength::OfPlayer().Without(worn);
  const float more = Shown(others.With(piece, piece.Level), isHp) - Shown(others.With(worn, worn.Level), isHp);
  return more == 0 ? "" : ", " + NameOf(isHp) + " " + Difference(more);
}

std::string GainText(const EquipmentResource& piece) {
  const auto worn = Player::Instance->WornInPlaceOf(piece);
  if (!worn) return "";
  const std::string gain = GainText(piece, *worn) + OtherGain(piece, *worn);
  if (gain == Difference(0)) return engine::Translate("garage_as_strong");
  return engine::Translate("garage_compared", NameOf(GivesHp(piece)), gain);
}

}  // namespace ZD
