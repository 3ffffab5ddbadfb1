/*
 * Prices the player's next talent upgrade and buys it. All of it hangs on NextNumber, which counts
 * from 1: after 4 upgrades the next is number 5, and that number picks both the cost and the
 * talent.
 */
#include "game/garage/talents/talent_upgrade.h"

#include "game/data/tables/talents.h"
#include "game/garage/messages.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/profile/upgrade_sale.h"

namespace ZD {

static int NextNumber() { return Player::Instance->talents.TotalTimesUpgrade() + 1; }

std::optional<TalentUpgrade> TalentUpgrade::Next() {
  const CostTalents* cost = Tables::costTalent->GetCost(NextNumber());
  if (!cost) return {};
  return TalentUpgrade{UpgradeSale::Price(EUpgrade::Talent, static_cast<int>(cost->amount)), cost->levelPlayer,
                       !TalentService::CanUpgradeTalent(cost->level)};
}

bool TalentUpgrade::IsWaiting() {
  const int number = NextNumber();
  return TalentService::CanUpgradeTalent(number) &&
         Player::Instance->Coin() >= static_cast<int>(Tables::costTalent->GetCost(number)->amount);
}

std::optional<ETalentType> TalentUpgrade::Buy() {
  Player& player = *Player::Instance;
  const std::optional<TalentUpgrade> next = Next();
  // Chosen before paying, because AddTalent moves NextNumber on to the following upgrade.
  const std::optional<ETalentType> type =
      Tables::talentUpgradeOrderLifetime->GetTalentUpgrade(NextNumber(), player.talents.All());
  if (!next || next->isLocked || !type) return {};
  Trade trade(PlacementLog::Talent);
  trade.Take(ECurrency::Coin, next->price).Then([&] {
    // AddTalent takes the new level, not a step: from level 2 it is given 3. The captures are
    // references, so Make has to run before Buy returns.
    player.AddTalent(*type, player.talents.GetLevelTalent(*type) + 1);
  });
  if (!trade.Make()) return {};
  if (type == ETalentType::TimeReward) Messages::EVENT_TALENT_TIME_REWARD_UPGRADE.Send();
  return type;
}

}  // namespace ZD
