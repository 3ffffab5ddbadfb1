// The stages of boss mode.
#include <map>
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
  double hp = 0.9, damage = 1.2;
};
// Those who are too long or too short a fight by that, or cost too much or too little: by playing them.
const std::map<int, Share> SHARES{
    {1, {1.94, 1.58}},  {3, {1, 1.23}},     {4, {0.48, 0.85}},   {5, {0.65, 1.3}},   {6, {0.56, 0.8}},
    {7, {1.05, 1.4}},   {8, {0.9, 0.98}},   {9, {0.95, 1.56}},   {10, {0.72, 0.87}}, {11, {0.9, 1.36}},
    {12, {0.9, 1.6}},   {13, {0.9, 1.55}},  {14, {0.87, 1.1}},   {15, {1.1, 1.05}},  {16, {0.85, 1.4}},
    {17, {1.03, 1.01}}, {18, {0.9, 1.1}},   {19, {0.9, 0.94}},   {20, {0.87, 0.82}}, {21, {1.03, 1.45}},
    {23, {1.15, 1.2}},  {24, {0.9, 0.95}},  {25, {1.15, 1.75}},  {26, {0.9, 1.04}},  {27, {1.85, 0.9}},
    {28, {0.76, 1.14}}, {29, {1.34, 0.82}}, {30, {0.58, 0.74}},  {31, {0.6, 0.72}},  {32, {0.43, 0.92}},
    {33, {0.62, 1.4}},  {34, {0.8, 1.2}},   {35, {0.84, 1.04}},  {36, {0.56, 1.3}},  {37, {0.94, 1.1}},
    {38, {0.7, 0.94}},  {39, {0.85, 0.9}},  {40, {0.433, 1.62}}, {41, {0.64, 1.5}},  {42, {0.65, 1.5}},
    {43, {0.9, 1.11}},  {44, {0.53, 0.87}}, {45, {0.6, 1.2}},    {46, {0.7, 0.97}},  {47, {0.77, 1.08}},
    {48, {0.85, 0.87}}, {50, {0.84, 0.91}}, {51, {0.85, 0.75}},  {52, {0.72, 1}},
};
Share ShareOf(int stage) {
  const auto own = SHARES.find(stage);
  return own == SHARES.end() ? Share() : own->second;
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
