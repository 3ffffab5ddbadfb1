// Says how much stronger the vehicle would be with another piece than with the one that is worn.
#pragma once

#include <string>

namespace ZD {

class EquipmentResource;

// In the garage's own numbers, as markup: "+12", or "-28 now, +12 at level 11" where it is the levels that make one of
// them stronger.
std::string GainText(const EquipmentResource& piece, const EquipmentResource& worn);
std::string GainText(const EquipmentResource& piece);  // with what it is about; nothing while a slot is free for it

}  // namespace ZD
