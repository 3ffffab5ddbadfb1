#include "game/battle_ui/revival_offer.h"

#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/data/config/game_config_manager.h"
#include "game/modes/rewards/battle_rewards_campaign.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"

namespace ZD::RevivalOffer {

int PriceCash() { return GameConfigManager::CASH_REVIVAL(GameplayManager::Instance->CountRevivalByCash); }
int PriceItems() { return GameplayManager::Instance->QuantityRevivalByItem > 0 ? 3 : 1; }

bool CanPayCash() { return !GameplayManager::Instance->isRevivalByDefault && Player::Instance->Cash() >= PriceCash(); }

bool CanPayItems() {
  return !GameplayManager::Instance->isRevivalByItem &&
         Player::Instance->itemInventory.GetQuantity(EItem::Reviral) >= PriceItems();
}

static void Revive() {
  engine::SetTimeScale(1);
  GameplayManager::Instance->RevivalTank(1);
  if (BattleRewards_Campaign::Instance) ++BattleRewards_Campaign::Instance->revivalCount;
}

bool BuyForCash() {
  if (!Trade(PlacementLog::Revival).Require(CanPayCash()).Take(ECurrency::Cash, PriceCash()).Make()) return false;
  GameplayManager& director = *GameplayManager::Instance;
  if (++director.CountRevivalByCash >= GameConfigManager::MaxRevivalByCash()) director.isRevivalByDefault = true;
  Revive();
  return true;
}

bool BuyForItems() {
  auto use = [] { Player::Instance->AddItem(EItem::Reviral, -1, PlacementLog::Revival); };  // which takes the price
  if (!Trade(PlacementLog::Revival).Require(CanPayItems()).Then(use).Make()) return false;
  GameplayManager::Instance->isRevivalByItem = GameplayManager::Instance->QuantityRevivalByItem > 1;
  Revive();
  return true;
}

}  // namespace ZD::RevivalOffer
