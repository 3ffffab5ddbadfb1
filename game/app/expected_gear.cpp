/*
 * Reads the table of expected gear and puts one of its rows onto the current player. Rows loads
 * the table once and keeps it; Wear goes through the player and the inventories as play does, so
 * things are owned before they are selected or equipped.
 */
#include "game/app/expected_gear.h"

#include <stdexcept>

#include "engine/core/table.h"
#include "game/captains/captain_inventory.h"
#include "game/garage/collections/museum/museum_item_owned_controller.h"
#include "game/profile/player.h"

namespace ZD {

const std::vector<ExpectedGear::Row>& ExpectedGear::Rows() {
  // A failed load is kept as well, so later calls throw again without another try.
  static const auto table = engine::LoadTable<ExpectedGear>("expectedGear");
  if (!table) throw std::runtime_error("there is no " + engine::AssetFile("data/expectedGear.json"));
  return table->rows;
}

void ExpectedGear::Fields(engine::FieldList& f) { f("rows", rows); }
void ExpectedGear::Row::Fields(engine::FieldList& f) {
  f("attack", attack)("hp", hp)("vehicle", vehicle)("vehicles", vehicles);
  f("captain", captain)("rank", rank)("captainLevel", captainLevel)("skill", skill);
  f("talents", talents)("relics", relics)("items", items)("rarities", rarities)("levels", levels);
  f("normal", normal)("hard", hard)("stock", stock);
}

void ExpectedGear::Row::Wear() const {
  Player& player = *Player::Instance;
  for (const auto& [id, level] : vehicles) {
    player.AddTank(id);
    player.UpdateLevel_Tank(id, level);
  }
  player.SelectTank(vehicle);
  if (captain != NO_CAPTAIN) {
    ExpectedStock::Companion{captain, rank, captainLevel, skill}.Join();
    CaptainInventory::Current().SelectCaptain(captain);
  }
  // The index is the talent's number, and 0 means that it isn't learned.
  for (size_t i = 0; i < talents.size(); ++i)
    if (talents[i] > 0) player.AddTalent(ETalentType{static_cast<int>(i)}, talents[i]);
  for (const int relic : relics)
    MuseumItemOwnedController::Current().AddItem(Tables::dataMuseum->dataItemMuseum.at(relic));
  // The three lists run side by side: items[i] has rarities[i] and levels[i]. A shorter list makes
  // at() throw.
  for (size_t i = 0; i < items.size(); ++i) {
    const auto item = EquipmentResource::GetEquipment(items[i], rarities.at(i), levels.at(i));
    player.ReceiveEquipment(item);
    player.EquipEquipment(item);
  }
}

}  // namespace ZD
