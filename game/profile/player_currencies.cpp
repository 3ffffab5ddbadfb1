/*
 * Keeps currencies and counters in the store and sends a message when they change. For currencies
 * the stored number is the one that counts, and playerResources mirrors it, filled by
 * LoadCurrencies and updated with each change. AddCurrency is the path that also reports; the
 * plain counters are simply overwritten through Counter::Set.
 */
#include "game/profile/player_currencies.h"

#include <algorithm>
#include <utility>

#include "engine/core/by_enum.h"
#include "game/core/saved.h"
#include "game/profile/messages.h"
#include "game/profile/reports.h"

namespace ZD {

namespace {

// Where an amount is kept, and the message that counters follow.
struct Counter {
  Saved<int> saved;
  const engine::Message<int>& told;

  // Stores before telling, so a listener that reads the amount back gets the new one.
  void Set(int value) const {
    saved.Set(value);
    told.Send(value);
  }
};
const Counter DICE{Saved<int>("PREF_NUMBER_OF_DICE"), Messages::Dice};
const Counter CHIP_JP{Saved<int>("chipjp"), Messages::EVENT_ADD_CHIP};
const Counter GLORY_CHEST{Saved<int>("glory_chest"), Messages::EVENT_ADD_GLORY_CHEST};
const Counter VIP_GLORY_CHEST{Saved<int>("vip_glory_chest"), Messages::EVENT_ADD_VIP_GLORY_CHEST};
const Counter TICKET_WB{Saved<int>("ticket_wb", 3), Messages::EVENT_CHANGE_TICKET_WB};
const Counter RUBIK{Saved<int>("rubikWB"), Messages::EVENT_CHANGE_RUBIK_WB};

// Adds the field of playerResources that mirrors the stored amount.
struct Currency : Counter {
  UserResources PlayerResources::*count;
};
// The rows carry no key and are found by position, so their order must be that of ECurrency.
const engine::ByEnum<ECurrency, Currency> CURRENCIES({
    {{Saved<int>("PREF_USER_INFO_COIN"), Messages::Coin}, &PlayerResources::Coin},
    {{Saved<int>("PREF_USER_INFO_CASH"), Messages::Cash}, &PlayerResources::Cash},
    {{Saved<int>("PREF_USER_INFO_TITANIUM"), Messages::RareMaterial}, &PlayerResources::TitaniumMaterails},
    {{Saved<int>("PREF_USER_INFO_GOLDEN_KEY"), Messages::Golden_Key}, &PlayerResources::GoldenKey},
    {{Saved<int>("PREF_USER_INFO_SILVER_KEY"), Messages::Sliver_Key}, &PlayerResources::SilverKey},
    {{Saved<int>("PREF_USER_INFO_GAS"), Messages::Gas}, &PlayerResources::Gas},
});
const Currency& Of(ECurrency kind) { return CURRENCIES[kind]; }

}  // namespace

void PlayerCurrencies::LoadCurrencies() {
  for (const Currency& currency : CURRENCIES)
    (playerResources.*currency.count).SetQuantity(std::max(0, currency.saved.Get()));
}

// Reads the store, not the mirror; a negative stored value counts as 0.
int PlayerCurrencies::Amount(ECurrency kind) const { return std::max(0, Of(kind).saved.Get()); }

void PlayerCurrencies::AddCurrency(ECurrency kind, int amount, PlacementLog placement) {
  const Currency& currency = Of(kind);
  const int before = Amount(kind);
  // The change keeps the amount asked for next to the real total: spending 80 of 50 has amount
  // -80, before 50 and total 0.
  const CurrencyChange change{kind, amount, before, SumOfCounts(before, amount), placement};
  // Taking the flag also clears it, so it holds back one change only. The kind is tested first, or
  // a change of cash would use up the flag for coins.
  const bool isHeldBack = (kind == ECurrency::Coin && std::exchange(IsHideUpdateUICoinNow, false)) ||
                          (kind == ECurrency::Cash && std::exchange(IsHideUpdateUICashNow, false));
  // Store and mirror are both up to date before the first message goes out. CurrencyChanged is
  // sent even when the counter's own message is held back.
  currency.saved.Set(change.total);
  (playerResources.*currency.count).SetQuantity(change.total);
  if (!isHeldBack) currency.told.Send(change.total);
  Reports::Currency(change);
  Messages::CurrencyChanged.Send(change);
}

void PlayerCurrencies::SetGas(int value) {
  // In 64 bits the difference can't overflow: the lowest int less 5 gas doesn't fit an int and is
  // raised to -INT32_MAX. Upwards no limit is needed, as Gas() is never negative.
  const int64_t amount = std::max<int64_t>(int64_t{value} - Gas(), -INT32_MAX);
  AddCurrency(ECurrency::Gas, static_cast<int>(amount), PlacementLog::None);
}

// Goes around AddCurrency, so neither Reports nor CurrencyChanged hears of it; the gas counter is
// still told.
void PlayerCurrencies::CorrectGas(int value) {
  const Currency& gas = Of(ECurrency::Gas);
  (playerResources.*gas.count).SetQuantity(value);
  gas.Set(value);
}

// Sends the amount that a held-back change left unsent. It doesn't clear the flag, which only the
// next change does.
void PlayerCurrencies::UpdateUICoinNow() const { Messages::Coin.Send(Coin()); }
void PlayerCurrencies::UpdateUICashNow() const { Messages::Cash.Send(Cash()); }

int PlayerCurrencies::Dice() const { return DICE.saved.Get(); }
void PlayerCurrencies::SetDice(int value) { DICE.Set(value); }
int PlayerCurrencies::ChipJP() const { return CHIP_JP.saved.Get(); }
void PlayerCurrencies::SetChipJP(int value) { CHIP_JP.Set(value); }
int PlayerCurrencies::Glory_Chest() const { return GLORY_CHEST.saved.Get(); }
void PlayerCurrencies::SetGlory_Chest(int value) { GLORY_CHEST.Set(value); }
int PlayerCurrencies::Vip_Glory_Chest() const { return VIP_GLORY_CHEST.saved.Get(); }
void PlayerCurrencies::SetVip_Glory_Chest(int value) { VIP_GLORY_CHEST.Set(value); }
int PlayerCurrencies::TicketWB() const {
  // Reading repairs a negative count. The 0 is stored before the message goes out, so a listener
  // that calls this again doesn't set it off once more.
  if (TICKET_WB.saved.Get() < 0) TICKET_WB.Set(0);
  return TICKET_WB.saved.Get();
}
void PlayerCurrencies::SetTicketWB(int value) { TICKET_WB.Set(value); }
int PlayerCurrencies::RubikChest() const { return RUBIK.saved.Get(); }
void PlayerCurrencies::SetRubikChest(int value) { RUBIK.Set(value); }

}  // namespace ZD
