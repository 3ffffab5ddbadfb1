#include "game/profile/inventory/equipment_change.h"

#include <algorithm>
#include <optional>
#include <tuple>

#include "game/data/tables/equipment.h"
#include "game/profile/player.h"

namespace ZD {

// Next to a new and common one of the same name, so that pieces of all kinds can be compared.
static Comparison FillSlot(const EquipmentResource& piece) {
  const float common = piece.GetBase()->GetStatsValue(1, ERarity::Common);
  return {.change = EChange::FillsSlot,
          .now = piece.GetStats() / common,
          .equal = piece.GetBase()->GetStatsValue(1, piece.Rarity) / common};
}

static EChange ChangeBy(const Comparison& compared, bool keepsLevels) {
  constexpr float CLEARLY = 1.2f;  // what is nearer is a matter of taste
  if (compared.equal > CLEARLY) return compared.now > CLEARLY ? EChange::Stronger : EChange::StrongerOnceRaised;
  if (keepsLevels && compared.now > CLEARLY) return EChange::Stronger;
  return compared.equal * CLEARLY < 1 ? EChange::Weaker : EChange::Alike;
}

Comparison CompareWithWorn(const EquipmentResource& piece) {
  if (piece.IsWearing) return {};
  const auto worn = Player::Instance->WornInPlaceOf(piece);
  if (!worn) return FillSlot(piece);
  const int level = std::max(piece.Level, worn->Level);
  Comparison compared{.now = piece.Strength() / worn->Strength(),
                      .equal = piece.StrengthAt(level) / worn->StrengthAt(level)};
  compared.change = ChangeBy(compared, !piece.CanBeSold());
  return compared;
}

EChange ChangeBy(const EquipmentResource& piece) { return CompareWithWorn(piece).change; }

static bool HelpsToday(const EquipmentResource& piece, EChange change) {
  return change != EChange::StrongerOnceRaised || Player::Instance->WornInPlaceOf(piece)->CanBeSold();
}

static std::shared_ptr<EquipmentResource> FindBest(std::optional<EEquipment> kind) {
  const auto rank = [](const Comparison& piece) {
    return std::tuple(piece.change == EChange::FillsSlot, piece.equal, piece.now);
  };
  std::shared_ptr<EquipmentResource> best;
  Comparison ofBest;
  for (const auto& piece : Player::Instance->equipmentInventory.GetListEquipments()) {
    if (kind && piece->Type() != kind) continue;
    const Comparison compared = CompareWithWorn(*piece);
    if (compared.change <= EChange::Alike || (!kind && !HelpsToday(*piece, compared.change))) continue;
    if (best && rank(compared) <= rank(ofBest)) continue;
    best = piece;
    ofBest = compared;
  }
  return best;
}

std::shared_ptr<EquipmentResource> BestToPutOn(EEquipment kind) { return FindBest(kind); }
std::shared_ptr<EquipmentResource> BestToPutOn() { return FindBest({}); }

bool IsBestToPutOn(const EquipmentResource& piece) {
  return ChangeBy(piece) > EChange::Alike && BestToPutOn(piece.Type()).get() == &piece;
}

}  // namespace ZD
