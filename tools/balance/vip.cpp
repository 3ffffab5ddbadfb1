// The VIP programme. Who pays nothing, but comes daily and watches videos, has level 4 after a month and 10 after a
// year.
#include <cmath>

#include "engine/time/format.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

namespace {

using engine::Format;

constexpr int LEVELS = 20;
// One above the last level, so the test in VipLevel fails at all levels and the benefit appears in
// none. Its row stays, as the list of pictures is made from all of BENEFITS.
constexpr int NEVER = LEVELS + 1;  // for benefits that nothing in the game applies

// It comes with level `from`, and grows by its first value again every so many levels.
struct Benefit {
  const char *name, *picture;
  int from, every;
  double value;
};
// The order here is that of the benefits within a level and of spriteVipBenefit. That list has all
// the rows, while a level has only those it has reached, so places in the two needn't agree.
constexpr Benefit BENEFITS[] = {{"MAX_HP", "hp", 1, 1, 30},
                                {"ATK", "attack", 1, 1, 6},
                                {"LUCKY_WHEEL_COOLDOWN", "wheel_wait", 2, 3, 20},
                                {"LUCKY_WHEEL_BONUS", "wheel_spins", 3, 6, 1},
                                {"COUNT_PLAY_BOSSMODE", "boss_plays", 5, 7, 1},
                                {"GOLD_BONUS_PERCENT", "coins", 2, 1, 2},
                                {"MAX_HP_PERCENT", "hp_percent", 4, 2, 1},
                                {"COUNT_PLAY_ESCORT", "escort_plays", 7, 8, 1},
                                {"ATK_PERCENT", "attack_percent", 6, 2, 1},
                                {"ATK_SKILL_CAPTAIN", "captain_attack", 8, 2, 3},
                                {"CRIT_DMG", "crit_damage", 9, 2, 3},
                                {"COUNT_PLAY_WB", "world_boss_plays", 10, 8, 1},
                                {"CRIT_RATE", "crit_rate", 11, 3, 1},
                                {"COOLDOWN_SKILL_CAPTAIN", "captain_wait", NEVER, 1, 0},
                                {"EVASION", "evasion", 12, 3, 1},
                                {"REDUCE_DMG", "armor", 13, 2, 5},
                                {"ATK_SPEED", "attack_speed", 14, 2, 2},
                                {"REFLECT_DMG", "reflect", 16, 2, 5},
                                {"SKILL_START_GAME", "start_skill", 15, 5, 1},
                                {"COUNT_REVIVAL", "revival", 17, 3, 1},
                                {"COUNT_USE_SKILL_CAPTAIN", "captain_uses", NEVER, 1, 0}};

// Makes the row of one level. Benefits are totals at that level, not what it adds. MAX_HP_PERCENT
// starts at 4 and grows every 2 levels by 1: levels 4 and 5 have 1, level 6 has 2 and level 20 has
// 9, as the division drops the remainder.
Data VipLevel(int level) {
  Data::Members benefits;
  for (const Benefit& benefit : BENEFITS)
    if (level >= benefit.from)
      benefits.emplace_back(benefit.name, RoundWhole(benefit.value * (1 + (level - benefit.from) / benefit.every)));
  // Only the inner braces with a number are filled in; the outer ones belong to the reward text.
  // Level 3 gives 150 cash, 9000 gold and 1 + 3 / 3 = 2 keys.
  std::string first = Format("{Cash:{0}}{Gold:{1}}{GoldenKey:{2}}", 50 * level, 3000 * level, 1 + level / 3);
  // Levels 5 and 10 add the first of these, 15 and 20 the second.
  if (level % 5 == 0) first += level < 15 ? "{Equipment Epic:1}" : "{Equipment Perfect Epic:1}";
  std::string daily = Format("{Gold:{0}}{Gas:{1}}", 400 * level, 4 + level);
  if (level >= 4) daily += Format("{Cash:{0}}", 2 * level);
  // Below 10 the quotient would be 0, and the condition keeps such an empty reward out. Levels 10
  // to 19 give one key and 20 gives two.
  if (level >= 10) daily += Format("{Silver Key:{0}}", level / 10);
  // Rounding before the multiplication keeps it a multiple of 5. Level 1 asks for 10 points, level
  // 4 for 280 and level 10 for 2510.
  return Data::Members{{"Require", 5 * std::lround(2 * std::pow(level, 2.4))},
                       {"FirstReward", first},
                       {"DailyReward", daily},
                       {"DataVipBenefit", benefits}};
}

// Three milestones are made of it: 3, 6 and 9 videos for 1, 2 and 3 points.
Data AdsMilestone(int number) { return Data::Members{{"RequireAds", 3 * number}, {"vippoint", number}}; }

// Takes a number from 1 to 9 as an index into DAYS, so the count given to ListOf in MakeVip has to
// follow the length of that array.
Data LoginMilestone(int number) {
  static constexpr int DAYS[] = {1, 3, 7, 14, 30, 60, 90, 180, 365};
  const int day = DAYS[number - 1];
  // Whole divisions make the steps. Day 30 is the fifth: 5 * (2 + 7) = 45 points and 50 + 30 = 80
  // cash. The last part of the cash is the day rounded down to tens, so 365 adds 360.
  return Data::Members{{"day", day}, {"vippoint", 5 * (2 + day / 4)}, {"cash", 10 * number + day / 10 * 10}};
}

}  // namespace

// Puts all of the VIP tables into one file. The points for purchases come from the caller and go
// in unchanged.
void MakeVip(const Data& pointsByProduct) {
  // ListOf counts from 1 and the array from 0.
  const auto icon = [](int number) { return Format("vip/benefit_{0}", BENEFITS[number - 1].picture); };
  const auto badge = [](int level) { return Format("vip/badge_{0}", level); };
  WriteTable("Vip/DataVip", Data::Members{{"dataVip", ListOf(LEVELS, VipLevel)},
                                          {"dataVipAds", ListOf(3, AdsMilestone)},
                                          {"dataVipLogin", ListOf(9, LoginMilestone)},
                                          {"spriteVipBenefit", ListOf(std::size(BENEFITS), icon)},
                                          {"spriteVipIcon", ListOf(LEVELS, badge)},
                                          {"dataVipIap", pointsByProduct}});
}

}  // namespace balance
