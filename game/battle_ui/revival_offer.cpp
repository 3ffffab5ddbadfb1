#include "game/battle_ui/revival_offer.h"

#include "engine/time/clock.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/item_game_manager.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle/rewards/collect_reward_controller.h"
#include "game/data/config/game_config_manager.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"

namespace ZD::RevivalOffer {

int PriceCash() { return GameConfigManager::CASH_REVIVAL(GameplayManager::Instance->CountRevivalByCash); }

bool CanPayCash() { return !GameplayManager::Instance->isRevivalByDefault && Player::Instance->Cash() >= PriceCash(); }

bool CanPayItems() {
  return !GameplayManager::Instance->isRevivalByItem &&
         Player::Instance->itemInventory.GetQuantity(EItem::Reviral) >= ItemGameManager::RevivalPrice();
}

static void AfterRevival() {
  engine::SetTimeScale(1);
  if (BattleRewards_Campaign::Instance) ++BattleRewards_Campaign::Instance->revivalCount;
  if (CollectRewardController::Instance) ++CollectRewardController::Instance->RevivalCount;
}

static void RevivePaid(float percentHp) {
  GameplayManager& director = *GameplayManager::Instance;
  if (++director.CountRevivalByCash >= GameConfigManager::MaxRevivalByCash()) director.isRevivalByDefault = true;
  director.RevivalTank(percentHp);
  AfterRevival();
}

void GrantForVideo() { RevivePaid(0.5f); }

bool BuyForCash() {
  if (!Trade(PlacementLog::Revival).Require(CanPayCash()).Take(ECurrency::Cash, PriceCash()).Make()) return false;
  RevivePaid(1);
  return true;
}

bool BuyForItems() {
  if (!CanPayItems() || !ItemGameManager::ExcuteItem(EItem::Reviral)) return false;
  GameplayManager::Instance->isRevivalByItem = GameplayManager::Instance->QuantityRevivalByItem > 1;
  AfterRevival();
  return true;
}

}  // namespace ZD::RevivalOffer
