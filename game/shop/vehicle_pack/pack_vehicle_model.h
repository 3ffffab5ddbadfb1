// One of three packs with a vehicle, as the remote configuration describes it.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/rewards/package.h"

namespace ZD {

enum class EVehicleId;

struct PackVehicleModel {
  static constexpr int COUNT = 3;

  int indexPack = 0;  // from 1
  int totalDays = 0;
  float salePercent = 0;
  std::vector<std::string> dictRewards;  // "Gold-20000"
  int64_t EndTimePack = 0;               // once the sale has started

  static PackVehicleModel GetPackIAPFixed(int index);
  std::string GetPackIAPConfig() const;  // its product
  Package GetPackageRewards() const;     // those that can be read
  bool CanBuyPack() const;               // it is sound, and the player lacks its vehicle
  double GetCooldown() const;            // seconds
  std::string ConvertTimeCooldown() const;

  void Fields(engine::FieldList& f);
};

// Takes the vehicle out of a pack's rewards.
std::optional<EVehicleId> TakeVehicle(PackageList& rewards);

}  // namespace ZD
