// Achievements, the chests of the zones' medals, and the quests of the first week.
#include <functional>

#include "tools/balance/curves.h"
#include "tools/balance/free_player.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

namespace {

constexpr const char* MODES[] = {"EASY", "NORMAL", "HARD"};
constexpr const char* MODE_KEYS[] = {"easy", "normal", "hard"};

// Whole numbers of two figures, as prizes are.
int Even(double value) {
  const double unit = std::max(1.0, std::pow(10, std::floor(std::log10(value)) - 1));
  return static_cast<int>(std::round(value / unit) * unit);
}
std::string Reward(const std::string& name, double count) {
  return "{" + name + ":" + std::to_string(Even(count)) + "}";
}

// ---- Achievements

// A ladder's steps as they are, and as the server may try them out: with half as much again at the beginning.
using Step = std::function<Data(int step, double boost)>;

Data Ladder(const char* kind, const std::string& id, const std::string& title, int count, const Step& step,
            const char* list = "requires", const char* trialList = nullptr) {
  Data::Members ladder{{"kind", kind}, {"achievementId", id}, {"content", "achievement_" + title}};
  ladder.emplace_back(list, ListOf(count, [&](int i) { return step(i, 1); }));
  if (trialList) ladder.emplace_back(trialList, ListOf(count, [&](int i) { return step(i, i <= 2 ? 1.5 : 1); }));
  return ladder;
}

Data Upgrades(const char* id, const char* title, int most, int stride, const char* reward, double first, double more) {
  auto step = [=](int i, double boost) {
    return Data::Members{{"counter", i * stride}, {"rewards", Reward(reward, (first + more * (i - 1)) * boost)}};
  };
  return Ladder("Achievement_UpgradeCounter", id, title, most / stride, step, "requires", "requiresABTest");
}

Data Collection(const char* id, const char* title, std::vector<int> counts, double cash) {
  auto step = [=](int i, double) {
    return Data::Members{{"counter", counts[i - 1]}, {"rewards", Reward("Cash", cash * (1 + 0.5 * (i - 1)))}};
  };
  return Ladder("Achievement_ObtainCounter", id, title, static_cast<int>(counts.size()), step);
}

void MakeAchievements() {
  Data::List ladders;
  for (int mode = 0; mode < 3; ++mode) {
    auto miniboss = [=](int zone, double) {
      const double coins = Coins((zone - 1) * LEVELS + 5) * MODE_COINS[mode];
      return Data::Members{{"zoneRequrie", zone}, {"levelRequire", 5}, {"rewards", Reward("Gold", coins)}};
    };
    ladders.push_back(Ladder("Achievement_FinishWave_Zone", std::string("FINISH_WAVE_ZONE_") + MODES[mode],
                             std::string("level_") + MODE_KEYS[mode], ZONES, miniboss, "require"));
  }
  ladders.push_back(Upgrades("UPGRADE_TALENT_COUNTER", "talents", 240, 10, "Cash", 20, 2));
  ladders.push_back(Upgrades("UPGRADE_EQUIPMENT_LEVEL", "equipment_level", EQUIPMENT_LEVELS, 5, "Blueprint", 4, 2));
  ladders.push_back(Collection("OBTAIN_CHARACTER_NUMBER", "vehicles", {2, 3, 4, 6, 8, 10}, 50));
  ladders.push_back(Upgrades("UPGRADE_CHARACTER_LEVEL", "vehicle_level", VEHICLE_LEVELS, 5, "Titanium", 3, 1));
  ladders.push_back(Upgrades("PLAYER_LEVEL", "player_level", PLAYER_LEVELS, 5, "Cash", 20, 5));
  for (int mode = 0; mode < 3; ++mode) {
    auto whole = [=](int zone, double boost) {
      return Data::Members{{"zoneRequire", zone},
                           {"rewards", Reward("Cash", (25 + 10 * mode + 5 * (zone / 3)) * boost)}};
    };
    ladders.push_back(Ladder("Achievement_FinishZone", std::string("FINISH_ZONE_") + MODES[mode],
                             std::string("zone_") + MODE_KEYS[mode], ZONES, whole, "requires", "requiresAbTest"));
  }
  ladders.push_back(Collection("OBTAIN_AVATAR", "avatars", {3, 6, 10, 15, 20}, 20));
  ladders.push_back(Collection("OBTAIN_FRAME", "frames", {3, 6, 10, 15}, 20));
  WriteTable("achievementConfig", Data::Members{{"achievementConfigs", ladders}});
}

// ---- Medals

void MakeZoneRewards() {
  Data::List rows;
  for (int zone = 1; zone <= ZONES; ++zone) {
    const std::string rewards[] = {Reward("Silver Key", 2 + zone / 6), Reward("Cash", 60 + 10 * (zone / 2)),
                                   Reward("GoldenKey", 1 + zone / 9)};
    for (int point = 30; const std::string& reward : rewards) {
      rows.push_back(Data::Members{{"title", "zone " + std::to_string(zone) + "_" + std::to_string(point) + " point"},
                                   {"point", point},
                                   {"zoneid", zone - 1},
                                   {"package", reward}});
      point += 30;
    }
  }
  WriteTable("zoneRewardData", Data::Members{{"configZoneRewards", rows}});
}

// ---- The first week, for somebody who pays nothing and wins so many levels a day

constexpr int LEVELS_A_DAY = 6, KILLS_A_LEVEL = 50;

int PlayerLevelAfter(int levels) {
  float experience = 0;
  for (int n = 1; n <= levels; ++n) experience += Experience(n);
  int level = 1;
  while ((experience -= ExperienceNeeded(level)) >= 0) ++level;
  return level;
}

using Quests = std::vector<std::pair<const char*, std::string>>;

Quests QuestsOf(int day, const FreePlayer& player) {
  const int levels = day * LEVELS_A_DAY;
  auto count = [](const char* kind, double value) { return std::pair(kind, std::to_string(Even(value))); };
  const auto kills = count("Kill_Total_Enemy", levels * KILLS_A_LEVEL);
  const auto level = count("Level_Reach", PlayerLevelAfter(levels));
  const auto talents = count("Talent_Level", 3 * day);
  const auto coins = count("Revice_Total_Coin", 0.8 * player.Earned());
  const auto cash = count("Revice_Total_Cash", 150 * day);
  const auto chests = count("Open_Golden_Chest_Count", day - 1);
  const auto zones = count("Zone_Pass", levels / LEVELS);
  const auto best = count("Own_1_Equip_Level", player.LevelOf(FreePlayer::GUN));
  const auto set = count("Equip_FullSet_Level", day - 1);
  switch (day) {
    case 1:
      return {kills, level, talents, best, coins};
    case 2:
      return {zones, chests, cash, {"Own_1_Equip_Rarity", "Great"}, {"Equip_FullSet_Rarity", "Common"}};
    case 3:
      return {kills, level, talents, set, {"Own_3_Equip_Rarity", "Great"}};
    case 4:
      return {zones, chests, coins, best, {"Own_1_Equip_Rarity", "Rare"}};
    case 5:
      return {kills, level, talents, cash, {"Equip_Rare_Count", "2"}};
    case 6:
      return {zones, chests, coins, set, {"Equip_FullSet_Rarity", "Great"}};
    default:
      return {zones, kills, level, {"Own_3_Equip_Rarity", "Rare"}, {"Equip_Rare_Count", "4"}};
  }
}

// The last prize takes four fifths of all points.
void MakeFirstWeek(const char* table, int moreCashAtFirst) {
  const std::vector<FreePlayer> players = FreePlayer::BeforeEachLevel();
  Data::List quests;
  auto add = [&](int day, const char* kind, const std::string& condition, int points) {
    quests.push_back(Data::Members{{"dayId", day},
                                   {"idInlist", static_cast<int>(quests.size())},
                                   {"questType", kind},
                                   {"conditionValue", condition},
                                   {"xpReward", points},
                                   {"cashReward", points / 2 + (day <= 2 ? moreCashAtFirst : 5 * (day / 4))}});
  };
  for (int day = 1; day <= 7; ++day) {
    add(day, "Login_Count", std::to_string(day), 10);
    for (const auto& [kind, condition] : QuestsOf(day, players[day * LEVELS_A_DAY])) add(day, kind, condition, 20);
  }
  constexpr std::pair<int, const char*> PRIZES[] = {
      {50, "{Gold:3000}"},    {130, "{Silver Key:3}"},     {220, "{Blueprint:20}"},    {310, "{Cash:100}"},
      {400, "{GoldenKey:2}"}, {500, "{Equipment Rare:1}"}, {620, "{Equipment Epic:1}"}};
  auto prize = [&](int i) { return Data::Members{{"point", PRIZES[i - 1].first}, {"reward", PRIZES[i - 1].second}}; };
  WriteTable(table, Data::Members{{"mileStoneReward", ListOf(std::size(PRIZES), prize)}, {"questConfigs", quests}});
}

}  // namespace

void MakeRewards() {
  MakeAchievements();
  MakeZoneRewards();
  MakeFirstWeek("quest7DaysData", 0);
  MakeFirstWeek("quest7DaysDataAbTest", 5);
}

}  // namespace balance
