#include "tools/balance/hand_outs.h"

#include <algorithm>
#include <map>
#include <string_view>

#include "tools/balance/curves.h"
#include "tools/balance/items.h"
#include "tools/balance/table_file.h"

namespace balance {

namespace {

enum ERewarded { COMMON, GREAT, RARE, EPIC, PERFECT_EPIC, REWARDED };
constexpr const char* RARITY_WORDS[REWARDED] = {"Common", "Great", "Rare", "Epic", "Perfect Epic"};

struct Piece {
  const char* id = nullptr;  // none
  int rarity = COMMON;
};

// The sixth, seventh and eighth level bring one each, which make the next rarity together. Guns and drones come when
// that is rarer than what is worn; those of zones 5, 10 and 17, and later ones, are a choice.
constexpr Piece OF_ZONES[ZONES] = {
    {},
    {"Light  Gun Drone ship", GREAT},
    {"RecordPlayer", RARE},
    {"Beehive", RARE},
    {"StampPress", RARE},
    {"PaperPigeon", RARE},
    {"Telegraph", EPIC},
    {"TramPlating", EPIC},
    {"TinOwl", EPIC},
    {"LetterOpener", EPIC},
    {"SewingMachine", EPIC},
    {"SingingKettle", EPIC},
    {"TramPlating", PERFECT_EPIC},
    {"BicycleDynamo", PERFECT_EPIC},
    {"WeatherBalloon", PERFECT_EPIC},
    {"PressureCooker", PERFECT_EPIC},
    {"FireworkBox", PERFECT_EPIC},
    {"SewingMachine", PERFECT_EPIC},
    {"MusicBox", PERFECT_EPIC},
    {"BarnDoor", PERFECT_EPIC},
    {"SlideProjector", PERFECT_EPIC},
    {"BakersHat", PERFECT_EPIC},
    {"Abacus", PERFECT_EPIC},
    {"ConfettiCannon", PERFECT_EPIC},
    {"JamJarBattery", PERFECT_EPIC},
    {"MopedEngine", PERFECT_EPIC},
};

// The last boss of some zones leaves a hat, a vehicle or a captain: one, as the level's window has five cells.
struct Prize {
  int zone;
  Piece hat;
  const char* other = "";
};
constexpr Prize PRIZES[] = {
    {1, {}, "{Oren_Talvik:1}"},         {2, {}, "{TANK_575:1}"},
    {3, {}, "{Mirela_Dostan:1}"},       {4, {"PostalCap", RARE}},
    {6, {}, "{COMBAT_AGRIMOTOR:1}"},    {8, {}, "{Evrin_Mald:1}"},
    {9, {"FireHelmet", EPIC}},          {12, {}, "{Armored Car:1}"},
    {13, {"BakersHat", EPIC}},          {15, {}, "{Trevane:1}"},
    {16, {"PostalCap", PERFECT_EPIC}},  {18, {}, "{Protector:1}"},
    {20, {"FireHelmet", PERFECT_EPIC}},
};

// The first zone teaches to equip. Each later one brings the same four and, with its ninth level, an armor: they grow
// rarer about when it is expected. What is worn changes once, while old pieces can still be sold.
constexpr const char* FIRST_ZONE[LEVELS] = {"Stapler",     "BarnDoor",      "MusicBox",   "Abacus",  nullptr,
                                            "MopedEngine", "JamJarBattery", "PeaSprayer", "BarnDoor"};
constexpr const char* FIRST_SET[LEVELS] = {"MusicBox", "Abacus", "MopedEngine", "JamJarBattery", nullptr,
                                           nullptr,    nullptr,  nullptr,       "BarnDoor"};
constexpr const char* SECOND_SET[LEVELS] = {"CuckooClock", "PocketCompass", "ThreshingEngine", "LemonBattery", nullptr,
                                            nullptr,       nullptr,         nullptr,           "QuiltedCoat"};
constexpr int SECOND_SET_FROM = 4;
constexpr std::string_view RARITIES_OF_SETS = "121323333233332222333333333";

int ZoneOfSet(int n) { return Zone(n + 3); }  // each begins with the eighth level of the zone before

const char* SetPiece(int n) {
  if (n <= LEVELS) return FIRST_ZONE[n - 1];
  return (ZoneOfSet(n) < SECOND_SET_FROM ? FIRST_SET : SECOND_SET)[Level(n) - 1];
}

// Harder difficulties bring the same, of rarities that grow by zone: else their coins would soon find everything at its
// last level.
Piece PieceOf(int n, int difficulty) {
  const bool isOfZone = Level(n) >= 6 && Level(n) <= 8 && n > LEVELS;
  Piece piece = isOfZone ? OF_ZONES[Zone(n) - 1] : Piece{SetPiece(n), RARITIES_OF_SETS[ZoneOfSet(n) - 1] - '0'};
  if (n <= 3) piece.rarity = COMMON;
  if (difficulty > 0) piece.rarity = std::min(REWARDED - 1, Zone(n) / 5 + difficulty - 1);
  return piece;
}

const Prize* PrizeOf(int n, int difficulty) {
  const Prize* prize = std::ranges::find(PRIZES, Zone(n), &Prize::zone);
  return Level(n) == LEVELS && difficulty == 0 && prize != std::end(PRIZES) ? prize : nullptr;
}

const Item& Find(std::string_view id) { return *std::ranges::find(ITEMS, id, &Item::id); }

// The id alone decides what a piece is: there is no word for hats.
std::string Text(const Piece& piece) {
  static const std::map<std::string_view, const char*> WORDS{
      {"Weapon", "Weapon"},  {"Armor", "Armor"},     {"ModuleChip", "Chip"}, {DRONES, "Drone"},
      {"Enegine", "Engine"}, {"Battery", "Battery"}, {"Captains", "Armor"}};
  if (!piece.id) return {};
  return std::string("{") + WORDS.at(Find(piece.id).table) + " " + RARITY_WORDS[piece.rarity] + ":" + piece.id + "}";
}

}  // namespace

std::string HandOutsOf(int n, int difficulty) {
  std::string text = Text(PieceOf(n, difficulty));
  if (const Prize* prize = PrizeOf(n, difficulty)) text += Text(prize->hat) + prize->other;
  return text;
}

}  // namespace balance
