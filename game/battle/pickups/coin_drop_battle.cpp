#include "game/battle/pickups/coin_drop_battle.h"

#include <utility>

#include "engine/core/object.h"
#include "engine/time/curve.h"
#include "game/battle/effects/pool_manager.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle/rewards/collect_reward_controller.h"
#include "game/core/sound/sound_manager.h"
#include "game/units/battle_targets.h"
#include "game/units/game_unit.h"

namespace ZD {

static const engine::Registered<CoinDropBattle> registered;

void CoinDropBattle::Fields(engine::FieldList& f) {
  RewardsInGame::Fields(f);
  f("audioDrop", audioDrop)("audioEatCoin", audioEatCoin);
}

void CoinDropBattle::InitCoin(int coins) {
  totalCoinReceive = coins;
  SoundManager::PlaySoundEatCoin(audioDrop);
  JumpAside(0.45f, {0, 0.2f}, {0.6f, 0.8f});
}

void CoinDropBattle::InitBossCoin(int coins, const engine::Vec3& endPosition, float jumpForce, float flightTime) {
  totalCoinReceive = coins;
  JumpTo(endPosition, jumpForce, flightTime, engine::EEase::OutQuad);
}

void CoinDropBattle::Excute() {
  SoundManager::PlaySoundEatCoin(audioEatCoin);
  const int coins = std::exchange(totalCoinReceive, 0);
  if (BattleRewards_Campaign::Instance)
    BattleRewards_Campaign::Instance->UpdateCoin(coins);
  else
    PoolManager::Instance->ShowTextDropCoin(coins, BattleTargets::Current().Vehicle->transform.Position());
  if (CollectRewardController::Instance) CollectRewardController::Instance->UpdateCoin(coins);
}

}  // namespace ZD
