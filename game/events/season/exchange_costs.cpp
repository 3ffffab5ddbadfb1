/*
 * Checks, shows and takes the costs of an exchange, which are written as reward packages. CostOf()
 * is the gate: it pairs what the player owns with what is needed, or answers nothing when a
 * package can't be a cost. The check, the text and the taking all go through it, so they agree on
 * what counts. Callers check first and take afterwards, because MinusPackageRequire() doesn't look
 * at whether there is enough.
 */
#include "game/events/season/exchange_costs.h"

#include <algorithm>
#include <optional>

#include "game/core/utils/amount_text.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/events/season/config_drop_resources_event.h"
#include "game/events/season/data_event_generality.h"
#include "game/events/season/ui/season_windows.h"
#include "game/profile/player.h"
#include "game/ui/dialog/notices.h"

namespace ZD::LoadPackage {

namespace {

struct Cost {
  int owned, needed;
};
// A null package fails both casts and so is no cost. Money other than coins and cash ends the same
// way, since it is no event item either.
std::optional<Cost> CostOf(const BasePackage* cost) {
  const Player& player = *Player::Instance;
  if (auto* money = dynamic_cast<const CurrencyPackage*>(cost)) {
    if (money->type == EMoney::Coin) return Cost{player.Coin(), money->quantity};
    if (money->type == EMoney::Cash) return Cost{player.Cash(), money->quantity};
  }
  auto* item = dynamic_cast<const EventGeneralityPackage*>(cost);
  if (!item || (item->itemType != SEASON_ITEM && !std::ranges::count(CAMPAIGN_ITEMS, item->itemType))) return {};
  return Cost{player.itemEventGeneralityInventory.GetQuantity(item->itemType), item->quantity};
}

}  // namespace

bool HasEnoughQuantity(const BasePackage* package) {
  const std::optional<Cost> cost = CostOf(package);
  // Owning exactly the amount is enough: 50 of 50 passes, 49 doesn't.
  return cost && cost->owned >= cost->needed;
}

std::string ConvertStringCompareRequirePackage(const BasePackage* package) {
  const std::optional<Cost> cost = CostOf(package);
  return cost ? OwnedText(cost->owned, cost->needed) : "";
}

void MinusPackageRequire(const BasePackage* package, PlacementLog placement) {
  // Past this line money can only be coins or cash, which is why the choice below needs no third
  // case.
  if (!CostOf(package)) return;
  Player& player = *Player::Instance;
  if (auto* money = dynamic_cast<const CurrencyPackage*>(package))
    money->type == EMoney::Cash ? player.AddCash(-money->quantity, placement)
                                : player.AddCoin(-money->quantity, placement);
  if (auto* item = dynamic_cast<const EventGeneralityPackage*>(package))
    player.itemEventGeneralityInventory.AddQuantity(item->itemType, -item->quantity);
}

std::shared_ptr<BasePackage> GetPackageRequireNotEnoughExchange(const PackageList& costs) {
  // Something that is no cost counts as not enough and is returned too. An empty list gives
  // nullptr, as if all were affordable.
  for (const std::shared_ptr<BasePackage>& cost : costs)
    if (!HasEnoughQuantity(cost.get())) return cost;
  return nullptr;
}

void HandleUI_NotEnoughItemRequire(const BasePackage* cost) {
  // CostOf() isn't asked here: money that isn't cash gets the coin notice, and a package that is
  // neither money nor an event item shows nothing.
  if (auto* money = dynamic_cast<const CurrencyPackage*>(cost))
    return ShowPopupNotEnoughCurrency(money->type == EMoney::Cash);
  // The season's item leads to its packs, other items to the sale of lost post.
  if (auto* item = dynamic_cast<const EventGeneralityPackage*>(cost))
    AskPlayer(GetDataEventGenerality().itemConfig.NotEnoughItem(item->itemType),
              item->itemType == SEASON_ITEM ? ShowUIPackIAPEvent : ShowLostPostSale);
}

}  // namespace ZD::LoadPackage
