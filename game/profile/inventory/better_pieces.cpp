/*
 * Asks for the best piece of each kind of equipment and checks it against a saved list of the ids
 * that the player has looked at.
 */
#include "game/profile/inventory/better_pieces.h"

#include <algorithm>
#include <string>
#include <vector>

#include "engine/core/enum_names.h"
#include "game/core/saved_record.h"
#include "game/profile/inventory/equipment_change.h"
#include "game/profile/player.h"

namespace ZD {

static const SavedRecord<std::vector<std::string>> LOOKED_AT("garage_looked_at");  // while they are better

bool BetterPieces::AreWaiting() {
  const std::vector<std::string> lookedAt = LOOKED_AT.Get();
  return std::ranges::any_of(engine::ENUM_NAMES<EEquipment>, [&](const engine::EnumName& kind) {
    const auto best = BestToPutOn(static_cast<EEquipment>(kind.value));
    return best && !std::ranges::count(lookedAt, best->Id);
  });
}

void BetterPieces::LookAt(const EquipmentResource& piece) {
  if (!IsBestToPutOn(piece)) return;
  std::vector<std::string> lookedAt = LOOKED_AT.Get();
  // Takes out the piece's own id, so that it isn't listed twice, and ids that are gone or no
  // longer best, so that the list doesn't grow with every piece.
  std::erase_if(lookedAt, [&](const std::string& id) {
    const auto other = Player::Instance->equipmentInventory.GetEquipment(id);
    return id == piece.Id || !other || !IsBestToPutOn(*other);
  });
  lookedAt.push_back(piece.Id);
  LOOKED_AT.Set(lookedAt);
}

}  // namespace ZD
