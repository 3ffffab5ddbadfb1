#include "game/garage/vehicles/vehicle_levels.h"

#include "game/data/data_system.h"
#include "game/profile/player.h"
#include "game/profile/quests/daily_quest_manager.h"
#include "game/profile/trade.h"
#include "game/profile/upgrade_sale.h"

namespace ZD::VehicleLevels {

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

int Raise(EVehicleId id, int mostLevels) {
  Player& player = *Player::Instance;
  const auto tank = player.tankInventory.GetTankInfo(id);
  Price total;
  int levels = 0;
  for (; tank && levels < mostLevels; ++levels) {
    const std::optional<Price> next = PriceOf(*tank, tank->Level() + levels + 1);
    if (!next || next->coin > player.Coin() - total.coin || next->titanium > player.TitaniumMaterial() - total.titanium)
      break;
    total = {total.coin + next->coin, total.titanium + next->titanium};
  }
  Trade trade(PlacementLog::Update_Vehicle);
  trade.Require(levels > 0).Take(ECurrency::Titanium, total.titanium).Take(ECurrency::Coin, total.coin).Then([&] {
    player.UpdateLevel_Tank(id, tank->Level() + levels);
    DailyQuestManager::UpdateProgressDailyQuest(EDailyQuestId::UPGRADE_VEHICLE_1, levels);
  });
  return trade.Make() ? levels : 0;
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
