// Rewards addressed by number, as short tables and the zones' progress do.
#pragma once

#include "engine/core/fields.h"
#include "game/data/rewards/base_package.h"

namespace ZD {

enum class ERewardType {
  Coin,
  Xp,
  Weapon_Scroll,
  Amor_Scroll,
  ModuleChip_Scroll,
  DroneShip_Scroll,
  Equipment_ModuleChip,
  Equipment_DroneChip,
  Cash,
  Gas,
  Silver_Key,
  Golden_Key,
  Daily_Quest_Point,
  Equipment_Armor,
  Equipment_Weapon,
  Titanium
};

std::shared_ptr<BasePackage> GetBasePackage(ERewardType type, int quantity);  // none for another number

struct ZoneProgressReward {
  ERewardType rewardType = ERewardType::Coin;
  int quantity = 0;
  void Fields(engine::FieldList& f);
};
// What reaching a level of a zone gives besides.
struct ZoneProgressRewardSet {
  int waveId = 0;
  std::vector<ZoneProgressReward> rewardSet;
  void Fields(engine::FieldList& f);
};

}  // namespace ZD
