// What to wear: whether a piece that lies about would make the vehicle stronger.
#pragma once

namespace ZD {

class EquipmentResource;

bool IsBetterThanWorn(const EquipmentResource& item);  // or its slot is empty
bool HasBetterEquipment();

}  // namespace ZD
