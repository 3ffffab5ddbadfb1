// What seasons give: the ladder one against one, the world boss and the battle pass.
#include <cmath>
#include <string>

#include "game/data/config/game_config_manager.h"
#include "tools/balance/curves.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

namespace {

using ZD::GameConfigManager::Product;

// Three rounds of the ten steps in Track. Tiers counts with a literal 10 that must match the
// length of `steps`, so a change of this number alone only alters how many rounds are played and
// where the last gift lands.
constexpr int TIERS = 30;

// Each track repeats ten gifts that grow, and ends with something large.
struct Track {
  // A bare name and its quantity in the first round. Tiers makes the text from them and raises the
  // quantity in later rounds, except that a quantity of 1 stays 1.
  struct Step {
    const char* name;
    int quantity;
  } steps[10];
  // Already finished reward text, with its braces, because it goes into the table as it stands.
  // Several rewards may follow one another in it, as in `{Equipment Perfect Epic:1}{Cash:500}`.
  const char* last;
};
// The tenth step is given at tiers 10 and 20 only: at tier 30 `last` takes its place. The same
// holds for the other tracks.
constexpr Track FREE{{{"Gold", 1000},
                      {"Blueprint", 5},
                      {"Silver Key", 1},
                      {"Cash", 20},
                      {"Titanium", 5},
                      {"HP Booster", 2},
                      {"Gold", 1500},
                      {"Dog_Tag", 20},
                      {"Reviral", 1},
                      {"GoldenKey", 1}},
                     "{Equipment Epic:1}"};
constexpr Track BOUGHT{{{"Gold", 4000},
                        {"Blueprint", 20},
                        {"GoldenKey", 1},
                        {"Cash", 80},
                        {"Titanium", 20},
                        {"Captain Piece", 5},
                        {"Gold", 6000},
                        {"Medal", 15},
                        {"Reviral", 3},
                        {"GoldenKey", 2}},
                       "{Equipment Perfect Epic:1}{Cash:500}"};
// A step of quantity 1 doesn't grow, so the ninth brings one `Equipment Rare` at each of the tiers
// 9, 19 and 29, while the gold of the first goes from 6000 to 9000 and 12000.
constexpr Track VIP_1{{{"Gold", 6000},
                       {"Blueprint", 30},
                       {"GoldenKey", 2},
                       {"Cash", 120},
                       {"Titanium", 30},
                       {"Piece_of_Soul", 5},
                       {"Gold", 9000},
                       {"Medal", 25},
                       {"Equipment Rare", 1},
                       {"GoldenKey", 3}},
                      "{Equipment Perfect Epic:1}{Cash:800}{Piece_of_Soul:30}"};
constexpr Track VIP_2{{{"Gold", 7000},
                       {"Blueprint", 35},
                       {"GoldenKey", 2},
                       {"Cash", 130},
                       {"Titanium", 35},
                       {"ADN_Captain_Pack", 20},
                       {"Gold", 10000},
                       {"Medal", 30},
                       {"Equipment Epic", 1},
                       {"GoldenKey", 3}},
                      "{Equipment Perfect Epic:1}{Cash:900}{ADN_Captain_Pack:100}"};

// Makes the list of rewards for one track, a text for each tier. The lambda keeps a reference to
// `track`, which is enough as ListOf calls it before returning.
Data Tiers(const Track& track) {
  return ListOf(TIERS, [&](int tier) -> Data {
    // Tiers count from 1 and steps from 0: tier 10 takes step 9, and tier 11 begins again at step
    // 0.
    const Track::Step& step = track.steps[(tier - 1) % 10];
    const int round = 1 + (tier - 1) / 10;
    // The first round gives the quantity itself, the second one and a half times, the third twice.
    // 1000 becomes 1000, 1500 and 2000. The multiplication comes before the division, so what is
    // lost is less than one: 5 in the second round is 5 * 3 / 2 = 7.
    std::string text = RewardText(step.name, step.quantity > 1 ? step.quantity * (1 + round) / 2 : 1);
    return tier == TIERS ? track.last : text;
  });
}

// The ladder one against one. A season begins at 100 points, and each rank is a longer step than the one below. Who
// plays all 105 battles of a week and wins a little more than half of them reaches the last.
constexpr const char* RANKS[] = {
    "Recruit", "Private", "Corporal",           "Sergeant", "Staff_Sergeant", "Second_Lieutenant", "Lieutenant",
    "Captain", "Major",   "Lieutenant_Colonel", "Colonel",  "Senior_Colonel", "Major_General",     "Lieutenant_General",
    "General"};
// Ranks count from 0, and 14 is the index of the last of RANKS, so another number of ranks needs
// another divisor. Rank 0 gives 100, rank 1 gives 110, rank 7 gives 100 + 10 * 21 = 310 and rank
// 14 gives 700. The exponent above 1 makes the steps grow; rounding inside the product keeps all
// of them multiples of 10.
int BattlePoints(int rank) { return 100 + 10 * static_cast<int>(std::round(60 * std::pow(rank / 14.0, 1.5))); }
// Half of what a battle of the campaign brings where drivers of that rank stand: from zone 4 to zone 25.
int CoinsOfWin(int rank) { return 50 * static_cast<int>(std::round(Coins(NumberOf(4 + 3 * rank / 2, 6)) / 100)); }

Data Band(int from, int to, Data::List rewards) {
  return Data::Members{{"rankMin", from}, {"rankMax", to}, {"rewards", std::move(rewards)}};
}
// Of a season's ranking: the reward of the first place, and what of it each band has.
Data Bands(const char* first, int cash, int more) {
  // The bands follow one another without a gap, and `part` is the share of the first place's
  // reward. The last has 0 as its upper rank, below its lower one, so it can't be read as an
  // ordinary limit.
  static constexpr struct {
    int from, to;
    float part;
  } BANDS[] = {{1, 1, 1},       {2, 2, 0.8f},     {3, 3, 0.65f},     {4, 10, 0.5f},
               {11, 50, 0.35f}, {51, 100, 0.25f}, {101, 500, 0.15f}, {501, 0, 0.08f}};
  Data::List bands;
  // Both products are cut to whole numbers. At least one of `first` is left in any band, while
  // cash has no such floor. With 4 chests the bands have 4, 3, 2, 2, 1, 1, 1 and 1, where the last
  // two would otherwise come to 0. With 100 cash the band from 4 to 10 has 50.
  for (const auto& band : BANDS)
    bands.push_back(Band(band.from, band.to,
                         {RewardText("Cash", static_cast<int>(static_cast<float>(cash) * band.part)),
                          RewardText(first, std::max(1, static_cast<int>(static_cast<float>(more) * band.part)))}));
  return bands;
}

// Goes through the ranks once and fills two lists: what a win brings at each rank, and what
// reaching it brings. The index of a rank in RANKS is its number in all the formulas, so the order
// of the names matters.
void MakePvp() {
  Data::List wins, upgrades;
  for (int rank = 0; rank < static_cast<int>(std::size(RANKS)); ++rank) {
    wins.push_back(Data::Members{{"eRank", RANKS[rank]}, {"coin", CoinsOfWin(rank)}, {"honorPoint", 10 + 2 * rank}});
    // A season begins at the lowest rank, so nobody climbs to it. It has a row among the wins but
    // none among the upgrades, which makes that list one shorter.
    if (rank == 0) continue;
    // All three rewards grow evenly with the rank: the first step up brings 500 coins, 5 cash and
    // 50 honour points, the last 7000, 70 and 700.
    upgrades.push_back(Data::Members{{"eRank", RANKS[rank]},
                                     {"battlePoint", BattlePoints(rank)},
                                     {"coin", 500 * rank},
                                     {"cash", 5 * rank},
                                     {"honorPoint", 50 * rank}});
  }
  WriteTable("dataRewardsPVPMode", Data::Members{{"rewardsPvpWin", wins},
                                                 {"rewardsUpgradeRank", upgrades},
                                                 {"rewardstopPVP", Bands("Honor Point", 100, 600)}});
}

// Each roll for a bonus costs more and has better chances.
Data Rolls() {
  // Both kinds of bonus take their table from here, so a change shows in both.
  return ListOf(10, [](int roll) {
    // Row 1 is 100 for any roll, and each further row multiplies by the roll's factor once more.
    // For the first roll that is 0.51, so its rows begin 100, 51 and 26.
    const auto chance = [roll](int row) { return RoundWhole(100 * std::pow(0.45 + 0.06 * roll, row - 1)); };
    // Seven chances, as many as PercentAtkBonus and PercentHpBonus have values. The first roll
    // costs nothing, the second 10 and the tenth 90.
    return Data::Members{{"ListPercent", ListOf(7, chance)}, {"price", roll == 1 ? 0 : 10 * (roll - 1)}};
  });
}
// The percentages are written as given and nothing here adds them up. Each list passed to it in
// this file comes to 100, which is to be kept when one entry changes.
Data Weighted(std::initializer_list<std::pair<double, const char*>> things) {
  Data::List list;
  // The id is the length of the list before the row joins it, so ids count from 0 in the order
  // written; a row put in between renumbers those after it.
  for (const auto& [percent, reward] : things)
    list.push_back(Data::Members{{"id", static_cast<int>(list.size())}, {"reward", reward}, {"percent", percent}});
  return list;
}

// The whole table is one literal. hpPercentReward and dataRewards have four entries each, and the
// chests given as ranking reward and in dataRewards have their contents in the two GloryChest
// lists.
void MakeWorldBoss() {
  WriteTable(
      "dataWorldBoss",
      Data::Members{{"RewardsTopWorldBoss", Bands("Glory_Chest", 100, 4)},
                    {"PercentRandomAtkBonus", Rolls()},
                    {"PercentRandomHPBonus", Rolls()},
                    {"PercentAtkBonus", Data::List{5, 10, 15, 20, 30, 40, 50}},
                    {"PercentHpBonus", Data::List{5, 10, 15, 20, 30, 40, 50}},
                    {"PriceRandomSkill", Data::List{0, 10, 20, 30, 50}},
                    {"PercentDropItemWB", Weighted({{40, "{Gold:2000}"},
                                                    {25, "{Blueprint:15}"},
                                                    {15, "{Dog_Tag:20}"},
                                                    {10, "{Medal:10}"},
                                                    {10, "{Cash:20}"}})},
                    {"HPDropItemWB",
                     ListOf(12,
                            [](int step) {
                              // Each step asks for 1.8 times the one before, kept to three
                              // figures: 4000, 7200, then 12960 rounded to 13000. The percentage
                              // is the same for all twelve.
                              return Data::Members{{"HP", RoundWhole(4000 * std::pow(1.8, step - 1))}, {"percent", 60}};
                            })},
                    {"PercentItemVipGloryChest", Weighted({{30, "{Gold:10000}"},
                                                           {25, "{Piece_of_Soul:5}"},
                                                           {20, "{GoldenKey:2}"},
                                                           {15, "{Equipment Epic:1}"},
                                                           {10, "{Cash:200}"}})},
                    {"PercentItemGloryChest", Weighted({{40, "{Gold:4000}"},
                                                        {25, "{Titanium:10}"},
                                                        {20, "{Silver Key:2}"},
                                                        {10, "{Equipment Rare:1}"},
                                                        {5, "{Cash:50}"}})},
                    {"hpPercentReward", Data::List{0.75, 0.5, 0.25, 0}},
                    {"dataRewards", Data::List{"{Gold:10000}", "{Cash:100}", "{Glory_Chest:2}", "{Vip_Glory_Chest:1}"}},
                    {"CashBuyTicket", 50},
                    {"NumTicket_Ads", 1},
                    {"NumTicket_Cash", 1},
                    {"NumTicket_Pack", 10},
                    {"IDPack", Product("ticket_wb")}});
}

}  // namespace

// Writes three tables that don't depend on one another, so the order is free. The battle pass has
// one list for each Track, and its product ids are looked up by name in the game's configuration.
void MakeSeasons() {
  MakePvp();
  MakeWorldBoss();
  WriteTable("dataBattlePass", Data::Members{{"ProductIdVip", Product("battle_pass_vip")},
                                             {"ProductId", Product("battle_pass")},
                                             {"PointBase", 100},
                                             {"CashBase", 1},
                                             {"ListRewardFree", Tiers(FREE)},
                                             {"ListRewardPurchase", Tiers(BOUGHT)},
                                             {"ListRewardPurchaseVip1", Tiers(VIP_1)},
                                             {"ListRewardPurchaseVip2", Tiers(VIP_2)}});
}

}  // namespace balance
