/*
 * Turns a pack's remote configuration into rewards, a product name and a countdown.
 * GetPackIAPFixed parses the record and numbers it; GetPackageRewards then reads the text entries
 * anew on each call, and CanBuyPack judges the outcome with the help of TakeVehicle. That function
 * removes what it finds, so a caller that needs the whole list has to count or copy it first.
 */
#include "game/shop/vehicle_pack/pack_vehicle_model.h"

#include <algorithm>

#include "engine/language/language.h"
#include "game/core/clock/server_time.h"
#include "game/core/utils/time_texts.h"
#include "game/data/config/config_record.h"
#include "game/data/config/game_config_manager.h"
#include "game/data/rewards/load_package.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/profile/player.h"

namespace ZD {

// indexPack and EndTimePack aren't read from the record: GetPackIAPFixed sets the first and leaves
// the second at 0.
void PackVehicleModel::Fields(engine::FieldList& f) {
  f("totalDays", totalDays)("salePercent", salePercent)("dictRewards", dictRewards);
}

PackVehicleModel PackVehicleModel::GetPackIAPFixed(int index) {
  using namespace GameConfigManager;
  static constexpr std::array TEXTS{JSON_SALE_PACK_VEHICLE_1, JSON_SALE_PACK_VEHICLE_2, JSON_SALE_PACK_VEHICLE_3};
  // Packs count from 1 and the array from 0; at() throws for an index outside 1 to 3.
  auto pack = ConfigRecord<PackVehicleModel>(TEXTS.at(index - 1)());
  pack.indexPack = index;
  return pack;
}

std::string PackVehicleModel::GetPackIAPConfig() const {
  return GameConfigManager::Product("vehicle_pack_" + std::to_string(indexPack));
}

Package PackVehicleModel::GetPackageRewards() const {
  Package rewards;
  for (std::string_view entry : dictRewards) {
    const size_t dash = entry.find('-');
    if (dash == entry.npos) continue;
    const std::string_view value = entry.substr(dash + 1);
    // "Gold-20000" gives Gold and 20000. A second dash ends the amount, so "Gold-20000-x" reads
    // the same.
    LoadPackage::Load(rewards, entry.substr(0, dash), value.substr(0, value.find('-')));
  }
  return rewards;
}

bool PackVehicleModel::CanBuyPack() const {
  PackageList rewards = GetPackageRewards().GetAvaiablePackages();
  // Counted before TakeVehicle shortens the list, or a sound pack would seem to lack a reward.
  const bool isRead = rewards.size() == dictRewards.size();
  const std::optional<EVehicleId> vehicle = TakeVehicle(rewards);
  if (isRead && vehicle) return !Player::Instance->HasTank(*vehicle);
  engine::LogOnce(engine::ELog::Warning,
                  GetPackIAPConfig() + " isn't offered: it lacks a vehicle, or a reward is unreadable");
  return false;
}

double PackVehicleModel::GetCooldown() const { return ServerTime::SecondsUntil(EndTimePack); }

std::string PackVehicleModel::ConvertTimeCooldown() const {
  return engine::Format("{0}: {1}", engine::Translate("daily_pack_time_left"),
                        Helper::TimeToString_HMS(engine::TimeSpan::FromSeconds(GetCooldown())));
}

std::optional<EVehicleId> TakeVehicle(PackageList& rewards) {
  const auto found = std::ranges::find(rewards, EPackage::Tank, &BasePackage::Kind);
  if (found == rewards.end()) return {};
  // The id is copied out first, since the iterator is no longer valid after the erase.
  const EVehicleId vehicle = static_cast<const TankPackage&>(**found).baseID;
  rewards.erase(found);
  return vehicle;
}

}  // namespace ZD
