/*
 * Counts the campaign's levels, times an offer from its first load, and rations the one that
 * follows defeats, keeping both records in saved values.
 */
#include "game/shop/offers/offer_rules.h"

#include "game/core/clock/server_time.h"
#include "game/core/utils/time_texts.h"
#include "game/data/tables/data_zone.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"

namespace ZD {

int LevelsReached() {
  const Player& player = *Player::Instance;
  return Tables::zone->GetWaveCountTotal(player.MaxUnlockedZone, player.MaxUnlockedLevel);
}

void OfferTime::Load() {
  // The default of -1 means never started; later loads keep the saved end.
  if (saved.Get() < 1) saved.Set(ServerTime::In(engine::TimeSpan(days, 0, 0).TotalSeconds()));
  end = saved.Get();
}

double OfferTime::SecondsLeft() const { return end ? ServerTime::SecondsUntil(*end) : 0; }

std::string OfferTime::Text() const {
  return end ? Helper::TimeToString_HMS_TWO(engine::TimeSpan::FromSeconds(SecondsLeft())) : "";
}

bool DefeatPush::Take() const {
  // A period below 1 would divide by zero, so the shipped one steps in.
  const int every = period() < 1 ? period.shipped : period();
  if (shown.Get() >= most() || UserInfo::GetCountLoseConstant() % every != 0) return false;
  shown.Set(shown.Get() + 1);
  return true;
}

}  // namespace ZD
