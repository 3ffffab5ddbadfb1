#include "game/captains/captain_trades.h"

#include <algorithm>
#include <functional>

#include "game/captains/captain_inventory.h"
#include "game/captains/merge_captain.h"
#include "game/captains/tables/captain_tables.h"
#include "game/captains/tables/skill_tables.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/profile/upgrade_sale.h"

namespace ZD {

namespace {

struct Step {
  int resource, coin;
};

// Buys the first step, or as many as the player can pay in full.
ERaise Climb(const std::vector<Step>& ahead, ESteps steps, EResourceCaptain kind, const std::function<void()>& raise) {
  if (ahead.empty()) return ERaise::AtTheTop;
  const int resources = CaptainInventory::Current().GetQuantityCaptainResource(kind), coins = Player::Instance->Coin();
  Step total{0, 0};
  int count = 0;
  for (const Step& step : ahead) {
    if (step.resource > resources - total.resource || step.coin > coins - total.coin) break;
    total = {total.resource + step.resource, total.coin + step.coin};
    if (++count == 1 && steps == ESteps::One) break;
  }
  if (count == 0) return ahead[0].resource > resources ? ERaise::LacksResource : ERaise::LacksCoin;

  Trade trade(PlacementLog::Captain);
  trade.Take(ECurrency::Coin, total.coin).Take(kind, total.resource);
  while (count-- > 0) trade.Then(raise);
  trade.Make();
  return ERaise::Done;
}

}  // namespace

int CaptainSalePrice(int cost) { return UpgradeSale::Price(EUpgrade::Captain, cost); }

ERaise RaiseLevel(ECaptain captain, ESteps steps) {
  CaptainInventory& roster = CaptainInventory::Current();
  std::vector<Step> ahead;
  if (const InfoCaptain* info = roster.GetInfoCaptain(captain))
    for (int level = info->LevelCaptain + 1; level <= info->GetMaxLevel(); ++level)
      ahead.push_back({CaptainSalePrice(info->GetQuantityDogTagUpgradeLevel(level)),
                       CaptainSalePrice(info->GetQuantityCoinUpgradeLevel(level))});
  return Climb(ahead, steps, EResourceCaptain::Dog_Tag, [&] { roster.UpgradeLevelCaptain(captain); });
}

ERaise RaiseSkill(ECaptain captain, ESteps steps) {
  CaptainInventory& roster = CaptainInventory::Current();
  const InfoCaptain* info = roster.GetInfoCaptain(captain);
  const SkillCaptainStats& skill = roster.GetBaseCaptain(captain).Skill();
  if (!info || skill.IsMaxLevelSkill(info->LevelSkill)) return ERaise::AtTheTop;
  std::vector<Step> ahead;
  for (int level = info->LevelSkill; skill.EnoughRankUpgrade(level + 1, info->IDRank); ++level)
    ahead.push_back(
        {CaptainSalePrice(skill.GetMedalRequireUpgrade(level)), CaptainSalePrice(skill.GetCoinRequireUpgrade(level))});
  if (ahead.empty()) return ERaise::LacksRank;
  return Climb(ahead, steps, EResourceCaptain::Medal, [&] { roster.UpgradeLevelSkillCaptain(captain); });
}

RankOffer::RankOffer(const InfoCaptain& info)
    : captain(info.IDCaptain),
      from(info.IDRank),
      quantityRequire(CaptainSalePrice(info.Rank().requireCharacterPieceUpgradeRank)),
      isBuyCash(info.Rank().requireCashUpgradeRank > 0),
      price(CaptainSalePrice(isBuyCash ? info.Rank().requireCashUpgradeRank : info.Rank().requireCoinUpgradeRank)) {}

ERaise RankOffer::Check() const {
  const CaptainInventory& roster = CaptainInventory::Current();
  const InfoCaptain* info = roster.GetInfoCaptain(captain);
  if (!info || info->IsCaptainMaxRank() || info->IDRank != from) return ERaise::AtTheTop;
  if (roster.PiecesAndSouls(captain) < quantityRequire) return ERaise::LacksResource;
  if (isBuyCash) return Player::Instance->Cash() < price ? ERaise::LacksCash : ERaise::Done;
  return Player::Instance->Coin() < price ? ERaise::LacksCoin : ERaise::Done;
}

ERaise RankOffer::Buy() const {
  if (const ERaise answer = Check(); answer != ERaise::Done) return answer;
  CaptainInventory& roster = CaptainInventory::Current();
  const int own = std::min(roster.GetQuantityCaptainPiece(captain), quantityRequire);
  Trade trade(PlacementLog::Captain);
  trade.Take(isBuyCash ? ECurrency::Cash : ECurrency::Coin, price);
  trade.Take(captain, own).Take(EResourceCaptain::Piece_of_Soul, quantityRequire - own);
  trade.Then([&] { roster.UpgradeRankCaptain(captain); }).Make();
  return ERaise::Done;
}

bool MergeCaptain(ECaptain captain) {
  CaptainInventory& roster = CaptainInventory::Current();
  Trade trade(PlacementLog::Captain);
  trade.Require(!roster.HasCaptain(captain) && MergeCaptainController::CheckRequireCaptain(captain));
  trade.Take(EResourceCaptain::Piece_of_Soul, MergeCaptainController::QuantityPieceNeed(captain));
  trade.Then([&] {
    MergeCaptainController::AddADN(-MergeCaptainController::QuantityADNNeed(captain));
    roster.AddCaptain(captain);
  });
  return trade.Make();
}

}  // namespace ZD
