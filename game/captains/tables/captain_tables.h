// Who the captains are, what their ranks and levels cost and bring, and whose piece a random one is.
#pragma once

#include <string>
#include <vector>

#include "engine/core/asset.h"
#include "engine/core/map.h"
#include "game/captains/captain_kinds.h"
#include "game/data/tables/table.h"

namespace engine {
class Picture;
class SkeletonData;
}  // namespace engine

namespace ZD {

struct SkillCaptainStats;

struct BaseCaptainCharacter {
  ECaptain eCaptain{};
  ERankCaptain startRank{}, endRank{};
  std::string unlockCondtion;  // a brace text: its "Type" is Zone, Ads, Gold, Cash, IAP or Event
  int baseAtk = 0, baseHp = 0;
  std::vector<int> atkPerLevel, hpPerLevel;          // an entry for each twenty levels
  engine::Asset<engine::SkeletonData> dataAsset3_4;  // at home
  ESkillCaptain eSkill{};
  engine::Asset<engine::Picture> iconPiece;
  engine::Asset<engine::SkeletonData> dataAsset3_4_Ingame;  // on foot in battle; may be none
  bool isSwitchCar = false;
  void Fields(engine::FieldList& f);

  std::string Name() const;
  std::string Desc() const;
  const SkillCaptainStats& Skill() const;

  // What all levels up to this one add, and all ranks below this one, counted from F.
  int GetTotalAtk(int level) const;
  int GetTotalHp(int level) const;
  static int GetTotalAtkFollowRank(ERankCaptain rank);
  static int GetTotalHpFollowRank(ERankCaptain rank);

  // What the step from this level or rank to the next adds.
  int GetAtkPerLevel(int level) const;
  int GetHpPerLevel(int level) const;
  static int GetAtkUpgradeRank(ERankCaptain rank);
  static int GetHpUpgradeRank(ERankCaptain rank);
  static std::string GetDescAtkUpgradeRank(ERankCaptain rank);
  static std::string GetDescHpUpgradeRank(ERankCaptain rank);
  static std::string GetDescBonusUpgradeRank(ERankCaptain rank);  // both, a line each

  bool IsMaxRank(ERankCaptain rank) const { return rank >= endRank; }
  static int MaxLevelCaptainFollowRank(ERankCaptain rank);
  int MaxLevelSkillFollowRank(ERankCaptain rank) const;
};

struct DatabaseCaptainCharacter {
  std::vector<BaseCaptainCharacter> dataCaptain;
  engine::Asset<engine::SkeletonData> dataAssetHuman;  // for who has no figure for battles
  void Fields(engine::FieldList& f);
  void Init();

  const BaseCaptainCharacter* GetBaseCaptain(ECaptain captain) const;  // none without a row
  bool ExistCap(ECaptain captain) const { return dictCaptain.Has(captain); }
  engine::Asset<engine::SkeletonData> GetHumanIngameCaptain(ECaptain captain) const;
  int GetMaxStartRankCurrent() const;                        // -1 in an empty table
  std::vector<std::vector<ECaptain>> ListRandomCap() const;  // by the rank at which they start, from F on
  int GetQuantityCaptain() const { return static_cast<int>(dataCaptain.size()); }
  std::vector<ECaptain> GetlistCaptain() const;

 private:
  engine::Map<ECaptain, const BaseCaptainCharacter*> dictCaptain;
};

// A captain at this rank: how far the level goes, and what the step to the next rank costs and adds.
struct DataRankCaptain {
  ERankCaptain eRank{};
  int maxLevelInRank = 0;
  int requireCharacterPieceUpgradeRank = 0;
  int requireCoinUpgradeRank = 0, requireCashUpgradeRank = 0;  // a price in cash takes the place of that in coins
  int atkUpgradeRank = 0, hpUpgradeRank = 0;
  void Fields(engine::FieldList& f);
};

struct SpriteRankCaptain {
  ERankCaptain eRank{};
  engine::Asset<engine::Picture> _sprite;
  void Fields(engine::FieldList& f);
};

struct DatabaseUpgradeRankCaptainCharacter {
  std::vector<SpriteRankCaptain> spriteRank;
  std::vector<DataRankCaptain> dataRankUpgrade;
  void Fields(engine::FieldList& f);
  void Init();

  const DataRankCaptain* GetDataRank(ERankCaptain rank) const;  // none without a row
  const DataRankCaptain& NeedDataRank(ERankCaptain rank) const { return *dictRankUpgrade.At(rank); }
  const SpriteRankCaptain& GetDatSpriteRank(ERankCaptain rank) const { return *dictRankSprite.At(rank); }

 private:
  engine::Map<ERankCaptain, const DataRankCaptain*> dictRankUpgrade;
  engine::Map<ERankCaptain, const SpriteRankCaptain*> dictRankSprite;
};

struct CostUpgradeCaptain {
  int indexLevel = 0;  // before the step
  int coin = 0, dogTag = 0;
  void Fields(engine::FieldList& f);
};

struct DatabaseCostUpgradeCaptainCharacter {
  std::vector<CostUpgradeCaptain> dataCostUpgrade;
  void Fields(engine::FieldList& f);
  void Init();

  const CostUpgradeCaptain& GetCostUpgradeLevel(int toReach) const { return *dictCostUpgrade.At(toReach); }

 private:
  engine::Map<int, const CostUpgradeCaptain*> dictCostUpgrade;
};

// The weights of the ranks, from F on, while CapRank is the highest at which a captain starts.
struct SetPercentRandom {
  ERankCaptain CapRank{};
  std::vector<float> PercentWithRank;
  void Fields(engine::FieldList& f);
};

struct DatabaseCaptainRandomPiece {
  std::vector<SetPercentRandom> DataPercent;  // from D on
  void Fields(engine::FieldList& f);

  std::vector<float> GetDataPercent(int maxStartRank) const;
};

namespace Tables {
extern Table<DatabaseCaptainCharacter> databaseCaptainCharacter;
extern Table<DatabaseUpgradeRankCaptainCharacter> databaseUpgradeRankCaptainCharacter;
extern Table<DatabaseCostUpgradeCaptainCharacter> databaseCostUpgradeCaptainCharacter;
extern Table<DatabaseCaptainRandomPiece> dataRandomCapPiece;
}  // namespace Tables

}  // namespace ZD
