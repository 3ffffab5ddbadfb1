#include "game/modes/campaign/campaign_payout.h"

#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/game_mode.h"
#include "game/data/data_system.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/data/tables/level_tables.h"
#include "game/events/season/config_drop_resources_event.h"
#include "game/events/season/event_quests.h"
#include "game/garage/profile/avatar_quest_controller.h"
#include "game/profile/player.h"
#include "game/rewards/quests/daily_quest_manager.h"
#include "game/rewards/week/quest_7_days_controller.h"
#include "game/shop/sales/weekend/event_sale_coin_controller.h"
#include "game/shop/starter_pack/pack_controller.h"
#include "game/shop/vehicle_pack/pack_vehicle_fixed_context.h"

namespace ZD {

static void ReceiveExp(CampaignPayout& payout) {
  Player& player = *Player::Instance;
  if (player.Level() >= DataSystem::PlayerMaxLevel()) return;
  const float exp = Tables::dataExpWin->GetExp(player.CurrentZone, player.CurrentLevel, player.CurrentMode);
  if (exp <= 0) return;
  payout.rewards.insert(payout.rewards.begin(), std::make_shared<CommonPackage>(ECommon::Exp, exp));
  const int before = player.Level();
  player.SetExp(player.Exp() + exp);
  payout.newLevels = player.Level() - before;
}

CampaignPayout CampaignPayout::Receive(bool isWin) {
  CampaignPayout payout{BattleRewards_Campaign::Instance->GetPackagesEndBattle()};
  for (const auto& reward : payout.rewards) reward->Receive(PlacementLog::EndGame_Campaign);
  if (const auto& season = BattleRewards_Campaign::Instance->resourcesEvent) season->ReceiveRewardsInBattle();
  if (isWin) {
    ReceiveExp(payout);
    DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::PLAY_CAMPAIGN_COUNTER_2, 1);
  }
  if (!isWin) PackController::SetPlayerFistDie();
  PackVehicleFixedContext::Current().CanUnlockPack(!isWin);
  if (!isWin) EventSaleCoinController::Current().UpdateConditionShowPopup();
  ReportToEventQuests(E_EventQuestType::Kill_Enemy_Campaign, 0);
  if (IsMode(EModeGamePlay::CAMPAIGN)) ReportToEventQuests(E_EventQuestType::Play_Campaign, 1);
  AvatarQuestController::Current().CheckCompleteQuest(QuestBattle::AtEnd(isWin));
  Player::Instance->LogEventEndGame(isWin);
  if (isWin) Player::Instance->CompleteLevel();
  // After that, so that a quest for the zone sees it passed.
  Quest7DaysController::Current().UpdateKillCount(BattleRewards_Campaign::Instance->TotalKillEnemy());
  Player::Instance->SaveData();
  return payout;
}

}  // namespace ZD
