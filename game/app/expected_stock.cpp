/*
 * Gives the current player what the table expects to be at home: level, money, materials, captains
 * and unworn pieces. Companion::Join is also used for the captain who is selected, so both reach
 * their rank and levels by the same upgrades.
 */
#include "game/app/expected_stock.h"

#include "engine/core/fields.h"
#include "game/captains/captain_inventory.h"
#include "game/data/data_system.h"
#include "game/profile/player.h"

namespace ZD {

void ExpectedStock::Fields(engine::FieldList& f) {
  f("playerLevel", playerLevel)("money", money)("blueprints", blueprints)("forCaptains", forCaptains);
  f("captains", captains)("pieces", pieces);
}
void ExpectedStock::Piece::Fields(engine::FieldList& f) { f("id", id)("rarity", rarity)("level", level); }
void ExpectedStock::Companion::Fields(engine::FieldList& f) {
  f("captain", captain)("rank", rank)("level", level)("skill", skill);
}

void ExpectedStock::Companion::Join() const {
  CaptainInventory& captains = CaptainInventory::Current();
  captains.AddCaptain(captain);
  // A reference into the inventory, not a copy: the loops below end only because the upgrades show
  // in it. A captain who is already higher stays so.
  const InfoCaptain& info = *captains.GetInfoCaptain(captain);
  while (info.IDRank < rank) captains.UpgradeRankCaptain(captain);
  while (info.LevelCaptain < level) captains.UpgradeLevelCaptain(captain);
  while (info.LevelSkill < skill) captains.UpgradeLevelSkillCaptain(captain);
}

void ExpectedStock::Give() const {
  Player& player = *Player::Instance;
  CaptainInventory& roster = CaptainInventory::Current();
  while (player.Level() < playerLevel) player.SetExp(DataSystem::GetExpNeeded(player.Level() + 1));
  // Money is brought to the quantity, not raised by it: with 200 in hand and 500 expected, 300 are
  // added. Blueprints and captains' materials below come on top of what is there, so a second call
  // would add them again.
  for (const auto& [kind, quantity] : money)
    player.AddCurrency(kind, quantity - player.Amount(kind), PlacementLog::None);
  for (const auto& [kind, quantity] : blueprints) player.AddScroll(kind, quantity, PlacementLog::None);
  for (const auto& [kind, quantity] : forCaptains) roster.AddQuantityResource(kind, quantity);
  for (const Companion& companion : captains) companion.Join();
  for (const Piece& piece : pieces) {
    const auto owned = EquipmentResource::GetEquipment(piece.id, piece.rarity, piece.level);
    // Cleared before the player receives it, so the piece doesn't count as newly found.
    owned->IsNewEquipment = false;
    player.ReceiveEquipment(owned);
  }
}

}  // namespace ZD
