#include "game/captains/info_captain.h"

#include "engine/time/format.h"
#include "game/captains/captain_inventory.h"
#include "game/captains/tables/captain_tables.h"
#include "game/profile/player.h"

namespace ZD {

InfoCaptain InfoCaptain::AtStart(ECaptain captain) {
  return {captain, CaptainInventory::GetBaseCaptain(captain).startRank, 1, 1};
}
const BaseCaptainCharacter& InfoCaptain::Base() const { return CaptainInventory::GetBaseCaptain(IDCaptain); }
const DataRankCaptain& InfoCaptain::Rank() const { return CaptainInventory::GetDataRank(IDRank); }

int InfoCaptain::GetMaxLevel() const { return Rank().maxLevelInRank; }
int InfoCaptain::GetMaxSkillLevel() const { return Base().MaxLevelSkillFollowRank(IDRank); }
bool InfoCaptain::IsCaptainMaxRank() const { return Base().IsMaxRank(IDRank); }

int InfoCaptain::GetHp() const {
  return Base().baseHp + Base().GetTotalHp(CountedLevel()) + Base().GetTotalHpFollowRank(IDRank);
}
int InfoCaptain::GetAtk() const {
  return Base().baseAtk + Base().GetTotalAtk(CountedLevel()) + Base().GetTotalAtkFollowRank(IDRank);
}

int InfoCaptain::GetQuantityDogTagUpgradeLevel(int level) {
  return Tables::databaseCostUpgradeCaptainCharacter->GetCostUpgradeLevel(level).dogTag;
}
int InfoCaptain::GetQuantityCoinUpgradeLevel(int level) {
  return Tables::databaseCostUpgradeCaptainCharacter->GetCostUpgradeLevel(level).coin;
}

bool InfoCaptain::CanUpgradeLevel() const {
  const int dogTags = CaptainInventory::Current().GetQuantityCaptainResource(EResourceCaptain::Dog_Tag);
  return !IsMaxLevelInRank() && dogTags >= GetQuantityDogTagUpgradeLevel() &&
         Player::Instance->Coin() >= GetQuantityCoinUpgradeLevel();
}

bool InfoCaptain::EnoughResourceUpgradeRank() const {
  const DataRankCaptain& rank = Rank();
  if (IsCaptainMaxRank() ||
      CaptainInventory::Current().PiecesAndSouls(IDCaptain) < rank.requireCharacterPieceUpgradeRank)
    return false;
  if (rank.requireCashUpgradeRank >= 1) return Player::Instance->Cash() >= rank.requireCashUpgradeRank;
  return Player::Instance->Coin() >= rank.requireCoinUpgradeRank;
}

int InfoCaptain::GetIncreaseAtkPerLevel() const { return Base().GetAtkPerLevel(LevelCaptain); }
int InfoCaptain::GetIncreaseHpPerLevel() const { return Base().GetHpPerLevel(LevelCaptain); }
int InfoCaptain::GetIncreaseAtk_UpgradeRank() const { return IsCaptainMaxRank() ? 0 : Rank().atkUpgradeRank; }
int InfoCaptain::GetIncreaseHp_UpgradeRank() const { return IsCaptainMaxRank() ? 0 : Rank().hpUpgradeRank; }

std::string InfoCaptain::GetBonusAttribute(ECaptainStat stat) const {
  const bool isAtk = stat == ECaptainStat::Atk;
  if ((!isAtk && stat != ECaptainStat::Hp) || IsCaptainMaxium()) return {};
  const int gain = IsMaxLevelInRank() ? (isAtk ? GetIncreaseAtk_UpgradeRank() : GetIncreaseHp_UpgradeRank())
                                      : (isAtk ? GetIncreaseAtkPerLevel() : GetIncreaseHpPerLevel());
  return engine::Format("<color=#20FF00FF>+{0}</color>", gain);
}

}  // namespace ZD
