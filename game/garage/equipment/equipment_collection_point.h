// What all the equipment that the player owns is worth to a collector.
#pragma once

namespace ZD::EquipmentCollectionPoint {

int GetTotalPoint();

}  // namespace ZD::EquipmentCollectionPoint
