/*
 * Works out what the next levels of a vehicle cost and carries out the raise. Every price comes
 * from PriceOf, so what is shown and what is paid include the same sale. Raise pays for exactly
 * what Affordable counted, in one Trade.
 */
#include "game/garage/vehicles/vehicle_levels.h"

#include "game/data/data_system.h"
#include "game/profile/player.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/trade.h"
#include "game/profile/upgrade_sale.h"

namespace ZD::VehicleLevels {

// A negative amount in the table means that the level has no price. The sale is applied to each
// level by itself, before any summing.
static std::optional<Price> PriceOf(const TankInfo& tank, int level) {
  const int coin = DataSystem::Getcoin_UpgradeLevelTank(level),
            titanium = DataSystem::GetTitanium_UpgradeLevelTank(level);
  if (level > tank.MaxLevel() || coin < 0 || titanium < 0) return {};
  return Price{UpgradeSale::Price(EUpgrade::Tank, coin), UpgradeSale::Price(EUpgrade::Tank, titanium)};
}

std::optional<Price> PriceOfNext(EVehicleId id) {
  const auto tank = Player::Instance->tankInventory.GetTankInfo(id);
  return tank ? PriceOf(*tank, tank->Level() + 1) : std::nullopt;
}

Levels Affordable(EVehicleId id, int most) {
  const Player& player = *Player::Instance;
  const auto tank = player.tankInventory.GetTankInfo(id);
  Levels levels;
  Price& total = levels.price;
  for (; tank && levels.count < most; ++levels.count) {
    // The tank doesn't change during the count, hence the offset. With 100 coins, enough titanium
    // and prices of 30, 40 and 50, two levels fit for 70, as the 30 left are under 50.
    const std::optional<Price> next = PriceOf(*tank, tank->Level() + levels.count + 1);
    if (!next || next->coin > player.Coin() - total.coin || next->titanium > player.TitaniumMaterial() - total.titanium)
      break;
    total = {total.coin + next->coin, total.titanium + next->titanium};
  }
  return levels;
}

int Raise(EVehicleId id, int mostLevels) {
  const auto [count, price] = Affordable(id, mostLevels);
  Trade trade(PlacementLog::Update_Vehicle);
  // With no affordable level the trade is refused, and Raise answers 0.
  trade.Require(count > 0).Take(ECurrency::Titanium, price.titanium).Take(ECurrency::Coin, price.coin);
  trade.Then([id, levels = count] {
    Player& player = *Player::Instance;
    player.UpdateLevel_Tank(id, player.tankInventory.GetTankInfo(id)->Level() + levels);
    // Progress counts levels, so a quick upgrade by five counts as five.
    DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::UPGRADE_VEHICLE_1, levels);
  });
  return trade.Make() ? count : 0;
}

bool CanRaise(EVehicleId id) {
  const auto tank = Player::Instance->tankInventory.GetTankInfo(id);
  return tank && tank->Level() < tank->MaxLevel() && tank->CanUpgradeLevel(tank->Level() + 1);
}

bool CanRaiseCurrent() {
  const auto tank = Player::Instance->GetCurrentTank();
  return tank && CanRaise(tank->GetVehicleId());
}

}  // namespace ZD::VehicleLevels
