#include "game/shop/equipment_pack/equipment_pack_controller.h"

#include "game/data/data_system.h"
#include "game/data/rewards/reward_kinds.h"

namespace ZD {

PackageList EquipmentPackController::GetListReward(EEquipment kind, ERarity rarity) {
  PackageList rewards;
  for (const std::string& id : DataSystem::GetListEquipment(kind)) {
    auto piece = std::make_shared<EquipmentPacakge>();
    piece->baseEquipment = id;
    piece->type = kind;
    piece->startRarity = rarity;
    rewards.push_back(std::move(piece));
  }
  return rewards;
}

PackageList EquipmentPackController::GetAllListReward(ERarity rarity) {
  PackageList rewards;
  for (EEquipment kind : {EEquipment::Weapon, EEquipment::Armor, EEquipment::DroneChip, EEquipment::ModuleChip})
    for (auto& piece : GetListReward(kind, rarity)) rewards.push_back(std::move(piece));
  return rewards;
}

}  // namespace ZD
