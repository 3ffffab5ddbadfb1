/*
 * A trade is built up by chained calls that record conditions, prices, pieces, rewards and steps;
 * the player's things stay untouched until Make. Make checks all of it, closes the trade, lets
 * Exchange pay, remove pieces, hand out rewards and run the steps in that order, and then saves. A
 * price reaches the player through a Purse, two closures over one count, so that currencies,
 * scrolls, fragments and event items are handled alike.
 */
#include "game/profile/trade.h"

#include <algorithm>
#include <cmath>

#include "engine/core/log.h"
#include "game/data/rewards/package.h"
#include "game/profile/player.h"

namespace ZD {

namespace {

// The inventory is captured by reference, so a purse must not outlive the player. The placement is
// dropped, as these inventories are changed without one.
template <class Kind>
Purse PurseIn(CountInventory<Kind>& inventory, Kind kind) {
  return {[&inventory, kind] { return inventory.GetQuantity(kind); },
          [&inventory, kind](int change, PlacementLog) { inventory.AddQuantity(kind, change); }};
}

// The player has paid: a step that fails mustn't cost them the others.
void Try(const std::function<void()>& step) {
  try {
    step();
  } catch (...) {
    engine::LogException("a step of a trade");
  }
}

}  // namespace

Purse PurseOf(ECurrency kind) {
  return {[kind] { return Player::Instance->Amount(kind); },
          [kind](int change, PlacementLog placement) { Player::Instance->AddCurrency(kind, change, placement); }};
}
Purse PurseOf(EScroll kind) { return PurseIn(Player::Instance->scrollInventory, kind); }
Purse PurseOf(EVehicleId fragmentsOf) { return PurseIn(Player::Instance->fragmentInventory, fragmentsOf); }
Purse PurseOf(EItemEventGenerality kind) { return PurseIn(Player::Instance->itemEventGeneralityInventory, kind); }

// Halves go to the even neighbour in the default rounding mode: 5 at 0.5 is 2.5 and gives 2. 1 at
// 0.5 would round to 0, and the max lifts it to 1.
int ReducedPrice(int price, float reduction) {
  if (price <= 0) return price;
  return std::max(1, static_cast<int>(std::nearbyint((1 - reduction) * static_cast<float>(price))));
}

// Once closed, a trade stays closed: a later true doesn't open it again.
Trade& Trade::Require(bool isSo) {
  isOpen = isOpen && isSo;
  return *this;
}

Trade& Trade::TakeFrom(PurseId id, Purse purse, int amount) {
  if (amount < 0) engine::LogError("a price below nothing: " + std::to_string(amount));
  // Amounts of one kind are summed in one entry. Kept apart, prices of 2 and 1 would each pass
  // against a count of 2.
  const auto same = std::ranges::find(prices, id, &Price::id);
  if (same != prices.end())
    same->amount += amount;
  else
    prices.push_back({id, std::move(purse), amount});
  return Require(amount >= 0);
}

Trade& Trade::Take(std::shared_ptr<EquipmentResource> piece) {
  // A null piece or a repeated one closes the trade. The null is still stored, but CanMake looks
  // at isOpen first and so doesn't dereference it.
  Require(piece && std::ranges::find(pieces, piece) == pieces.end());
  pieces.push_back(std::move(piece));
  return *this;
}

Trade& Trade::Give(const BasePackage& reward) {
  rewards.push_back(reward.Copy());
  return *this;
}
Trade& Trade::Give(const Package& bundle) { return Give(bundle.GetAvaiablePackages()); }
Trade& Trade::Give(const PackageList& list) {
  for (const auto& reward : list)
    if (reward) Give(*reward);
  return *this;
}

Trade& Trade::Then(std::function<void()> step) {
  steps.push_back(std::move(step));
  return *this;
}

bool Trade::CanMake() const {
  const Player& player = *Player::Instance;
  // The inventory must still hold this very object under its Id; an equal piece won't do.
  auto isOwned = [&](const auto& piece) { return player.equipmentInventory.GetEquipment(piece->Id) == piece; };
  return isOpen && std::ranges::none_of(prices, &Price::IsLacking) && std::ranges::all_of(pieces, isOwned);
}

bool Trade::LacksIn(PurseId id) const {
  const auto price = std::ranges::find(prices, id, &Price::id);
  return price != prices.end() && price->IsLacking();
}

// The store keeps all changes of a frame together or not at all.
bool Trade::Make() {
  if (!CanMake()) return false;
  // Closed before the exchange, so that a step calling Make on this trade again gets false.
  isOpen = false;
  Player& player = *Player::Instance;
  player.equipmentInventory.SaveOnceAfter([&] {
    Exchange();
    player.SaveData();
  });
  return true;
}

void Trade::Exchange() {
  // The cast loses nothing, since CanMake has just found the amount to be no more than an int
  // count.
  for (const Price& price : prices)
    if (price.amount > 0) price.purse.add(-static_cast<int>(price.amount), placement);
  for (const auto& piece : pieces) piece->Remove();
  for (const auto& reward : rewards)
    Try([&] {
      for (const auto& drawn : reward->GeneratePackage()->GetRandomizedPackages()) {
        drawn->Receive(placement);
        // Noted after Receive, so a reward that threw isn't shown as given.
        given.push_back(drawn);
      }
    });
  for (const auto& step : steps) Try(step);
}

}  // namespace ZD
