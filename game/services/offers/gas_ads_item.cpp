/*
 * Counts the videos watched for gas in the server's day and pays the gas. The player's data hold a
 * counter and the time of the last video; nothing resets the counter at midnight, it is just read
 * as 0 once that day is over.
 */
#include "game/services/offers/gas_ads_item.h"

#include "game/core/clock/server_time.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/reward_type.h"
#include "game/profile/player_data_manager.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/ui/rewards/show_rewards.h"

namespace ZD {

using GameConfigManager::LIMIT_BUY_GAS_BY_WATCH_AD;
using GameConfigManager::QUANTITY_BUY_GAS_BY_WATCH_AD;

static const AdsOffer<GasAdsItem> registered;

static int WatchedToday() {
  const engine::Date last = engine::Date::FromUnix(PlayerDataManager::GetLastDayWatchAdBuyGasNew());
  // After a last video at 23:50 the counter holds for ten minutes more, then the result is 0.
  return ServerTime::Now() >= last.NextMidnight() ? 0 : PlayerDataManager::GetWatchedCounterAdBuyGas();
}

int GasAdsItem::GetRemainingToday() { return LIMIT_BUY_GAS_BY_WATCH_AD - WatchedToday(); }

void GasAdsItem::Receive(PlacementLog placement, engine::Vec2 from) {
  // The counter must be written before the time: with the new time already saved, yesterday's 4
  // would pass for today's and become 5.
  PlayerDataManager::SetWatchedCounterAdBuyGas(WatchedToday() + 1);
  PlayerDataManager::SetLastDayWatchAdBuyGasNew(ServerTime::Now().UnixSeconds());
  DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::BUY_OR_WATCH_VID_GAS, 1);
  Utils::ReceiveReward(ERewardType::Gas, QUANTITY_BUY_GAS_BY_WATCH_AD, from, placement);
}

int GasAdsItem::Amount() const { return QUANTITY_BUY_GAS_BY_WATCH_AD; }
std::string GasAdsItem::Count() const { return Noti() ? Progress(WatchedToday(), LIMIT_BUY_GAS_BY_WATCH_AD) : ""; }
void GasAdsItem::Pay(engine::Vec2 from) { Receive(PlacementLog::ADS, from); }

}  // namespace ZD
