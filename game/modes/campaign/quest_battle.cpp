/*
 * Gathers what quests want to know of a campaign battle into one plain value. AtEnd builds on
 * AtStart and adds the result from the rewards, the tank and the session's clock, so it has to run
 * while the battle's singletons still exist.
 */
#include "game/modes/campaign/quest_battle.h"

#include "game/battle/gameplay_manager.h"
#include "game/battle/maps/wave_campaign.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/game_manager.h"
#include "game/profile/player.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

void QuestBattle::Fields(engine::FieldList& f) {
  f("zone", zone)("level", level)("mode", mode)("isWin", isWin)("kills", kills)("coins", coins)("revivals", revivals);
  f("hpShare", hpShare)("seconds", seconds)("hasPrisoners", hasPrisoners)("isHelperPrisioner", isHelperPrisioner);
}

QuestBattle QuestBattle::AtStart() {
  const Player& player = *Player::Instance;
  return {.zone = player.CurrentZone, .level = player.CurrentLevel, .mode = player.CurrentMode};
}

QuestBattle QuestBattle::AtEnd(bool isWin) {
  const BattleRewards_Campaign& rewards = *BattleRewards_Campaign::Instance;
  const auto tank = GameplayManager::Instance->CurrenTank();
  const int prisoners = rewards.Wave().GetQuantityHouse(EHouseMission::HousePrision);
  QuestBattle battle = AtStart();
  battle.isWin = isWin;
  battle.kills = rewards.TotalKillEnemy();
  battle.coins = rewards.TotalCoinReceive();
  battle.revivals = rewards.revivalCount;
  // Without a tank the share is 0. A tank with 50 of 200 points gives 0.25.
  battle.hpShare = tank ? tank->CurrentHp() / tank->HP() : 0;
  battle.seconds = GameManager::Instance->TotalSecond_SessionBattle;
  battle.hasPrisoners = prisoners > 0;
  // The first condition matters on a map without prisons: there 0 >= 0 would report a rescue that
  // never took place.
  battle.isHelperPrisioner =
      prisoners > 0 && rewards.missionCampaignStatistics.GetProgress(EHouseMission::HousePrision) >= prisoners;
  return battle;
}

}  // namespace ZD
