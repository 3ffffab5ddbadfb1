#include "game/battle/pickups/boss_drop_coin.h"

#include "game/battle/effects/pool_manager.h"
#include "game/battle/gameplay_mode.h"
#include "game/battle/pickups/coin_drop_battle.h"
#include "game/battle/pickups/misc_drop_battle.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/battle_ui/test_battle.h"
#include "game/data/rewards/reward_kinds.h"

namespace ZD {
namespace {

struct BossCoins : TestBattle {};

TEST_F(BossCoins, AllReachWhoStandsStillWellBeforeTheResultComes) {
  Begin("1-5");
  Tank().SetImmortaling(true);
  Tank().SetCanShoot(false);  // who falls leaves coins of his own
  const BattleRewards_Campaign& finds = *BattleRewards_Campaign::Instance;
  const int before = finds.TotalCoinReceive();
  BossDropCoin::Instance->DropCoin(500, Tank().transform.Position() + engine::Vec3(2, 9));
  Pass(7);
  EXPECT_TRUE(world.FindAll<CoinDropBattle>().empty());
  EXPECT_EQ(finds.TotalCoinReceive() - before, 500);
}

TEST_F(BossCoins, CountForWhoDrivesOutThroughTheGateAtOnce) {
  Begin("22-8");
  const BattleRewards_Campaign& finds = *BattleRewards_Campaign::Instance;
  const int before = finds.TotalCoinReceive();
  BossDropCoin::Instance->DropCoin(500, Tank().transform.Position());
  Pass(0.5);
  Tank().transform.Move({0, 12});
  GameplayMode::Current()->CompleteZone();
  EXPECT_GE(finds.TotalCoinReceive() - before, 500);
}

TEST_F(BossCoins, WhatFallsOutAtSeaIsFetchedFromTheShore) {
  Begin("15-10");
  Tank().SetImmortaling(true);
  Tank().SetCanShoot(false);
  const engine::Vec3 wreck = world.FindObject("Boss15")->transform.Position();
  Tank().transform.SetPosition(wreck - engine::Vec3(0, 4.2f));
  PoolManager::Instance->GetMisc(wreck).InitReward(std::make_shared<TitaniumPackage>(1));
  Pass(3);
  EXPECT_TRUE(world.FindAll<MiscDropBattle>().empty());
}

}  // namespace
}  // namespace ZD
