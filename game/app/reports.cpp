#include "game/profile/reports.h"

#include <optional>

#include "engine/core/by_enum.h"
#include "game/battle/gameplay_manager.h"
#include "game/battle/rewards/battle_rewards_campaign.h"
#include "game/core/game_manager.h"
#include "game/core/saved.h"
#include "game/data/tables/data_zone.h"
#include "game/events/season/event_quests.h"
#include "game/garage/profile/frame_info.h"
#include "game/profile/player.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/rewards/week/quest_7_days_controller.h"
#include "game/services/analytics/analytics.h"
#include "game/vehicle/base_tank.h"

namespace ZD {

static void AdvanceFrameQuests(const CurrencyChange& change) {
  using enum EConditionalQuestFrame;
  const int spent = change.before - change.total;
  if (spent <= 0) return;
  if (change.kind == ECurrency::Coin) FrameInfo::Current().UpdateQuest(Spend_Coin, spent, TypeUpdateQuest::BONUS);
  if (change.kind == ECurrency::Gas) FrameInfo::Current().UpdateQuest(Spend_Gas, spent, TypeUpdateQuest::BONUS);
  if (change.kind == ECurrency::Cash)
    FrameInfo::Current().UpdateQuest(Spend_Cash, -change.amount, TypeUpdateQuest::BONUS);
}

static void AdvanceEventQuests(const CurrencyChange& change) {
  using enum E_EventQuestType;
  if (change.amount >= 0) return;
  if (change.kind == ECurrency::Gas) ReportToEventQuests(Spend_Gas, change.before - change.total);
  if (change.kind == ECurrency::Cash) ReportToEventQuests(Spend_Cash, -change.amount);
  if (change.kind == ECurrency::Titanium) ReportToEventQuests(Spend_Titanium, -change.amount);
}

void Reports::Currency(const CurrencyChange& change) {
  using enum ResourceLog;
  static constexpr engine::ByEnum<ECurrency, std::optional<ResourceLog>> LOGS(
      {Coin_Change, Cash_Change, Titanium_Change, GoldenKey_Change, SilverKey_Change, {}});
  const auto [kind, amount, before, total, placement] = change;
  AdvanceFrameQuests(change);
  AdvanceEventQuests(change);
  if (LOGS[kind]) Analytics::LogChangeResource(*LOGS[kind], placement, total, amount);
  if (kind == ECurrency::Coin) Quest7DaysController::Current().UpdateTotalCoin(amount);
  if (kind == ECurrency::Cash) Quest7DaysController::Current().UpdateTottalCash(amount);
  if (kind == ECurrency::Coin)
    amount < 1 ? Analytics::LogSpentCoin(placement, -amount) : Analytics::LogEarnCoin(placement, amount);
  if (kind != ECurrency::Cash) return;
  if (amount >= 0) return Analytics::LogEarnGem(placement, amount);
  Analytics::LogSpentGem(placement, -amount);
  DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::PAY_CASH_200, -amount);
}

void Reports::Revivals(int before, int change, PlacementLog placement) {
  Analytics::LogChangeResource(ResourceLog::Reviral_Change, placement, before, change);
}
void Reports::Merges(int count) { DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::MERGE_EQUIPMENT, count); }
void Reports::Arpu() { Analytics::LogArpu(); }
void Reports::UnreadableEventItems() { Analytics::LogNonFatals("Error Event Summer: its items can't be read"); }

void Player::LogEventUnlockLevel() const {
  const int level = Tables::zone->GetWaveCountTotal(MaxUnlockedZone, MaxUnlockedLevel);
  Analytics::SetUserProperty("current_level", std::to_string(level));
}

void Player::LogEventLevelPlay() const {
  Analytics::LogLevelPlay(Tables::zone->GetWaveCountTotal(CurrentZone, CurrentLevel));
}

static void KeepBestAttack() {
  static const Saved<float> BEST_ATTACK("ATK_MAX_NEW");
  if (!GameplayManager::Instance || !GameplayManager::Instance->CurrenTank()) return;
  const float attack = GameplayManager::Instance->CurrenTank()->Damage();
  if (attack > BEST_ATTACK.Get()) BEST_ATTACK.Set(attack);
}

void Player::LogEventEndGame(bool isWin) const {
  const EndGameParameter endGame{
      .number_revival = BattleRewards_Campaign::Instance ? BattleRewards_Campaign::Instance->revivalCount : 0,
      .idTank = static_cast<int>(GetCurrentTank()->GetVehicleId()),
      .typeMode = static_cast<int>(CurrentMode),
      .timePlay = GameManager::Instance->TotalSecond_SessionBattle,
      .atk = TotalAtk,
      .hp = TotalHp};
  const int level = Tables::zone->GetWaveCountTotal(CurrentZone, CurrentLevel);
  isWin ? Analytics::LogEndGameWinCampaign(level, endGame) : Analytics::LogEndGameLoseCampaign(level, endGame);
  KeepBestAttack();
}

}  // namespace ZD
