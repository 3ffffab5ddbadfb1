/*
 * Pays in one trade and sends both messages only after Make(), so that listeners count what the
 * player has by then.
 */
#include "game/events/season/event_gifts.h"

#include "game/events/season/data_event_generality.h"
#include "game/events/season/messages.h"
#include "game/profile/messages.h"
#include "game/profile/trade.h"

namespace ZD {

PackageList GiveForEvent(const PackageList& rewards, PlacementLog placement) {
  Trade trade(placement);
  trade.Give(rewards).Make();
  Messages::EVENT_ADD_ITEM_EVENT.Send();
  Messages::EVENT_CHECK_NOTIFY.Send(SEASON_ITEM);
  return trade.Given();
}

}  // namespace ZD
