/*
 * Takes snapshots of the running game's player, keyed by level number, and writes them as the
 * equipment that levels expect. The first snapshot of a level stays when Note is called for it
 * again, while NoteGuided fills the first few levels at once. Save then goes through all levels in
 * order and adds where the harder difficulties of each belong. It needs a snapshot for every
 * number from 1 to balance::ALL, and throws if one is absent.
 */
#include "tools/career/diary.h"

#include <fstream>
#include <stdexcept>

#include "engine/core/enum_names.h"
#include "game/captains/captain_inventory.h"
#include "game/garage/collections/museum/museum_item_owned_controller.h"
#include "game/profile/player.h"
#include "tools/balance/curves.h"
#include "tools/career/strength.h"

namespace career {

using namespace ZD;
using engine::Data;

// Up to this one a newcomer need do no more than the guided steps say.
static constexpr int LAST_GUIDED = 5;

// Gives a string of its own, which can be a value or a key in Data.
template <class Enum>
static std::string NameOf(Enum value) {
  return std::string(engine::NameOf(value));
}

// Describes what the player fights with at this moment. It reads the live game, so one has to be
// running, and the result doesn't change when the player later improves something.
static Data RowOfPlayer() {
  const Player& player = *Player::Instance;
  const Strength strength = Strength::OfPlayer();
  Data vehicles = Data::Members{};
  Data::List talents, relics, items, rarities, levels;
  for (const auto& relic : Tables::dataMuseum->dataItemMuseum)
    if (MuseumItemOwnedController::Current().IsOwned(relic)) relics.push_back(relic.Type);
  // Slots may be empty and are skipped. The three lists grow together, so the same place in
  // `items`, `rarities` and `levels` is one piece; a new list has to be filled after the same
  // check.
  for (const auto& item : player.GetListEquipmentWearing()) {
    if (!item) continue;
    items.push_back(item->BaseId);
    rarities.push_back(NameOf(item->Rarity));
    levels.push_back(item->Level);
  }
  for (const auto& tank : player.tankInventory.GetListTankInfo())
    vehicles.Set(NameOf(tank->GetVehicleId()), tank->Level());
  // Levels are listed without names, in the order of ENUM_NAMES, and that order alone tells which
  // talent a number belongs to. Hence those at level 0 can't be left out.
  for (const engine::EnumName& type : engine::ENUM_NAMES<ETalentType>)
    talents.push_back(player.talents.GetLevelTalent(ETalentType{type.value}));
  Data row = Data::Members{{"attack", std::round(strength.attack)},
                           {"hp", std::round(strength.hp)},
                           {"vehicle", NameOf(player.GetCurrentTank()->GetVehicleId())},
                           {"vehicles", vehicles},
                           {"talents", talents},
                           {"relics", relics},
                           {"items", items},
                           {"rarities", rarities},
                           {"levels", levels}};
  const CaptainInventory& captains = CaptainInventory::Current();
  // Without a current captain the four members are absent rather than empty.
  if (const InfoCaptain* info = captains.GetInfoCaptain(captains.CurrentCaptain())) {
    row.Set("captain", NameOf(info->IDCaptain));
    row.Set("rank", NameOf(info->IDRank));
    row.Set("captainLevel", info->LevelCaptain);
    row.Set("skill", info->LevelSkill);
  }
  return row;
}

// Those of which there are any, by name.
template <class Kind, class Quantity>
static Data Count(Quantity quantityOf) {
  // What the player has none of gets no member, so a reader has to take an absent name as 0.
  Data counts = Data::Members{};
  for (const engine::EnumName& kind : engine::ENUM_NAMES<Kind>)
    if (const int quantity = quantityOf(Kind{kind.value}); quantity > 0) counts.Set(std::string(kind.name), quantity);
  return counts;
}

// What isn't driven or worn.
static Data StockOfPlayer() {
  const Player& player = *Player::Instance;
  const CaptainInventory& roster = CaptainInventory::Current();
  Data::List captains, pieces;
  for (const engine::EnumName& name : engine::ENUM_NAMES<ECaptain>) {
    const InfoCaptain* info = roster.GetInfoCaptain(ECaptain{name.value});
    // Captains that aren't there have no info. The current one is already in the row itself.
    if (info && info->IDCaptain != roster.CurrentCaptain())
      captains.push_back(Data::Members{{"captain", std::string(name.name)},
                                       {"rank", NameOf(info->IDRank)},
                                       {"level", info->LevelCaptain},
                                       {"skill", info->LevelSkill}});
  }
  // Pieces below Rare are left out, and worn ones are in the row's `items`.
  for (const auto& piece : player.equipmentInventory.GetListEquipments())
    if (!piece->IsWearing && piece->Rarity >= ERarity::Rare)
      pieces.push_back(
          Data::Members{{"id", piece->BaseId}, {"rarity", NameOf(piece->Rarity)}, {"level", piece->Level}});
  // Gas is reported as 0, which makes Count drop it from the money.
  return Data::Members{
      {"playerLevel", player.Level()},
      {"money", Count<ECurrency>([&](ECurrency kind) { return kind == ECurrency::Gas ? 0 : player.Amount(kind); })},
      {"blueprints", Count<EScroll>([&](EScroll kind) { return player.ScrollQuanity(kind); })},
      {"forCaptains",
       Count<EResourceCaptain>([&](EResourceCaptain kind) { return roster.GetQuantityCaptainResource(kind); })},
      {"captains", captains},
      {"pieces", pieces}};
}

// Players come back for a harder difficulty once the easy levels have grown as strong.
static int LevelAsStrongAs(int n, int mode) {
  // Walks up from `n` to the first level whose strength is at least that of `n` times the factor
  // of the mode. If the strength were 100 and the factor 2, it would be the first level with 200.
  // When none is that strong, the last level is the answer.
  int later = n;
  while (later < balance::ALL && balance::Strength(later) < balance::Strength(n) * balance::MODE_HP[mode]) ++later;
  return later;
}

// Gives levels 2 to 5 the same state. It overwrites what they had, and a later Note of them does
// nothing, so it has to be called before the player improves anything that these levels shouldn't
// expect.
void Diary::NoteGuided() {
  for (int n = 2; n <= LAST_GUIDED; ++n) rows[n] = RowOfPlayer();
}

// Repeated tries change nothing: what counts is what the player had at the first, not what it
// gained after defeats.
void Diary::Note(int level) {
  if (rows.contains(level)) return;
  rows[level] = RowOfPlayer();
  // The stock is added only for a number above balance::LEVELS that is the first level of its zone
  // or group by balance::Level.
  if (level > balance::LEVELS && balance::Level(level) == 1) rows[level].Set("stock", StockOfPlayer());
}

void Diary::Save() const {
  std::ofstream file("assets/data/expectedGear.json");
  file << "// Made by career --record\n{\n  \"rows\": [";
  for (int n = 1; n <= balance::ALL; ++n) {
    // A copy, so the members added for the file don't get into the diary.
    Data row = rows.at(n);
    // The indices 1 and 2 pick the mode's factor in MODE_HP.
    row.Set("normal", LevelAsStrongAs(n, 1));
    row.Set("hard", LevelAsStrongAs(n, 2));
    file << (n == 1 ? "\n    " : ",\n    ") << engine::ToJson(row);
  }
  if (!(file << "\n  ]\n}\n").flush()) throw std::runtime_error("can't write assets/data/expectedGear.json");
}

}  // namespace career
