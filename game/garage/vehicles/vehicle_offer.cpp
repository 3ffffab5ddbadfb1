/*
 * Decides by which way a vehicle can be had now, and carries out the ways that need no shop or
 * videos. Of reads the profile and the vehicle's terms; Take then pays and adds the vehicle in one
 * Trade.
 */
#include "game/garage/vehicles/vehicle_offer.h"

#include <algorithm>

#include "game/data/config/game_config_manager.h"
#include "game/data/data_system.h"
#include "game/data/tables/vehicles.h"
#include "game/profile/player.h"
#include "game/profile/trade.h"
#include "game/shop/store/product_grant.h"

namespace ZD {

static constexpr int DESERT_PATROL_CASH = 500;  // while videos don't unlock it

// The rewards are received whether or not a window still awaits the purchase; only the showing
// differs.
static const ProductGrant grant("unlock_vehicle_", [](const BoughtProduct& bought) {
  const PackageList rewards = bought.TableBundle();
  for (const auto& reward : rewards) reward->Receive(PlacementLog::Unlock_Vehicle);
  if (!bought.isAwaited) bought.Show(rewards);  // else the garage does
});

// The first match wins, so an owned vehicle never gets another offer, and the special cases come
// before the general terms.
VehicleOffer VehicleOffer::Of(const Data::BaseTank& vehicle) {
  using enum EVehicleId;
  const EVehicleId id = vehicle.VehicleId;
  const UnlockVehicleCondition& terms = vehicle.unlockConditions;
  if (Player::Instance->HasTank(id)) return {id, EWay::Owned};
  if (id == JEEP) return {id, EWay::Reached};
  if (id == FROSTBITE) return {id, EWay::Event};
  if (id == DESERT_PATROL_VEHICLE && GameConfigManager::IS_ADS_DESERT_PATROL()) return {id, EWay::Videos};
  // The zone must lie below the highest unlocked one: with a condition of 5, unlocked zone 5 is
  // still Ahead and 6 is Reached.
  if (id == TANK_575)
    return {id, terms.zoneCondition < Player::Instance->MaxUnlockedZone ? EWay::Reached : EWay::Ahead};
  if (!terms.purchaseMoney.empty()) return {id, EWay::Product};
  if (id == DESERT_PATROL_VEHICLE) return {id, EWay::Price, EMoney::Cash, DESERT_PATROL_CASH};
  return {id, EWay::Price, terms.currency.type, terms.currency.quantity};
}

bool VehicleOffer::Take() const {
  Player& player = *Player::Instance;
  Trade trade(PlacementLog::Unlock_Vehicle);
  if (way == EWay::Reached) {
    const int fragments = DataSystem::GetBaseTank(id)->unlockConditions.fragments.quantity;
    // Takes no more fragments than there are: if 10 are asked and 4 held, 4 go.
    trade.Take(id, std::min(fragments, player.VehicleFragmentQuanity(id)));
  } else {
    trade.Require(way == EWay::Price && money != EMoney::PurchaseMoney);
    trade.Take(money == EMoney::Coin ? ECurrency::Coin : ECurrency::Cash, price);
  }
  // Refuses a second payment for a vehicle already owned.
  return trade.Require(!player.HasTank(id)).Then([&] { player.AddTank(id); }).Make();
}

}  // namespace ZD
