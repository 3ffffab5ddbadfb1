// What seasons give.
#include <string>

#include "tools/balance/curves.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

namespace {

constexpr int TIERS = 30;

std::string Gift(const char* name, int quantity) { return "{" + std::string(name) + ":" + std::to_string(quantity) + "}"; }

// Each track repeats ten gifts that grow, and ends with something large.
struct Track {
  struct Step {
    const char* name;
    int quantity;
  } steps[10];
  const char* last;
};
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

Data Tiers(const Track& track) {
  return ListOf(TIERS, [&](int tier) -> Data {
    const Track::Step& step = track.steps[(tier - 1) % 10];
    const int round = 1 + (tier - 1) / 10;
    std::string text = Gift(step.name, step.quantity > 1 ? step.quantity * (1 + round) / 2 : 1);
    return tier == TIERS ? track.last : text;
  });
}

}  // namespace

void MakeSeasons() {
  WriteTable("dataBattlePass", Data::Members{{"ProductIdVip", "org.varlok.game_battle_pass_vip"},
                                             {"ProductId", "org.varlok.game_battle_pass"},
                                             {"PointBase", 100},
                                             {"CashBase", 1},
                                             {"ListRewardFree", Tiers(FREE)},
                                             {"ListRewardPurchase", Tiers(BOUGHT)},
                                             {"ListRewardPurchaseVip1", Tiers(VIP_1)},
                                             {"ListRewardPurchaseVip2", Tiers(VIP_2)}});
}

}  // namespace balance
