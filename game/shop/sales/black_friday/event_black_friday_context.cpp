/*
 * Keeps which of the three packs are bought and tells when their offer is over. It has no clock of
 * its own: opening, closing and time left come from the Black Friday shop. A purchase passes from
 * the grant to BuyPack, and EndEventBlackFridays is raised when the shop ends or the last pack is
 * bought.
 */
#include "game/shop/sales/black_friday/event_black_friday_context.h"

#include <algorithm>

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "game/core/clock/timer_system.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/game_config_manager.h"
#include "game/shop/sales/black_friday/event_shop_blackfriday_controller.h"
#include "game/shop/store/product_grant.h"

namespace ZD {

namespace {

using Offer = EventBlackFridayContext;
using EPack = Offer::EPackBlackFriday;

// Marks are saved under the enumerator's name, so renaming one would forget its purchase.
const Saved<bool> BOUGHT("pack_black_friday_");

const ProductGrant grant("event_backfriday_", [](const BoughtProduct& bought) {
  // Product numbers start at 1 and the enum at 0: number 3 is Black_Friday_3, whose value is 2.
  // ProductOf adds the 1 back.
  Offer::Current().BuyPack(EPack(bought.Number() - 1));
  bought.ClaimRewardBase();
});

EventShopBlackfridayController& Shop() { return EventShopBlackfridayController::Current(); }

bool AreAllBought() {
  return std::ranges::all_of(engine::ENUM_NAMES<EPack>, [](auto pack) { return Offer::IsBuyPack(EPack(pack.value)); });
}

}  // namespace

Offer::EventBlackFridayContext(engine::World&) {
  Shop().OnEndEvent.Add(this, [this] { EndEventBlackFridays.Raise(); });
}

Offer& Offer::Current() { return engine::World::Current().Part<Offer>(); }

std::string Offer::ProductOf(EPack pack) {
  return GameConfigManager::Product("event_backfriday_" + std::to_string(static_cast<int>(pack) + 1));
}

bool Offer::IsBuyPack(EPack pack) { return BOUGHT.Of(engine::NameOf(pack)).Get(); }

void Offer::BuyPack(EPack pack) {
  BOUGHT.Of(engine::NameOf(pack)).Set(true);
  if (AreAllBought()) EndEventBlackFridays.Raise();
}

bool Offer::IsEndEvent() { return !Shop().IsOpen() || AreAllBought(); }

bool Offer::CanShowFirstPopup() {
  // The exchange must stay last, or a call on an old day or after the end would use up the one
  // showing.
  return TimerSystem::Instance->IsNewDays && !IsEndEvent() && !std::exchange(wasShown, true);
}

// While the shop waits, SecondsLeft counts to its start, so that time is not given as time to buy.
double Offer::TimeCoolDown() { return Shop().IsOpen() ? Shop().SecondsLeft() : 0; }

std::string Offer::ConvertTimeCooldown() {
  return engine::Format("{0}: {1}", engine::Translate("daily_pack_time_left"),
                        Helper::TimeToString_HMS(engine::TimeSpan::FromSeconds(TimeCoolDown())));
}

}  // namespace ZD
