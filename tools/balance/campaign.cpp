// The grids by zone, difficulty and level.
#include <array>
#include <string>
#include <string_view>

#include "tools/balance/curves.h"
#include "tools/balance/fit.h"
#include "tools/balance/hand_outs.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

namespace {

constexpr const char* MODES[] = {"Easy", "Normal", "Hard"};

// One zone's ten values for each difficulty, under their names.
template <class Value>
Data Grid(int zone, Value value) {
  Data grid = Data::Members{};
  for (int mode = 0; mode < 3; ++mode)
    grid.Set(MODES[mode], ListOf(LEVELS, [&](int level) { return value(NumberOf(zone, level), mode); }));
  return grid;
}

Data Multipliers(float (*curve)(int), float (*ofMode)(int, int)) {
  auto row = [&](int zone) {
    const Data grid = Grid(zone, [&](int n, int mode) { return Round(curve(n) * ofMode(n, mode)); });
    return Data::Members{{"zoneID", zone},
                         {"modeEasyMultilplier", grid["Easy"]},
                         {"modeNormalMultilplier", grid["Normal"]},
                         {"modeHardMultilplier", grid["Hard"]}};
  };
  return Data::Members{{"multiplier", ListOf(ZONES, row)}};
}

Data Drops(int zone) {
  auto rate = [&](float (*curve)(int)) {
    return Grid(zone, [=](int n, int mode) { return Round(curve(n) * MODE_DROPS[mode]); });
  };
  auto most = [&](float (*curve)(int)) {
    return Grid(zone, [=](int n, int mode) { return MostDrops(curve(n) * MODE_DROPS[mode]); });
  };
  return Data::Members{
      {"zoneID", zone},
      {"QuantityCoin", Grid(zone, [](int n, int mode) { return RoundWhole(Coins(n) * MODE_COINS[mode]); })},
      {"RateTitanium", rate(TitaniumRate)},
      {"RateBlueprint", rate(BlueprintRate)},
      {"RateEquipmentConmon", rate(EquipmentRate)},
      {"maxDropTitanium", most(TitaniumRate)},
      {"maxDropBlueprint", most(BlueprintRate)},
      {"maxDropEquipmentConmon", most(EquipmentRate)}};
}

Data CaptainDrops(float (*curve)(int)) {
  return ListOf(ZONES, [&](int zone) {
    return Data::Members{
        {"zoneID", zone},
        {"Quantity", Grid(zone, [=](int n, int mode) { return MostDrops(curve(n) * MODE_DROPS[mode]); })},
        {"Rate", Grid(zone, [=](int n, int mode) { return Round(curve(n) * MODE_DROPS[mode]); })}};
  });
}

// What the three missions of each level of a zone give, so many times as much in later zones and harder ones.
struct Gift {
  const char* name;
  float quantity;
};
using Mission = std::array<Gift, 2>;
constexpr Mission MISSIONS[LEVELS][3] = {
    {{{{"Gold", 800}, {"Cash", 10}}}, {{{"Weapon Blueprint", 3}}}, {{{"HP Booster", 1}}}},
    {{{{"Gold", 800}, {"Silver Key", 1}}}, {{{"Armor Blueprint", 3}}}, {{{"Cash", 10}}}},
    {{{{"Gold", 1000}, {"Cash", 10}}}, {{{"Module Chip Blueprint", 2}}}, {{{"Attack Booster", 1}}}},
    {{{{"Gold", 1000}, {"Reviral", 1}}}, {{{"Drone Chip Blueprint", 2}}}, {{{"Cash", 10}}}},
    {{{{"GoldenKey", 1}, {"Cash", 20}}}, {{{"Titanium", 4}}}, {{{"Silver Key", 1}}}},
    {{{{"Gold", 1200}, {"Cash", 10}}}, {{{"Blueprint", 4}}}, {{{"Atk Speed Booster", 1}}}},
    {{{{"Gold", 1200}, {"Silver Key", 1}}}, {{{"Armor Blueprint", 4}}}, {{{"Cash", 10}}}},
    {{{{"Gold", 1400}, {"Cash", 15}}}, {{{"Titanium", 4}}}, {{{"Evasion Booster", 1}}}},
    {{{{"Gold", 1600}, {"Reviral", 1}}}, {{{"Weapon Blueprint", 3}}}, {{{"Cash", 15}}}},
    {{{{"GoldenKey", 1}, {"Cash", 40}}}, {{{"Titanium", 8}}}, {{{"Equipment Rare", 1}}}},
};

// The fifth level of each later zone brings pieces that raise any captain's rank. Harder difficulties bring them too:
// else medals would pile up, as the rank limits the skill.
std::string PiecesOf(int n) {
  constexpr int PIECES = 5;
  return n > LEVELS && Level(n) == 5 ? RewardText("Piece_of_Soul", PIECES + Zone(n) / 3) : "";
}

constexpr float MODE_GIFTS[] = {1, 1.5f, 2};  // all but blueprints, which would pile up
constexpr float GENEROUS = 1.5f;              // what servers can try in the first two zones

constexpr int LAST_ZONE_OF_TYRES = 1, LAST_ZONE_OF_MIXED_BLUEPRINTS = 2, FIRST_ZONE_OF_TAGS = 13,
              LAST_ZONE_OF_GUNS = 21;

bool IsBlueprint(std::string_view name) { return name.ends_with("Blueprint"); }

// What the easy difficulty gives for gun and armor is enough. Harder ones bring it for chips instead: four are worn.
// Tyres that save a battle come while a player learns. Later one is worth thinking about. More blueprints than levels
// ask for would pile up: captains need medals and tags, and a gun at its highest level leaves its own to the modules.
std::string_view NameOf(std::string_view gift, int n, int mode) {
  if (Zone(n) > LAST_ZONE_OF_TYRES && gift == "Reviral") return "HP Booster";
  if (Zone(n) > LAST_ZONE_OF_MIXED_BLUEPRINTS && gift == "Blueprint") return "Medal";
  if (Zone(n) >= FIRST_ZONE_OF_TAGS && gift == "Module Chip Blueprint") return "Dog_Tag";
  if (Zone(n) > LAST_ZONE_OF_GUNS && mode == 0 && gift == "Weapon Blueprint") return "Module Chip Blueprint";
  if (mode > 0 && gift == "Weapon Blueprint") return "Drone Chip Blueprint";
  if (mode > 0 && gift == "Armor Blueprint") return "Module Chip Blueprint";
  return gift;
}

// What each zone adds to the first one's quantity.
float GrowthOf(std::string_view name, int mode) {
  if (name == "Titanium") return 0.08f;
  if (IsBlueprint(name)) return mode == 0 ? 0.25f : 0.1f;
  if (name == "Medal") return 0.1f;
  return name == "Gold" || name == "Dog_Tag" ? 0.25f : 0;
}

std::string Text(const Mission& mission, int n, int mode, float times) {
  std::string text;
  for (const Gift& gift : mission) {
    if (!gift.name) continue;
    const std::string_view name = NameOf(gift.name, n, mode);
    float quantity = gift.quantity;
    if (quantity > 1) quantity *= times * (IsBlueprint(name) ? 1 : MODE_GIFTS[mode]);
    quantity *= 1 + GrowthOf(name, mode) * static_cast<float>(Zone(n) - 1);
    text += RewardText(std::string(name), RoundWhole(quantity).AsInt() + MoreOf(name, n, mode));
  }
  return text;
}

Data Rewards(int zone, int mode, float times) {
  return ListOf(LEVELS, [&](int level) {
    const int n = NumberOf(zone, level);
    Data row = Data::Members{{"id", level}};
    for (int mission = 0; mission < 3; ++mission) {
      std::string text = Text(MISSIONS[level - 1][mission], n, mode, times);
      if (mission == 0) text = HandOutsOf(n, mode) + PiecesOf(n) + text;
      row.Set("mission_" + std::to_string(mission + 1) + "_rewards", text);
    }
    return row;
  });
}

Data AllRewards(int zones, float times = 1) {
  return Data::Members{{"lstZoneRewards", ListOf(zones, [&](int zone) {
                          return Data::Members{{"id", zone},
                                               {"lstStageRewards_Easy", Rewards(zone, 0, times)},
                                               {"lstStageRewards_Normal", Rewards(zone, 1, times)},
                                               {"lstStageRewards_Hard", Rewards(zone, 2, times)}};
                        })}};
}

// What the second and third mission of each level of a zone ask, by difficulty. The first one is to get through.
constexpr const char* THROUGH = "COMPLETE_CAMPAIGN";
constexpr const char* KILLS = "COMPLETE_CAMPAIGN_KILL_90_PERCENT_ENEMY";
constexpr const char* HEALTH = "COMPLETE_CAMPAIGN_50_PERCENT_HP";
constexpr const char* ALONE = "COMPLETE_CAMPAIGN_NO_RIVIVAL";
constexpr const char* RESCUE = "COMPLETE_CAMPAIGN_RESCUE_PRISONERS";
constexpr const char* MENDING = "COMPLETE_CAMPAIGN_DESTROY_ALL_MEDICAL_HOUSE";
constexpr const char* GREASE = "COMPLETE_CAMPAIGN_DESTROY_ALL_FOOD_HOUSE";
constexpr const char* WINDING = "COMPLETE_CAMPAIGN_DESTROY_ALL_POWER_STATION_HOUSE";
constexpr const char* SPARES = "COMPLETE_CAMPAIGN_DESTROY_ALL_STORAGE_HOUSE";
constexpr const char* MINUTES_3 = "COMPLETE_CAMPAIGN_TIME_3_MINUTES";
constexpr const char* MINUTES_4 = "COMPLETE_CAMPAIGN_TIME_4_MINUTES";
constexpr const char* MINUTES_5 = "COMPLETE_CAMPAIGN_TIME_5_MINUTES";
constexpr const char* MINUTES_6 = "COMPLETE_CAMPAIGN_TIME_6_MINUTES";
constexpr const char* ASKED[LEVELS][3][2] = {
    {{KILLS, HEALTH}, {ALONE, KILLS}, {MINUTES_3, HEALTH}},
    {{RESCUE, ALONE}, {RESCUE, HEALTH}, {RESCUE, MINUTES_3}},
    {{GREASE, HEALTH}, {GREASE, KILLS}, {GREASE, MINUTES_4}},
    {{RESCUE, KILLS}, {RESCUE, ALONE}, {KILLS, MINUTES_4}},
    {{ALONE, HEALTH}, {ALONE, MINUTES_4}, {HEALTH, MINUTES_3}},
    {{MENDING, RESCUE}, {MENDING, HEALTH}, {MENDING, MINUTES_4}},
    {{RESCUE, ALONE}, {RESCUE, KILLS}, {RESCUE, HEALTH}},
    {{SPARES, HEALTH}, {SPARES, KILLS}, {SPARES, MINUTES_4}},
    {{WINDING, KILLS}, {WINDING, MINUTES_6}, {KILLS, MINUTES_5}},
    {{ALONE, HEALTH}, {ALONE, MINUTES_4}, {HEALTH, MINUTES_3}},
};

Data Missions(int mode) {
  return ListOf(ZONES * LEVELS, [&](int n) {
    const auto& asked = ASKED[(n - 1) % LEVELS][mode];
    return Data::Members{{"level", n}, {"listMission", Data::List{THROUGH, asked[0], asked[1]}}};
  });
}

Data ExperienceOf(int zone) {
  auto row = [&](int level) {
    const float easy = Experience(NumberOf(zone, level));
    return Data::Members{{"exp", ListOf(3, [&](int mode) { return RoundWhole(easy * MODE_EXPERIENCE[mode - 1]); })}};
  };
  return Data::Members{{"stageExp", ListOf(LEVELS, row)}};
}

}  // namespace

void MakeCampaign() {
  WriteTable(
      "dataLevel",
      Data::Members{{"LevelEasyData", Missions(0)}, {"LevelNormalData", Missions(1)}, {"LevelHardData", Missions(2)}});
  WriteTable("dataHpMultiplier", Multipliers(FittedHp, ModeHp));
  WriteTable("dataDanageMultiplier", Multipliers(FittedDamage, ModeDamage));
  WriteTable("dataDropResource_Campaign", Data::Members{{"zoneResources", ListOf(ZONES, Drops)}});
  WriteTable("dropResourceData", Data::Members{{"zoneResourceDogTags", CaptainDrops(DogTagRate)},
                                               {"zoneResourceMedals", CaptainDrops(MedalRate)}});
  WriteTable("dataRewardMission_Campaign", AllRewards(ZONES));
  WriteTable("dataRewardMission_Campaign_AB_Test_ZONE_1_2", AllRewards(2, GENEROUS));
  WriteTable("dataExpWin", Data::Members{{"ExpWin", ListOf(ZONES, ExperienceOf)}});
}

}  // namespace balance
