/*
 * Keeps a saved count for each exchange row and derives from it, and from what the player owns,
 * whether the row can still be traded. A trade checks the state, takes the costs, raises and saves
 * the count, and only then gives the reward and tells listeners. A reset writes the record alone,
 * so the counts in memory stay as they were until the next load.
 */
#include "game/events/season/exchange_ledger.h"

#include <algorithm>

#include "game/captains/captain_ware.h"
#include "game/core/saved_record.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/events/season/event_generaity_context.h"
#include "game/events/season/event_gifts.h"
#include "game/events/season/exchange_costs.h"
#include "game/events/season/messages.h"
#include "game/garage/profile/avatar_quest_controller.h"
#include "game/garage/profile/frame_info.h"
#include "game/profile/player.h"
#include "game/services/analytics/analytics.h"

namespace ZD {

static auto Ledger() { return SavedRecord<engine::Map<int, int>>(GetDataEventGenerality().keyExchangeRewardYear); }

// A skin counts also while it waits for its captain or vehicle.
static bool IsOwned(const BasePackage* reward) {
  // The reward may be null: each dynamic_cast of a null pointer gives null again, so the answer
  // falls through to false.
  if (const auto ware = reward ? CaptainWare::Of(*reward) : std::nullopt) return ware->CanUse() || ware->IsWaiting();
  if (const auto* vehicle = dynamic_cast<const TankPackage*>(reward)) return Player::Instance->HasTank(vehicle->baseID);
  if (const auto* avatar = dynamic_cast<const AvatarPack*>(reward))
    return AvatarQuestController::Current().IsUnlockAvatar(avatar->idAvatar);
  const auto* frame = dynamic_cast<const FramePack*>(reward);
  return frame && FrameInfo::Current().IsUnlock(frame->idFrame);
}

void ExchangeLedger::LoadDataEventExchange() {
  progressExchangeRewards = Ledger().Get();
  const size_t known = progressExchangeRewards.Size();
  // The subscript adds an entry for a row the record lacks and leaves known counts alone. If the
  // size has grown, there is something new to save.
  for (const DatExchangeReward& row : GetDataEventGenerality().dataExchangeRewards) progressExchangeRewards[row.index];
  if (progressExchangeRewards.Size() > known) Ledger().Set(progressExchangeRewards);
}

void ExchangeLedger::ResetNewSeason() { Ledger().Set({}); }

int ExchangeLedger::GetCounterExchange(const DatExchangeReward& row) const {
  const int* times = progressExchangeRewards.Find(row.index);
  return times ? *times : 0;
}

EClaimState ExchangeLedger::GetStateExchangeRewards(const DatExchangeReward& row) const {
  // Either reason is enough: 3 trades of 3 close a row, and an owned reward closes it even at 0.
  if (GetCounterExchange(row) >= row.counterExchage || IsOwned(row.GetRewardsExchange().get()))
    return EClaimState::Claimed;
  return row.CanExchangeRewards() ? EClaimState::Avaiable : EClaimState::Unavaiable;
}

bool ExchangeLedger::CanExchangeItem() const {
  return std::ranges::any_of(GetDataEventGenerality().dataExchangeRewards,
                             [this](const auto& row) { return GetStateExchangeRewards(row) == EClaimState::Avaiable; });
}

PackageList ExchangeLedger::ExchangeRewards(const DatExchangeReward& row) {
  const auto reward = row.GetRewardsExchange();
  // An empty answer means that no trade took place: this returns before a cost is taken or a count
  // raised.
  if (!reward || !Season().IsExchangeOpen() || GetStateExchangeRewards(row) != EClaimState::Avaiable) return {};
  for (const auto& cost : row.GetPackageRequire()) LoadPackage::MinusPackageRequire(cost.get(), PlacementLog::Event);
  ++progressExchangeRewards[row.index];
  Ledger().Set(progressExchangeRewards);
  PackageList given = GiveForEvent({reward});
  Messages::EVENT_EXCHANGE_ITEM_EVENT.Send();
  Analytics::LogExchangeEventNoel(row.index);
  return given;
}

std::shared_ptr<BasePackage> ExchangeLedger::GetCurrencyFinishEvent(int items) {
  // At 100 coins an item, 7 items come to 700 coins.
  return std::make_shared<CurrencyPackage>(EMoney::Coin, items * COINS_FOR_ITEM);
}

}  // namespace ZD
