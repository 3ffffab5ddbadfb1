// What the captains' ranks, levels and skills cost and bring. Who they are stands in assets/data/Captain/, by hand.
#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <string_view>

#include "engine/time/format.h"
#include "tools/balance/makers.h"
#include "tools/balance/table_file.h"

namespace balance {

namespace {

using engine::Format;

// A rank's number is its place here plus one, and StartRank looks ranks up by this text, so the
// order matters. The 21 entries also set how many rank rows, captain levels and skill levels are
// made.
constexpr const char* RANKS[] = {"F",     "D",     "C",     "B",     "A",      "S",      "SS",
                                 "SR",    "SSR",   "SSR_1", "SSR_2", "SSR_3",  "SSR_4",  "SSR_5",
                                 "SSR_6", "SSR_7", "SSR_8", "SSR_9", "SSR_10", "SSR_11", "SSR_12"};
constexpr int LETTERS = 9;  // ranks up to SSR; those above go in smaller steps, and cost cash

// Ranks are counted from 1 here.
int TopLevel(int rank) { return rank <= LETTERS ? 10 * rank : 10 * LETTERS + 5 * (rank - LETTERS); }
// Two skill levels for each of the first nine ranks and one for each of the twelve above: 18 + 12
// = 30, which is 21 + 9.
constexpr int SKILL_LEVELS = std::size(RANKS) + LETTERS;
// Levels 1 and 2 need rank 1, 17 and 18 rank 9, 19 rank 10 and 30 rank 21. The result indexes
// RANKS, so a level beyond SKILL_LEVELS would read past its end.
int RankOfSkillLevel(int level) { return level <= 2 * LETTERS ? (level + 1) / 2 : level - LETTERS; }
// As enemies grow until the zone in which a player gets there.
int SkillAttack(int first, int level) {
  // Level 1 gives exactly `first`. The cast drops the fraction: 50 becomes 65.9 at level 2 and is
  // written as 65, and at level 30 it is 1241.
  return static_cast<int>(first * (1 + 0.3 * (level - 1) + 0.018 * (level - 1) * (level - 1)));
}
// To the nearest ten, so that the curve gives tidy prices: 237.8 for level 2 becomes 240.
int Tens(double price) { return 10 * static_cast<int>(std::lround(price / 10)); }

struct Skill {
  const char* name;
  int coolDown, uses;
  // A second attack of 0 means that there is none, and TwoAttacks then leaves the skill out.
  int attack, secondAttack;  // of one hit at level 1; a rifleman of zone 2 has about 330 hit points
  // Goes into the table as it stands, unchecked, so the spelling of the keys here is the spelling
  // in the table.
  const char* parameters;
};
// Each name must be the `eSkill` of a captain in the table kept by hand, or StartRank throws. The
// order here is the order of the rows.
constexpr Skill SKILLS[] = {
    {"Mini_Tower", 25, 3, 50, 0,
     "{TimeLive:12}{AttackSpeed:2.5}{AttackRange:7}{BulletSpeed:12}{AngleBetween:11}{NuberWave:5}{ColPerRow:2}"},
    {"Chase", 20, 3, 380, 0, "{NumRocket:16}{BulletSpeed:6}{BulletSpeedTarget:12}"},
    {"Fire_sea", 25, 3, 40, 0, "{NumTower:2}{TimeExist:10}{AttackRange:5}{AttackSpeed:8}{BulletSpeed:9}"},
    {"Missiles", 25, 3, 110, 0,
     "{TimeExits:8}{AttackSpeed:4}{BulletSpeed:11}{RadiusExplo:1.2}{SpecialAngel:18}{BulletSpecialWave:5}"
     "{PerBulletSpecical:4}{SpeedBulletSpecial:5}{MaxDistanceSpecial:7}{PercentDamageExplo:60}"},
    {"Set_boom", 22, 3, 260, 0,
     "{TimeExits:8}{AttackSpeed:2}{Radius:2}{TimeBoom:1.2}{CountBulletFly:8}{BulletFlySpeed:9}"
     "{BulletFlyMaxDistance:4.5}"},
    {"Devour", 22, 3, 130, 0, "{NumberSaw:6}{TimeExits:10}{Radius:2}"},
    {"Spike_World", 22, 3, 130, 0, "{TimeExits:6}{AttackSpeed:2.5}{NumberBullet:18}{MaxDistance:7}{BulletSpeed:10}"},
    {"High_voltage_electricity", 25, 3, 80, 0,
     "{QuantityElectric:4}{TimeExist:7}{TimeInverval:0.5}{RadiusTakeDmg:2.2}{TimeSpawn:0.8}"
     "{TimeDelayElectric:0.4}{PercentSlow:50}"},
    {"Fighter_Zaroz", 28, 3, 60, 0, "{QuantityPlane:6}{TimeExits:10}{TimeInterval:0.3}{AtkSpeed:5}{MoveSpeed:4.5}"},
    {"Bomber_Plane", 30, 3, 320, 0,
     "{TimeExist:6}{SpeedPlane:9}{TimeInvervalMin:0.25}{TimeInvervalMax:0.45}{SpeedBomb:6}{RangeDrop:2.5}"
     "{TimeDelay:1.4}"},
    {"Ghost_Screams", 22, 3, 110, 0, "{QuantityBullet:4}{TimeBetweenSpawn:0.8}{TimeInverval:0.3}{TimeExist:1}"},
    {"Poisonous_Sea", 25, 3, 70, 0,
     "{TimeExist:8}{TimeInverval:0.5}{TimeBetweenSpawn:0.4}{TimeExitsSmoke:4}{TimeDespawnFx:5}"},
    {"Damage_Shield", 30, 3, 300, 0, "{TimeExist:10}"},
    {"Support_Group", 30, 3, 70, 0, "{QuantitySoldier:5}{TimeExist:12}{TimeInterval:0.25}"},
    {"Explosive_Shield", 30, 3, 400, 280,
     "{TimeShield:10}{TimeIntervelBomb:1.5}{QuantityBomb:6}{TimeExistBomb:1}{TimeSkill:10}"},
    {"Spider_Bullet", 26, 3, 90, 420,
     "{QuantitySpider:4}{TimeIntervalSpider:0.6}{TimeIntervalShotBullet:0.8}{NumberBullet:10}{TimeExist:6}"},
    {"Posion_Airplane", 30, 3, 300, 80, "{QuantityPlane:4}{TimePlane:3}{TimePoison:4}"},
    {"Chainsaw_blade", 24, 3, 75, 0, "{NumRocket:5}{TimeExist:8}{BulletSpeed:6}"},
    {"Bouncing_Gun", 26, 3, 110, 0,
     "{QuantitySpawnPart:3}{TimeIntervalSpawn:1}{TimeExist:5}{TimeIntervalShot:0.8}{SpeedBullet:5}"
     "{PercentDmgExplode:1.2}{QuantityBullet:8}"},
    {"Shock_Zaroz", 30, 3, 80, 130,
     "{TimeExits:10}{TimeInterval:0.3}{AtkSpeed:3}{MoveSpeed:4}{IntervalScream:1.5}{IntervalRocket:1.5}"
     "{PercentDmgRocket:3}"}};

// Either coins or cash is asked for, never both. Rank 8 costs 16000 coins; rank 9, SSR itself, is
// the first to cost cash, 200, and rank 21 has 800.
Data Rank(int rank) {
  return Data::Members{{"eRank", RANKS[rank - 1]},
                       {"maxLevelInRank", TopLevel(rank)},
                       {"requireCharacterPieceUpgradeRank", 5 + 5 * rank},
                       {"requireCoinUpgradeRank", rank < LETTERS ? 2000 * rank : 0},
                       {"requireCashUpgradeRank", rank < LETTERS ? 0 : 200 + 50 * (rank - LETTERS)},
                       {"atkUpgradeRank", 3 + 2 * rank},
                       {"hpUpgradeRank", 20 + 15 * rank}};
}

// The picture's path contains the rank's text, so renaming a rank also asks for a picture of the
// new name.
Data Badge(int rank) {
  return Data::Members{{"eRank", RANKS[rank - 1]}, {"_sprite", Format("captains/ranks/{0}", RANKS[rank - 1])}};
}

// The tags are a whole-number division after the square: levels 1 to 6 cost one, level 7 costs 1 +
// 49 / 40 = 2, and level 149 costs 556.
Data LevelCost(int level) {
  return Data::Members{
      {"indexLevel", level}, {"coin", Tens(100 * std::pow(level, 1.25))}, {"dogTag", 1 + level * level / 40}};
}

// Of the captain who has the skill.
int StartRank(std::string_view skill) {
  // Read at the first call and kept, since SkillRow asks once for each skill.
  static const Data table = ReadTable("Captain/databaseCaptainCharacter");
  // The first captain with the skill decides, should several share it.
  for (const Data& captain : table["dataCaptain"].AsList())
    if (captain["eSkill"].AsText() == skill)
      return static_cast<int>(std::ranges::find(RANKS, captain["startRank"].AsText()) - RANKS) + 1;
  // Stops the run while the skills' rows are being built; the tables of ranks and level costs have
  // been written by then.
  throw std::invalid_argument("no captain has the skill " + std::string(skill));
}

// Who joins at a higher rank has used the skill before: the levels of lower ranks cost next to nothing.
Data SkillCost(int level, int startRank) {
  // Strictly lower, so the levels of the starting rank itself cost the full price. With a start at
  // rank 3, levels 1 to 4 cost 1 medal and 200 coins, and level 5 costs 11 medals and 4000 coins.
  const bool isKnown = RankOfSkillLevel(level) < startRank;
  return Data::Members{
      {"indexLevel", level}, {"medal", isKnown ? 1 : 1 + 2 * level}, {"coin", isKnown ? 200 : 800 * level}};
}

// Takes the skill's place counted from 1, as ListOf hands it out. Both lists in the row run over
// the same 30 levels, one with what a level brings and one with its price.
Data SkillRow(int number) {
  const Skill& skill = SKILLS[number - 1];
  const auto row = [&](int level) {
    return Data::Members{{"indexLevel", level},
                         {"valueStats", SkillAttack(skill.attack, level)},
                         {"rankRequire", RANKS[RankOfSkillLevel(level) - 1]}};
  };
  // The captain is looked up once, when the lambda is made, and not again for each level.
  const auto cost = [startRank = StartRank(skill.name)](int level) { return SkillCost(level, startRank); };
  return Data::Members{{"eSkill", skill.name},
                       {"iconSkill", Format("captains/skills/{0}", skill.name)},
                       {"coolDown", skill.coolDown},
                       {"maxExcuteBattle", skill.uses},
                       {"dataSkill", skill.parameters},
                       {"lstInfoSkill", ListOf(SKILL_LEVELS, row)},
                       {"lstInfoCost", ListOf(SKILL_LEVELS, cost)}};
}

// Skills with two attacks get a row here besides the one from SkillRow. The first value is worked
// out the same way in both, so the two tables agree.
Data::List TwoAttacks() {
  Data::List rows;
  for (const Skill& skill : SKILLS) {
    const auto row = [&](int level) {
      return Data::Members{{"indexLevel", level},
                           {"valueStats1", SkillAttack(skill.attack, level)},
                           {"valueStats2", SkillAttack(skill.secondAttack, level)}};
    };
    if (skill.secondAttack > 0)
      rows.push_back(Data::Members{{"eSkill", skill.name}, {"lstInfoSkill", ListOf(SKILL_LEVELS, row)}});
  }
  return rows;
}

}  // namespace

void MakeCaptains() {
  constexpr int ranks = std::size(RANKS);
  WriteTable("Captain/databaseUpgradeRankCaptainCharacter",
             Data::Members{{"spriteRank", ListOf(ranks, Badge)}, {"dataRankUpgrade", ListOf(ranks, Rank)}});
  // One price less than there are levels: the top rank ends at 90 + 5 * 12 = 150, and from there
  // no step is left to pay for.
  WriteTable("Captain/databaseCostUpgradeCaptainCharacter",
             Data::Members{{"dataCostUpgrade", ListOf(TopLevel(ranks) - 1, LevelCost)}});
  WriteTable("Captain/dataBaseSkillCaptainCharacter",
             Data::Members{{"dataSkill", ListOf(std::size(SKILLS), SkillRow)}});
  WriteTable("Captain/dataBaseSkillMergeCaptainCharacter", Data::Members{{"dataSkill", TwoAttacks()}});
}

}  // namespace balance
