// Achievements, the chests of the zones' medals, the first week, and all that a day brings.
#include <functional>

#include "game/data/config/game_config_manager.h"
#include "tools/balance/curves.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

namespace {

// MODES, MODE_KEYS and MODE_COINS are read with the same index, 0 to 2, so their order must agree.
constexpr const char* MODES[] = {"EASY", "NORMAL", "HARD"};
constexpr const char* MODE_KEYS[] = {"easy", "normal", "hard"};

// Whole numbers of two figures, as prizes are.
int RoundPrize(double value) {
  // The unit is a tenth of the value's leading power of ten, but at least 1. So 347 has unit 10
  // and becomes 350, 1234 has unit 100 and becomes 1200, and 37.4 becomes 37. For 0 the logarithm
  // is minus infinity and the power 0, so the unit is 1 and the result 0. Values under a half also
  // end as 0.
  const double unit = std::max(1.0, std::pow(10, std::floor(std::log10(value)) - 1));
  return static_cast<int>(std::round(value / unit) * unit);
}
// The reward texts of this file all come through here, so counts written by hand are rounded too:
// 125 would come out as 130.
std::string Reward(const std::string& name, double count) { return RewardText(name, RoundPrize(count)); }

// ---- Gifts that are the same for everybody are measured in levels: what so many would give a newcomer.

constexpr int LEVELS_A_DAY = 6;  // that somebody wins who pays nothing
// Level numbers run on through the zones. Coins, blueprints and titanium are measured at level 7,
// the first of the second day; dog tags and medals at the first level after zone 1.
constexpr int SECOND_DAY = LEVELS_A_DAY + 1, FIRST_WITH_CAPTAINS = LEVELS + 1;

std::string CoinsOf(double levels) { return Reward("Gold", levels * Coins(SECOND_DAY)); }
// This rate and the three below are for a hundred levels, hence the division: a rate of 40 over
// 12.5 levels gives 5.
std::string BlueprintsOf(double levels) { return Reward("Blueprint", levels * BlueprintRate(SECOND_DAY) / 100); }
std::string TitaniumOf(double levels) { return Reward("Titanium", levels * TitaniumRate(SECOND_DAY) / 100); }
std::string DogTagsOf(double levels) { return Reward("Dog_Tag", levels * DogTagRate(FIRST_WITH_CAPTAINS) / 100); }
std::string MedalsOf(double levels) { return Reward("Medal", levels * MedalRate(FIRST_WITH_CAPTAINS) / 100); }
// Measured in battles to be played, not in levels won, so a part of one is possible, as in
// GasFor(0.4).
std::string GasFor(double levels) { return Reward("Gas", levels * ZD::GameConfigManager::QUANTITY_GAS_PLAY_BATTLE); }
// No curve has these, so they are counted.
std::string Cash(int count) { return Reward("Cash", count); }
std::string SilverKeys(int count) { return Reward("Silver Key", count); }
std::string GoldenKeys(int count) { return Reward("GoldenKey", count); }
std::string One(const char* name) { return Reward(name, 1); }

using Milestones = std::vector<std::pair<int, std::string>>;

// Keeps the order given, so milestones must be listed by rising points.
Data RowsOf(const Milestones& milestones) {
  Data::List rows;
  for (const auto& [point, reward] : milestones) rows.push_back(Data::Members{{"point", point}, {"reward", reward}});
  return rows;
}

// ---- Achievements

// A ladder's steps as they are, and as the server may try them out: with half as much again at the beginning.
using Step = std::function<Data(int step, double boost)>;

// Calls step once for each rung and puts the rows under the member that list names. That name
// differs between ladders, and so does trialList, so they are passed in and not fixed here.
// Without trialList no second list is written.
Data Ladder(const char* kind, const std::string& id, const std::string& title, int count, const Step& step,
            const char* list = "requires", const char* trialList = nullptr) {
  Data::Members ladder{{"kind", kind}, {"achievementId", id}, {"content", "achievement_" + title}};
  // ListOf counts from 1, which is why steps subtract 1 before they index or multiply.
  ladder.emplace_back(list, ListOf(count, [&](int i) { return step(i, 1); }));
  // Only the first two rungs are raised; from the third on both lists are equal.
  if (trialList) ladder.emplace_back(trialList, ListOf(count, [&](int i) { return step(i, i <= 2 ? 1.5 : 1); }));
  return ladder;
}

// Rungs stand at each multiple of stride up to most, and a remainder of the division gets none.
// Rewards grow by more at each rung. Talents have 240 / 10 = 24 rungs, from 20 cash to 20 + 2 * 23
// = 66; the trial list begins with 30 and 33, then goes on with 24 like the plain one.
Data Upgrades(const char* id, const char* title, int most, int stride, const char* reward, double first, double more) {
  auto step = [=](int i, double boost) {
    return Data::Members{{"counter", i * stride}, {"rewards", Reward(reward, (first + more * (i - 1)) * boost)}};
  };
  return Ladder("Achievement_UpgradeCounter", id, title, most / stride, step, "requires", "requiresABTest");
}

// For goals that are not evenly spaced. Each rung adds half of the first prize, and RoundPrize
// then works on the sum: for vehicles 50, 75, 100, 130, 150 and 180, where 130 comes from 125 and
// 180 from 175. It has no trial list, so the boost is ignored.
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
      // The prize is what level 5 of that zone pays in coins, times the mode's factor, so it
      // follows the coin curve by itself.
      const double coins = Coins(NumberOf(zone, 5)) * MODE_COINS[mode];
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
    // The zone's part rises every third zone, by whole division: zone 7 on hard gives 25 + 20 + 10
    // = 55. The trial raises zones 1 and 2 alone, on easy from 25 to 38.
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
    // Whole divisions make the prizes rise at different zones: silver keys every sixth, cash every
    // second, golden keys every ninth. Zone 9 gives 3 silver keys, 100 cash and 2 golden keys.
    const std::string rewards[] = {Reward("Silver Key", 2 + zone / 6), Reward("Cash", 60 + 10 * (zone / 2)),
                                   Reward("GoldenKey", 1 + zone / 9)};
    // The three prizes stand at 30, 60 and 90 points, in the order of the array.
    for (int point = 30; const std::string& reward : rewards) {
      // The title counts zones from 1, but zoneid from 0.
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

constexpr int KILLS_A_LEVEL = 50;

// Adds up the experience of all levels won, then pays for one player level after another until it
// runs out. With 250 and needs of 100, 120 and 140 there remain 150, then 30, then less than
// nothing: level 3. Having just enough counts as reached. ExperienceNeeded must be above 0 for the
// loop to end.
int PlayerLevelAfter(int levels) {
  float experience = 0;
  for (int n = 1; n <= levels; ++n) experience += Experience(n);
  int level = 1;
  while ((experience -= ExperienceNeeded(level)) >= 0) ++level;
  return level;
}

using Quests = std::vector<std::pair<const char*, std::string>>;

// Out of battles, missions and all else, by somebody who plays each level a little more than once.
float CoinsBefore(int n) {
  // PLAYS multiplies the battle's coins, while the other two are added once for each level won.
  // Missions pay a quarter of 560 more with each zone: 840 in the third.
  constexpr float PLAYS = 1.3f, BESIDES = 400, MISSIONS = 560;
  float coins = 0;
  // Level n itself is not counted, so level 1 gives 0.
  for (int won = 1; won < n; ++won)
    coins += PLAYS * Coins(won) + BESIDES + MISSIONS * (1 + 0.25f * static_cast<float>(Zone(won) - 1));
  return coins;
}

// Works out a goal of each kind for the day, then picks five of them. Goals are totals since the
// start, such as 300 kills for day 1 and 900 for day 3, and they pass through RoundPrize like
// prizes.
Quests QuestsOf(int day, int gunLevel) {
  const int levels = day * LEVELS_A_DAY;
  auto count = [](const char* kind, double value) { return std::pair(kind, std::to_string(RoundPrize(value))); };
  const auto kills = count("Kill_Total_Enemy", levels * KILLS_A_LEVEL);
  const auto level = count("Level_Reach", PlayerLevelAfter(levels));
  const auto talents = count("Talent_Level", 3 * day);
  // Asks for four fifths of the coins expected by the end of the day, to leave some slack. The + 1
  // is there because CoinsBefore leaves out the level it is given.
  const auto coins = count("Revice_Total_Coin", 0.8 * CoinsBefore(levels + 1));
  const auto cash = count("Revice_Total_Cash", 150 * day);
  // This is 0 on day 1, which therefore does not ask for it; the same holds for the full set's
  // level below.
  const auto chests = count("Open_Golden_Chest_Count", day - 1);
  const auto zones = count("Zone_Pass", levels / LEVELS);
  const auto best = count("Own_1_Equip_Level", gunLevel);
  const auto set = count("Equip_FullSet_Level", day - 1);
  // Keep five quests in each case: the milestones in MakeFirstWeek are set for the sum of their
  // points. The default is day 7.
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
  // Must have been made before this runs, as the gun's levels are read from it.
  const Data expected = ReadTable("expectedGear");
  Data::List quests;
  auto add = [&](int day, const char* kind, const std::string& condition, int points) {
    // The id is the place in the whole week's list, from 0, and does not start again each day.
    // Cash is half the points plus an extra: the argument on days 1 and 2, nothing on day 3, and 5
    // from day 4 on. A quest of 20 points thus pays 10 on day 3 and 15 on day 4.
    quests.push_back(Data::Members{{"dayId", day},
                                   {"idInlist", static_cast<int>(quests.size())},
                                   {"questType", kind},
                                   {"conditionValue", condition},
                                   {"xpReward", points},
                                   {"cashReward", points / 2 + (day <= 2 ? moreCashAtFirst : 5 * (day / 4))}});
  };
  for (int day = 1; day <= 7; ++day) {
    add(day, "Login_Count", std::to_string(day), 10);
    // Rows count from 0, so row 6 for day 1 is the gear before level 7, when the day's six levels
    // are won. Day 7 reads row 42, so the table needs 43 rows at least. The first of a row's
    // levels is taken as the gun's.
    const int gunLevel = expected["rows"].AsList().at(day * LEVELS_A_DAY)["levels"].AsList().at(0).AsInt();
    for (const auto& [kind, condition] : QuestsOf(day, gunLevel)) add(day, kind, condition, 20);
  }
  // A day brings 10 + 5 * 20 = 110 points and the week 770, so 620 leaves room to miss seven
  // quests of 20.
  const Milestones prizes = {
      {50, CoinsOf(3)},     {130, SilverKeys(3)},         {220, BlueprintsOf(12.5)},   {310, Cash(100)},
      {400, GoldenKeys(2)}, {500, One("Equipment Rare")}, {620, One("Equipment Epic")}};
  WriteTable(table, Data::Members{{"mileStoneReward", RowsOf(prizes)}, {"questConfigs", quests}});
}

// ---- Calendars

// One reward a day fits its cell, and three the last.
void MakeWelcomeGifts() {
  const Data::List gifts[] = {
      {CoinsOf(2)},
      {One("Equipment Great")},
      {Cash(100)},
      {SilverKeys(3)},
      {BlueprintsOf(12.5)},
      {GoldenKeys(1)},
      {One("Equipment Rare"), Cash(200), GoldenKeys(2)},
  };
  // The array's length sets the number of days, and the place in it is the day.
  auto row = [&](int day) { return Data::Members{{"indexDays", day}, {"dataRewards", gifts[day - 1]}}; };
  WriteTable("dataRewardsLogin7Days", Data::Members{{"dataRewards", ListOf(std::size(gifts), row)}});
}

// Two rewards a day fit its row. Every fifth day is a larger one.
void MakeCalendar() {
  // The place in the list is the day, so a gift put in the middle moves all later ones, the larger
  // fifths included. The plus joins two reward texts into one.
  const Data::List gifts = {
      CoinsOf(1) + GasFor(2),
      BlueprintsOf(4) + One("Attack Booster"),
      Cash(20) + CoinsOf(1),
      SilverKeys(1) + TitaniumOf(4),
      One("Equipment Great") + Cash(20),
      CoinsOf(2) + GasFor(3),
      BlueprintsOf(6) + One("HP Booster"),
      Cash(30) + DogTagsOf(9),
      SilverKeys(2) + TitaniumOf(7),
      GoldenKeys(1) + Cash(30),
      One("X2_30") + GasFor(4),
      BlueprintsOf(9) + One("Reviral"),
      Cash(40) + MedalsOf(14),
      SilverKeys(3) + TitaniumOf(12),
      One("Equipment Rare") + Cash(80),
  };
  WriteTable("dailyLoginGiftConfig", Data::Members{{"dailyGiftPackages", gifts}});
}

// ---- Every day

// Together they are worth twice the points of the last chest: nobody has to do all, or to pay.
void MakeDailyQuests() {
  auto quest = [](const char* id, int count, const char* link, int points, const std::string& reward) -> Data {
    return Data::Members{
        {"questId", id}, {"requiredNum", count}, {"openLink", link}, {"packages", reward}, {"dailyPoints", points}};
  };
  // The points add up to 200 against the last chest's 100. Without the purchase 180 remain, and
  // without the last four quests 150. Check these sums when a quest is added or its points change.
  const Data::List quests = {
      quest("LOGIN_GAME", 1, "NONE", 10, CoinsOf(0.3)),
      quest("PLAY_CAMPAIGN_COUNTER_2", 2, "PLAY_CAMPAIGN", 15, CoinsOf(0.5) + GasFor(1)),
      quest("CLAIM_TIME_REWARD", 1, "TIME_REWARD", 10, CoinsOf(0.3)),
      quest("UPGRADE_EQUIPMENT_1", 1, "EQUIPMENT_PAGE", 10, BlueprintsOf(2)),
      quest("UPGRADE_VEHICLE_1", 1, "SELECT_VEHICLE_POPUP", 10, TitaniumOf(3)),
      quest("CLAIM_OR_BUY_DAILY_PACK", 1, "DAILY_PACK_POPUP", 10, Cash(10)),
      quest("OPEN_GOLDEN_CHEST", 1, "PAGE_SHOP_CHEST", 15, Cash(15)),
      quest("OPEN_SILVER_CHEST", 1, "PAGE_SHOP_CHEST", 10, CoinsOf(0.4)),
      quest("PAY_CASH_200", 200, "SHOP_PAGE", 15, SilverKeys(2)),
      quest("BUY_OR_WATCH_VID_GAS", 1, "BUY_GAS", 10, CoinsOf(0.4)),
      quest("MERGE_EQUIPMENT", 1, "PAGE_FUSE", 10, BlueprintsOf(3)),
      quest("PLAY_PVP_5_TIME", 5, "PAGE_PVP", 15, Reward("Honor Point", 20)),
      quest("ROLL_LUCKY_WHEEL_2_TIME", 2, "POPUP_LUCKY_WHEEL", 10, Cash(10)),
      // What opens later, or costs money, stands last.
      quest("PLAY_ROUND_SURVIVAL_1", 1, "EVENT_PAGE", 10, CoinsOf(0.5)),
      quest("PLAY_ROUND_MODE_BOSS_1", 1, "EVENT_PAGE", 10, DogTagsOf(4)),
      quest("PLAY_ESCORT_1_TIME", 1, "EVENT_PAGE", 10, MedalsOf(8)),
      quest("PURCHASE_INAPP_1", 1, "SHOP_PAGE", 20, GoldenKeys(1)),
  };
  WriteTable("dailyQuestconfig", Data::Members{{"quests", quests}});
}

// Players who began before the second table keep the first.
void MakeDailyChests() {
  // Both tables have their chests at the same points, 20 to 100, so the one set of daily quests
  // fits either.
  const Milestones first = {
      {20, CoinsOf(1)}, {40, GasFor(3) + BlueprintsOf(3)}, {60, SilverKeys(1) + TitaniumOf(4)},
      {80, Cash(20)},   {100, GoldenKeys(1) + CoinsOf(2)},
  };
  const Milestones second = {
      {20, CoinsOf(1) + GasFor(2)}, {40, BlueprintsOf(5) + DogTagsOf(4)},         {60, SilverKeys(1) + TitaniumOf(6)},
      {80, Cash(25) + MedalsOf(8)}, {100, GoldenKeys(1) + One("Attack Booster")},
  };
  WriteTable("questProgressDailyPointConfig", Data::Members{{"rewards", RowsOf(first)}});
  WriteTable("questProgressDailyPointConfig_V2", Data::Members{{"rewards", RowsOf(second)}});
}

// Anticlockwise. The two rarest stand on the purple segments, 1 and 6.
void MakeWheel() {
  Data::List segments;
  auto add = [&](const char* title, double percent, const std::string& reward) {
    // The id is the segment's place on the wheel, so the order of the calls below matters: the
    // golden key must come second and the jackpot seventh to get 1 and 6.
    const int id = static_cast<int>(segments.size());
    segments.push_back(Data::Members{{"id", id}, {"reward", reward}, {"title", title}, {"percent", percent}});
  };
  // The percentages add up to 100; what one segment gains another must lose.
  add("A few coins", 22, CoinsOf(0.3));
  add("Golden key", 1.5, GoldenKeys(1));
  add("Blueprints", 17, BlueprintsOf(1));
  add("Small change", 11, Cash(10));
  add("One battle", 15, GasFor(1));
  add("Titanium", 10, TitaniumOf(1));
  add("Jackpot", 0.5, Cash(100));
  add("Booster", 7, One("Attack Booster"));
  add("Many coins", 10, CoinsOf(1));
  add("Silver key", 6, SilverKeys(1));
  WriteTable("luckyWheelData", Data::Members{{"dataRewards", segments}});
}

// An hour in all. The third reward wants a video: it must be of a kind that bundles list after the other two.
void MakeTeaBreaks() {
  Data::List breaks;
  auto add = [&](int minutes, const std::string& reward) {
    // The id also picks the title's text, from name_tea_break_0 on, so a new break needs a text of
    // its own.
    const int id = static_cast<int>(breaks.size());
    const std::string title = "name_tea_break_" + std::to_string(id);
    breaks.push_back(Data::Members{{"id", id}, {"title", title}, {"minutes", minutes}, {"reward", reward}});
  };
  // The minutes add up to 59. Each break's rewards are joined in the order written, and that
  // decides which one is third.
  add(1, CoinsOf(0.2) + GasFor(0.4));
  add(3, CoinsOf(0.3) + BlueprintsOf(0.5));
  add(5, Cash(5) + GasFor(0.6));
  add(10, CoinsOf(0.5) + BlueprintsOf(1));
  add(15, CoinsOf(0.7) + Cash(5) + TitaniumOf(3));
  add(25, Cash(10) + BlueprintsOf(2) + SilverKeys(1));
  WriteTable("onlineTImeRewardData", Data::Members{{"onlineRewardConfigs", breaks}});
}

}  // namespace

void MakeRewards() {
  MakeAchievements();
  MakeZoneRewards();
  // The two tables differ only in cash: 5 more for each of the six quests on days 1 and 2, so 60
  // in all.
  MakeFirstWeek("quest7DaysData", 0);
  MakeFirstWeek("quest7DaysDataAbTest", 5);
  MakeWelcomeGifts();
  MakeCalendar();
  MakeDailyQuests();
  MakeDailyChests();
  MakeWheel();
  MakeTeaBreaks();
}

}  // namespace balance
