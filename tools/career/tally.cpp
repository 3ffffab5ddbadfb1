/*
 * Writes the career's progress to standard output as tab-separated text: a head, lines that put a
 * tally's counts beside the player's present state, and a table of blueprints. Gear, money,
 * vehicle and captain are read from the global player and captain inventory at the moment of
 * printing, so a line shows what they hold then. The helpers return finished cells, and the
 * columns have to stay in step with the head.
 */
#include "tools/career/tally.h"

#include <cmath>
#include <iostream>
#include <map>

#include "engine/core/enum_names.h"
#include "engine/time/format.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/tables/skill_tables.h"
#include "game/garage/vehicles/vehicle_levels.h"
#include "game/profile/player.h"

namespace career {

using namespace ZD;

namespace {

std::string Of(int has, int asked) { return engine::Format("{0}/{1}", has, asked); }

std::string Titanium(const Player& player) {
  // Without a next level the asked part is 0, as in "12/0".
  const auto next = VehicleLevels::PriceOfNext(player.GetCurrentTank()->GetVehicleId());
  return Of(player.TitaniumMaterial(), next ? next->titanium : 0);
}

// What the next level of all that is worn asks for, by kind.
std::map<EScroll, int> BlueprintsAsked() {
  const Player& player = *Player::Instance;
  std::map<EScroll, int> asked;
  // Empty slots and pieces without a next level ask for nothing. Pieces that share a kind add up:
  // two that ask for 5 each make 10.
  for (const auto& item : player.GetListEquipmentWearing())
    if (const auto next = item ? player.CostOfNextLevel(*item) : std::nullopt) asked[item->Scroll()] += next->scroll;
  return asked;
}

std::string Blueprints(Player& player) {
  // The sums run over all kinds, so enough in total can still hide a lack: 10 of one kind, with 5
  // asked of it and 5 of another, reads "10/10".
  int has = 0, asked = 0;
  for (const auto* kind : player.scrollInventory.GetAllItems()) has += kind->Quantity();
  for (const auto& [kind, count] : BlueprintsAsked()) asked += count;
  return Of(has, asked);
}

// The captain's level, and what raises it and the skill.
std::string Captain() {
  const CaptainInventory& captains = CaptainInventory::Current();
  const InfoCaptain* info = captains.GetInfoCaptain(captains.CurrentCaptain());
  // Still three cells, as below, or the line would come out shorter than the head.
  if (!info) return "0\t0\t0";
  return engine::Format(
      "{0}\t{1}\t{2}", info->LevelCaptain,
      Of(captains.GetQuantityCaptainResource(EResourceCaptain::Dog_Tag), info->GetQuantityDogTagUpgradeLevel()),
      Of(captains.GetQuantityCaptainResource(EResourceCaptain::Medal),
         info->Base().Skill().GetMedalRequireUpgrade(info->LevelSkill)));
}

}  // namespace

void Tally::PrintHead() {
  std::cout << "zone\tday\tbattles\tlost\tsaved\twall\tin row\theld\tbetter\t"
               "attack\thp\tgun\tcar\tcoins\tcash\ttitan\tprints\tcaptain\ttags\tmedals"
            << std::endl;
}

void Tally::Print(const std::string& zone, int day, const Strength& expected) const {
  Player& player = *Player::Instance;
  const Player::Equipment gun = player.GetEquipmentWearing(0);
  const Strength has = Strength::OfPlayer();
  auto percent = [](float part, float whole) { return std::lround(100 * part / whole); };
  // The share of improved battles is cut to a whole number, 2 of 3 giving 66, while percent rounds
  // to the nearest. A zone without battles divides by 1 and shows 0.
  std::cout << zone << '\t' << day << '\t' << battles << '\t' << defeats << '\t' << revivals << '\t' << wall << '\t'
            << mostDefeats << '\t' << mostDays << '\t' << 100 * improved / std::max(1, battles) << '\t'
            << percent(has.attack, expected.attack) << '\t' << percent(has.hp, expected.hp) << '\t'
            << Of(static_cast<int>(gun->Rarity), gun->Level) << '\t' << player.GetCurrentTank()->Level() << '\t'
            << player.Coin() << '\t' << player.Cash() << '\t' << Titanium(player) << '\t' << Blueprints(player) << '\t'
            << Captain() << std::endl;
}

void Tally::PrintBlueprints() {
  // Not const, because asked[scroll] below adds a 0 for a kind that nothing worn asks for.
  std::map<EScroll, int> asked = BlueprintsAsked();
  std::cout << "\nblueprints\tleft\tasked" << std::endl;
  for (const engine::EnumName& kind : engine::ENUM_NAMES<EScroll>) {
    const EScroll scroll = static_cast<EScroll>(kind.value);
    std::cout << kind.name << '\t' << Player::Instance->ScrollQuanity(scroll) << '\t' << asked[scroll] << std::endl;
  }
}

}  // namespace career
