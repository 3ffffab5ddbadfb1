// The stages of boss mode.
#include <string>
#include <vector>

#include "game/app/expected_gear.h"
#include "tools/balance/curves.h"
#include "tools/balance/fit.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

namespace {

// The mode opens after zone 4, so its first bosses are as strong as those of that zone; the last are the campaign's.
int LevelOfStrength(int n) { return n + 30 * (ALL - n) / ALL; }

// Of the campaign's: there the vehicle has found skills and repairs by then, but soldiers fight along.
struct Share {
  float hp = 0.9f, damage = 1.2f;
};
Share ShareOf(int stage) {
  switch (stage) {
    case 1:
      return {.hp = 1.2f, .damage = 1.45f};  // a barn has few guns for a vehicle with drones and skills
    case 6:
    case 31:
    case 40:
      return {.hp = 0.7f};  // these would take twice as long as in the campaign
    case 30:
    case 35:
    case 45:
      return {.hp = 0.6f};
    case 32:
      return {.hp = 0.75f, .damage = 0.85f};  // his blows are few and hard
    default:
      return {};
  }
}

std::string Gift(const char* name, double count) { return RewardText(name, RoundWhole(count).AsInt()); }

std::string Within(int minutes) {
  return "{Type:CompleteLevel_TimePlay_Lesser_Minutes}{Quantity:" + std::to_string(minutes) + "}";
}

Data Stage(int stage) {
  const int n = 5 * stage, level = LevelOfStrength(n);
  const std::vector<ZD::ExpectedGear::Row>& gear = ZD::ExpectedGear::Rows();
  const ZD::ExpectedGear::Row &there = gear.at(n - 1), &here = gear.at(level - 1);
  const Share share = ShareOf(stage);
  const bool isZoneBoss = stage % 2 == 0;
  const std::string quick = isZoneBoss ? Gift("Blueprint", 6 + stage / 2) : Gift("Titanium", 4 + stage / 3);
  const std::string quickest = stage % 10 == 0 ? Gift("GoldenKey", 1 + stage / 20) : Gift("Cash", 20 + stage / 5 * 5);
  return Data::Members{
      {"level", stage},
      {"HPMultiplier", Round(FittedHp(n) * here.attack / there.attack * share.hp)},
      {"DamageMultiplier", Round(FittedDamage(n) * here.hp / there.hp * share.damage)},
      {"Missions", Data::List{"{Type:CompleteLevel}", Within(2), Within(1)}},
      {"Rewards", Data::List{Gift("Gold", 100 * std::round(Coins(level - level % 5 + 1) / 100)), quick, quickest}}};
}

}  // namespace

void MakeBossStages() { WriteTable("dataConfigModeBoss", Data::Members{{"Data", ListOf(2 * ZONES, Stage)}}); }

}  // namespace balance
