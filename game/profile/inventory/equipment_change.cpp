#include "game/profile/inventory/equipment_change.h"

#include <algorithm>
#include <compare>

#include "game/data/tables/equipment.h"
#include "game/profile/player.h"

namespace ZD {

namespace {

struct Comparison {
  EChange change = EChange::Alike;
  float times = 1;  // as strong as the piece that it would replace
  auto operator<=>(const Comparison&) const = default;
};

// As Strength(), with so many levels.
float StrengthAt(int level, const EquipmentResource& piece) {
  return piece.Strength() / piece.GetStats() * piece.GetBase()->GetStatsValue(level, piece.Rarity);
}

Comparison Compare(const EquipmentResource& piece) {
  constexpr float CLEARLY = 1.1f;  // what is nearer is a matter of taste
  if (piece.IsWearing) return {};
  const auto worn = Player::Instance->WornInPlaceOf(piece);
  if (!worn) return {EChange::FillsSlot};
  const float times = piece.Strength() / worn->Strength();
  if (times > CLEARLY) return {EChange::Stronger, times};
  const float raised = StrengthAt(std::min(worn->Level, piece.MaxLevel()), piece) / worn->Strength();
  if (raised > CLEARLY) return {EChange::StrongerOnceRaised, raised};
  return {times * CLEARLY < 1 ? EChange::Weaker : EChange::Alike, times};
}

}  // namespace

EChange ChangeBy(const EquipmentResource& piece) { return Compare(piece).change; }

std::shared_ptr<EquipmentResource> BestToPutOn() {
  const auto& owned = Player::Instance->equipmentInventory.GetListEquipments();
  const auto best = std::ranges::max_element(owned, {}, [](const auto& piece) { return Compare(*piece); });
  return best != owned.end() && ChangeBy(**best) > EChange::Alike ? *best : nullptr;
}

}  // namespace ZD
