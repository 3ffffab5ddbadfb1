/*
 * Answers what captains are worth and what their progress costs, from four loaded tables. The Init
 * methods index rows by captain, rank or level, and the index points into the row vectors, so
 * these must stay unchanged afterwards. Gains are summed from the rows on each call and nothing is
 * cached. RandomCaptain joins two tables: the captains grouped by starting rank, and the weights
 * that belong to the highest of those ranks.
 */
#include "game/captains/tables/captain_tables.h"

#include <algorithm>

#include "engine/anim/skeleton_data.h"
#include "engine/language/language.h"
#include "engine/render/picture.h"
#include "game/captains/tables/index_rows.h"
#include "game/captains/tables/skill_tables.h"
#include "game/core/utils/random_picks.h"
#include "game/data/rewards/random_captain.h"

namespace ZD {

using engine::Translate;

Table<DatabaseCaptainCharacter> Tables::databaseCaptainCharacter("Captain/databaseCaptainCharacter");
Table<DatabaseUpgradeRankCaptainCharacter> Tables::databaseUpgradeRankCaptainCharacter(
    "Captain/databaseUpgradeRankCaptainCharacter");
Table<DatabaseCostUpgradeCaptainCharacter> Tables::databaseCostUpgradeCaptainCharacter(
    "Captain/databaseCostUpgradeCaptainCharacter");
Table<DatabaseCaptainRandomPiece> Tables::dataRandomCapPiece("Captain/dataRandomCapPiece");

// --- A captain

static constexpr int LEVELS_A_BRACKET = 20;

// For ranks that must have a row; GetDataRank is the lookup for those that may not.
static const DataRankCaptain& RowOf(ERankCaptain rank) {
  return Tables::databaseUpgradeRankCaptainCharacter->NeedDataRank(rank);
}

// At level 45 this is 20 times the first entry, 20 times the second and 5 times the third. Level 0
// gives 0. A level past the last bracket throws from at().
static int SumOfLevels(const std::vector<int>& gains, int level) {
  int sum = 0;
  for (int below = 0; below < level; ++below) sum += gains.at(below / LEVELS_A_BRACKET);
  return sum;
}

// The rank itself isn't counted, so F gives 0, and its own gain comes in only with the next rank.
// Each rank below needs a row. The gain is a pointer to a member, so one loop serves both attack
// and health.
static int SumOfRanks(int DataRankCaptain::*gain, ERankCaptain rank) {
  int sum = 0;
  for (ERankCaptain below = ERankCaptain::F; below < rank; below = below + 1) sum += RowOf(below).*gain;
  return sum;
}

void BaseCaptainCharacter::Fields(engine::FieldList& f) {
  f("eCaptain", eCaptain)("startRank", startRank)("endRank", endRank)("unlockCondtion", unlockCondtion);
  f("baseAtk", baseAtk)("baseHp", baseHp)("atkPerLevel", atkPerLevel)("hpPerLevel", hpPerLevel);
  f("dataAsset3_4", dataAsset3_4)("eSkill", eSkill)("iconPiece", iconPiece);
  f("dataAsset3_4_Ingame", dataAsset3_4_Ingame)("isSwitchCar", isSwitchCar);
}

// The text key is built from the enumerator's name, so renaming an ECaptain value also changes the
// keys that the language files must hold.
std::string BaseCaptainCharacter::Name() const { return Translate("name_" + std::string(engine::NameOf(eCaptain))); }
std::string BaseCaptainCharacter::Desc() const { return Translate("desc_" + std::string(engine::NameOf(eCaptain))); }
const SkillCaptainStats& BaseCaptainCharacter::Skill() const {
  return Tables::dataBaseSkillCaptainCharacter->GetBaseSkill(eSkill);
}

int BaseCaptainCharacter::GetTotalAtk(int level) const { return SumOfLevels(atkPerLevel, level); }
int BaseCaptainCharacter::GetTotalHp(int level) const { return SumOfLevels(hpPerLevel, level); }
// Counts from F even for a captain who starts higher, which is why it needs no captain and is
// static.
int BaseCaptainCharacter::GetTotalAtkFollowRank(ERankCaptain rank) {
  return SumOfRanks(&DataRankCaptain::atkUpgradeRank, rank);
}
int BaseCaptainCharacter::GetTotalHpFollowRank(ERankCaptain rank) {
  return SumOfRanks(&DataRankCaptain::hpUpgradeRank, rank);
}

// Levels 0 to 19 read entry 0, and level 20 reads entry 1. At level 40 this already needs a third
// entry, while the total up to level 40 needs only two.
int BaseCaptainCharacter::GetAtkPerLevel(int level) const { return atkPerLevel.at(level / LEVELS_A_BRACKET); }
int BaseCaptainCharacter::GetHpPerLevel(int level) const { return hpPerLevel.at(level / LEVELS_A_BRACKET); }
int BaseCaptainCharacter::GetAtkUpgradeRank(ERankCaptain rank) { return RowOf(rank).atkUpgradeRank; }
int BaseCaptainCharacter::GetHpUpgradeRank(ERankCaptain rank) { return RowOf(rank).hpUpgradeRank; }

std::string BaseCaptainCharacter::GetDescAtkUpgradeRank(ERankCaptain rank) {
  return engine::Format("+{0} {1}", GetAtkUpgradeRank(rank), Translate("title_damage"));
}
std::string BaseCaptainCharacter::GetDescHpUpgradeRank(ERankCaptain rank) {
  return engine::Format("+{0} {1}", GetHpUpgradeRank(rank), Translate("title_hp"));
}
std::string BaseCaptainCharacter::GetDescBonusUpgradeRank(ERankCaptain rank) {
  return GetDescAtkUpgradeRank(rank) + "\n" + GetDescHpUpgradeRank(rank);
}

int BaseCaptainCharacter::MaxLevelCaptainFollowRank(ERankCaptain rank) { return RowOf(rank).maxLevelInRank; }
// Unlike the captain's own level limit, this depends on his skill, so it can't be static.
int BaseCaptainCharacter::MaxLevelSkillFollowRank(ERankCaptain rank) const { return Skill().GetLevelFinishRank(rank); }

// --- All of them

void DatabaseCaptainCharacter::Fields(engine::FieldList& f) {
  f("dataCaptain", dataCaptain)("dataAssetHuman", dataAssetHuman);
}
void DatabaseCaptainCharacter::Init() {
  IndexRows(dictCaptain, dataCaptain, &BaseCaptainCharacter::eCaptain, "dataCaptain");
}

const BaseCaptainCharacter* DatabaseCaptainCharacter::GetBaseCaptain(ECaptain captain) const {
  return ExistCap(captain) ? dictCaptain.At(captain) : nullptr;
}

// A captain without a row and one without a battle figure both get the common human figure.
engine::Asset<engine::SkeletonData> DatabaseCaptainCharacter::GetHumanIngameCaptain(ECaptain captain) const {
  const BaseCaptainCharacter* base = GetBaseCaptain(captain);
  return base && base->dataAsset3_4_Ingame ? base->dataAsset3_4_Ingame : dataAssetHuman;
}

// Starts below the lowest rank, so that an empty table gives -1 and ListRandomCap then makes no
// lists at all.
int DatabaseCaptainCharacter::GetMaxStartRankCurrent() const {
  int highest = -1;
  for (const BaseCaptainCharacter& base : dataCaptain) highest = std::max(highest, static_cast<int>(base.startRank));
  return highest;
}

std::vector<std::vector<ECaptain>> DatabaseCaptainCharacter::ListRandomCap() const {
  // One list for each rank up to the highest start. If that is 3 there are four lists, and a rank
  // at which nobody starts keeps an empty one, so the position stays equal to the rank.
  std::vector<std::vector<ECaptain>> byRank(GetMaxStartRankCurrent() + 1);
  for (const BaseCaptainCharacter& base : dataCaptain)
    byRank.at(static_cast<int>(base.startRank)).push_back(base.eCaptain);
  return byRank;
}

std::vector<ECaptain> DatabaseCaptainCharacter::GetlistCaptain() const {
  std::vector<ECaptain> captains;
  for (const BaseCaptainCharacter& base : dataCaptain) captains.push_back(base.eCaptain);
  return captains;
}

// --- Ranks and levels

void DataRankCaptain::Fields(engine::FieldList& f) {
  f("eRank", eRank)("maxLevelInRank", maxLevelInRank);
  f("requireCharacterPieceUpgradeRank", requireCharacterPieceUpgradeRank);
  f("requireCoinUpgradeRank", requireCoinUpgradeRank)("requireCashUpgradeRank", requireCashUpgradeRank);
  f("atkUpgradeRank", atkUpgradeRank)("hpUpgradeRank", hpUpgradeRank);
}
void SpriteRankCaptain::Fields(engine::FieldList& f) { f("eRank", eRank)("_sprite", _sprite); }
void DatabaseUpgradeRankCaptainCharacter::Fields(engine::FieldList& f) {
  f("spriteRank", spriteRank)("dataRankUpgrade", dataRankUpgrade);
}

void DatabaseUpgradeRankCaptainCharacter::Init() {
  IndexRows(dictRankUpgrade, dataRankUpgrade, &DataRankCaptain::eRank, "dataRankUpgrade");
  IndexRows(dictRankSprite, spriteRank, &SpriteRankCaptain::eRank, "spriteRank");
}

const DataRankCaptain* DatabaseUpgradeRankCaptainCharacter::GetDataRank(ERankCaptain rank) const {
  return dictRankUpgrade.Has(rank) ? dictRankUpgrade.At(rank) : nullptr;
}

void CostUpgradeCaptain::Fields(engine::FieldList& f) { f("indexLevel", indexLevel)("coin", coin)("dogTag", dogTag); }
void DatabaseCostUpgradeCaptainCharacter::Fields(engine::FieldList& f) { f("dataCostUpgrade", dataCostUpgrade); }

void DatabaseCostUpgradeCaptainCharacter::Init() {
  // The key is the level that the step leads to: the row with indexLevel 4 is found under 5.
  // GetCostUpgradeLevel must therefore be asked with the level to reach, not the present one.
  IndexRows(
      dictCostUpgrade, dataCostUpgrade, [](const CostUpgradeCaptain& row) { return row.indexLevel + 1; },
      "dataCostUpgrade");
}

// --- A random piece

void SetPercentRandom::Fields(engine::FieldList& f) { f("CapRank", CapRank)("PercentWithRank", PercentWithRank); }
void DatabaseCaptainRandomPiece::Fields(engine::FieldList& f) { f("DataPercent", DataPercent); }

// Rows are picked by position and CapRank isn't looked at, so their order matters: a highest start
// of 1 reads row 0. For 0 there is no row, and the answer is all zeros, which makes RandomCaptain
// fall back to even chances.
std::vector<float> DatabaseCaptainRandomPiece::GetDataPercent(int maxStartRank) const {
  if (maxStartRank == 0) return std::vector<float>(DataPercent.at(0).PercentWithRank.size());
  return DataPercent.at(maxStartRank - 1).PercentWithRank;
}

// A rank by its weight, then one of those who start at it. Ranks without captains aren't drawn, and when no other has a
// weight, they are all as likely.
ECaptain RandomCaptain() {
  const std::vector<std::vector<ECaptain>> byRank = Tables::databaseCaptainCharacter->ListRandomCap();
  const std::vector<float> percents = Tables::dataRandomCapPiece->GetDataPercent(static_cast<int>(byRank.size()) - 1);
  // Both maps are filled in one pass. With 2, 0 and 3 captains in the ranks and weights 70, 20 and
  // 10, weighted holds 70 for rank 0 and 10 for rank 2, and even holds 1 for each of these.
  engine::Map<size_t, float> weighted, even;
  for (size_t rank = 0; rank < byRank.size(); ++rank) {
    if (byRank[rank].empty()) continue;
    even.Set(rank, 1);
    // The list of weights may be shorter than that of the ranks; a rank beyond its end counts as
    // having no weight.
    if (rank < percents.size() && percents[rank] > 0) weighted.Set(rank, percents[rank]);
  }
  // The weight belongs to the rank, so captains who start at the same rank share it. Only ranks
  // with captains are in the maps, so the chosen list isn't empty.
  return Utils::Random(byRank.at(Utils::GetRandomByPercent(weighted.Empty() ? even : weighted)));
}

}  // namespace ZD
