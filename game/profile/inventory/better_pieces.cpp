#include "game/profile/inventory/better_pieces.h"

#include <algorithm>
#include <string>
#include <vector>

#include "game/core/saved_record.h"
#include "game/profile/inventory/equipment_change.h"
#include "game/profile/player.h"

namespace ZD {

static const SavedRecord<std::vector<std::string>> LOOKED_AT("garage_looked_at");  // while they are better

static bool IsBetter(const EquipmentResource& piece) { return ChangeBy(piece) > EChange::Alike; }

bool BetterPieces::IsWaiting(const EquipmentResource& piece) {
  return IsBetter(piece) && !std::ranges::count(LOOKED_AT.Get(), piece.Id);
}

bool BetterPieces::AreWaiting() {
  return std::ranges::any_of(Player::Instance->equipmentInventory.GetListEquipments(),
                             [](const auto& piece) { return IsWaiting(*piece); });
}

void BetterPieces::LookAt(const EquipmentResource& piece) {
  if (!IsBetter(piece)) return;
  std::vector<std::string> lookedAt = LOOKED_AT.Get();
  std::erase_if(lookedAt, [&](const std::string& id) {
    const auto other = Player::Instance->equipmentInventory.GetEquipment(id);
    return id == piece.Id || !other || !IsBetter(*other);
  });
  lookedAt.push_back(piece.Id);
  LOOKED_AT.Set(lookedAt);
}

}  // namespace ZD
