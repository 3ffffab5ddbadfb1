/*
 * Shares among the offers the way from a tap to the reward: check, video unless the offer is free,
 * payment, then word to the caller.
 */
#include "game/services/offers/ads_rw_item.h"

#include "engine/time/format.h"
#include "game/core/clock/timer_system.h"
#include "game/core/utils/time_texts.h"
#include "game/services/ads/ads_manager.h"

namespace ZD {

void AdsRwItem::AdsRevice(engine::Vec2 from, engine::Reply<> paid) {
  if (!Noti()) return;
  const engine::Reply<> pay(this, [this, from, paid] {
    // Paying comes first, so that a row redrawn by paid() reads the changed counters.
    Pay(from);
    paid();
  });
  if (IsFree())
    pay();
  else
    AdsManager::ShowVideo(pay, Placement());
}

std::string AdsRwItem::Progress(int done, int limit) { return engine::Format("{0}/{1}", done, limit); }

std::string AdsRwItem::TimeToNextDay() {
  const engine::Date now = TimerSystem::Instance->UTCNowServer();
  return Helper::TimeToString_HMS(now.NextMidnight() - now);
}

}  // namespace ZD
