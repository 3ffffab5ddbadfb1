/*
 * Turns ITEMS and VEHICLES into tables: an item gets a curve of its values by rarity and level and
 * a row in the table it names, a vehicle a row in Tanks. MakeEquipment writes each curve at once
 * but collects the rows, as a table can be written only when its rows are complete. A row points
 * to its curve by path, so both take that path from Path. Rarities count from 0 while ListOf
 * counts from 1, hence the subtraction in its callbacks.
 */
#include <map>
#include <stdexcept>
#include <string>

#include "engine/time/format.h"
#include "game/data/config/game_config_manager.h"
#include "tools/balance/curves.h"
#include "tools/balance/items.h"
#include "tools/balance/makers.h"
#include "tools/balance/passives.h"
#include "tools/balance/table_file.h"

namespace balance {

namespace {

using engine::Format;

// Which of an item's substats a rarity brings. The fifth, its showpiece, comes with the rarity that is worn longest.
constexpr int CHARACTER = -1;  // the next passive of its character instead
// Substats 0 to 2 come twice, at rarities 1 to 3 and again, with larger amounts, at 8 to 10.
// Rarities 0, 6 and 7 take a passive each, so a character needs at least three.
constexpr int BROUGHT[RARITIES] = {CHARACTER, 0, 1, 2, 4, 3, CHARACTER, CHARACTER, 0, 1, 2};

std::string Number(double value) { return engine::ToJson(Round(value)); }

// Moves the leading name into a Type of its own: "Name{A:1}" becomes "{Type:Name}{A:1}". Without a
// brace the whole text is the type, and a null pointer gives "None".
std::string Passive(const char* text) {
  if (!text) return "None";
  const std::string_view passive = text;
  const size_t end = std::min(passive.find('{'), passive.size());
  return "{Type:" + std::string(passive.substr(0, end)) + "}" + std::string(passive.substr(end));
}

Data Substats(const Item& item) {
  const auto character = std::ranges::find(CHARACTERS, std::string_view(item.id), &Character::item);
  if (character == std::end(CHARACTERS)) throw std::invalid_argument(item.id + std::string(" has no character"));
  // A cursor that the callback moves on at each CHARACTER rarity, so the passives come out right
  // only if the rarities are visited once each and in rising order.
  const char* const* passive = character->passives;
  return ListOf(RARITIES, [&](int i) -> Data {
    const int rarity = i - 1;
    if (BROUGHT[rarity] == CHARACTER) return Passive(*passive++);
    const Substat& stat = item.substats[BROUGHT[rarity]];
    // A straight line from `first` at rarity 0 to `last` at rarity 10. From 10 to 30, substat 0
    // has 12 at rarity 1 and 26 at rarity 8.
    const float amount = stat.first + (stat.last - stat.first) * static_cast<float>(rarity) / (RARITIES - 1);
    return std::string("{Type:") + stat.type + "}{" + stat.amount + ":" + Number(std::round(amount)) + "}" + stat.rest;
  });
}

// Of its curve, its picture and its template; paths have no blanks.
std::string Path(const Item& item, const char* folder = "equipment/") {
  std::string name = item.id;
  std::erase(name, ' ');
  return folder + name;
}

void MakeCurve(const Item& item) {
  WriteTable(Path(item), Data::Members{{"stats", ListOf(RARITIES, [&](int i) {
                                          const int rarity = i - 1;
                                          return Data::Members{
                                              {"rarity", RARITY_NAMES[rarity]},
                                              {"rariryValue", ListOf(EquipmentLevels(rarity), [&](int level) {
                                                 // The item's own value is that of level 1 at rarity
                                                 // 0; each rarity multiplies it by 1.42 and each
                                                 // level adds 5 percent of level 1. The lists grow
                                                 // from 20 levels to 120.
                                                 return Round(item.value * EquipmentValue(level, rarity));
                                               })}};
                                        })}});
}

Data Row(const Item& item) {
  Data row = Data::Members{{"id", item.id}, {"spriteRefrence", Path(item)}, {"stats", Path(item)}};
  // A rate of 0 marks an item that doesn't shoot, and its row lacks these keys altogether.
  if (item.rate > 0) {
    row.Set("BulletSpeed", Round(item.speed));
    row.Set("AttackSpeed", Round(item.rate));
    row.Set("AttackRange", Round(item.range));
  }
  const bool isDrone = std::string_view(item.table) == DRONES;
  if (isDrone) row.Set("prefDrone", Path(item, "Drones/"));
  if (item.rate > 0) row.Set("dataAsset34", isDrone ? "vehicles/drone_yard" : "vehicles/gun_yard");
  // Looks at the first character, so an item without numbers needs an empty string, not a null
  // pointer.
  if (*item.numbers) row.Set(isDrone ? "dataDrones" : "dataWeapon", item.numbers);
  row.Set("subStats", Substats(item));
  return row;
}

std::string FileName(const Vehicle& vehicle) {
  if (std::string_view(vehicle.id) == "JEEP") return "mail_car";
  std::string name = vehicle.id;
  for (char& letter : name) letter = static_cast<char>(std::tolower(letter));
  return name;
}

// The skill that it begins with, then a substat for each twenty levels.
Data::List Attributes(const Vehicle& vehicle) {
  // "None" holds the first place when there is no skill, so the substats start at the second
  // either way.
  Data::List attributes{*vehicle.skill ? Format("{Type:PLAYER_ADD_SKILL}{IdSkill:{0}}", vehicle.skill) : "None"};
  const int kinds = std::size(vehicle.substats);
  // Six steps go round the vehicle's substats, and each new round raises the amount: with three
  // kinds, an ordinary one gives 5 percent and then 10.
  for (int step = 0; step < VEHICLE_LEVELS / 20; ++step) {
    const std::string_view type = vehicle.substats[step % kinds].type;
    const bool isValue = type.find("CRIT") != type.npos || type == "INCREASE_EVASION";
    const int amount = type == "INCREASE_CRIT_DAMAGE" || type == "ALLHERO_INCREASE_CRITDAMAGE" ? 20
                       : type.ends_with("EVASION")                                             ? 3
                                                                                               : 5;
    attributes.push_back(
        Format("{Type:{0}}{{1}:{2}}", type, isValue ? "Value" : "Percent", amount * (1 + step / kinds)));
  }
  return attributes;
}

Data Row(const Vehicle& vehicle) {
  return Data::Members{
      {"Id", vehicle.id},
      {"VehicleId", vehicle.id},
      {"Hp", Round(vehicle.hp)},
      {"Atk", Round(vehicle.atk)},
      {"hpPerlevel", Round(vehicle.hp * VEHICLE_GROWTH)},
      {"atkPerlevel", Round(vehicle.atk * VEHICLE_GROWTH)},
      {"MoveSpeed", Round(vehicle.speed)},
      {"dataAsset", std::string_view(vehicle.id) == "JEEP" ? "vehicles/mail_car" : "vehicles/plain"},
      {"dataAsset34", "vehicles/yard/" + FileName(vehicle)},
      {"iconSprite", "vehicles/" + FileName(vehicle) + "_body"},
      {"maxLevel", VEHICLE_LEVELS},
      {"unlockConditions",
       Data::Members{{"fragments", Data::Members{{"vehicleId", vehicle.id}, {"quantity", vehicle.fragments}}},
                     {"currency", Data::Members{{"type", vehicle.currency}, {"quantity", vehicle.price}}},
                     {"purchaseMoney", *vehicle.product ? ZD::GameConfigManager::Product(vehicle.product) : ""},
                     {"zoneCondition", vehicle.zone}}},
      {"attributes", Attributes(vehicle)}};
}

}  // namespace

void MakeEquipment() {
  std::map<std::string, Data::List> tables;
  for (const Item& item : ITEMS) {
    MakeCurve(item);
    tables[item.table].push_back(Row(item));
  }
  // The rows are moved out, so the map's lists are not to be used after this loop.
  for (auto& [name, rows] : tables) {
    Data table = Data::Members{{"list", std::move(rows)}};
    if (name == "Weapon") table.Set("dataAsset34DefaulGun", "vehicles/mail_gun_yard");
    WriteTable(name, table);
  }
  Data::List tanks;
  for (const Vehicle& vehicle : VEHICLES) tanks.push_back(Row(vehicle));
  WriteTable("Tanks", Data::Members{{"tanks", std::move(tanks)}});
}

}  // namespace balance
