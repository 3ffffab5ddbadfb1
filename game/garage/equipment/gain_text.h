// Says how much stronger another piece would be than the one that is worn.
#pragma once

#include <string>

namespace ZD {

class EquipmentResource;

// As markup: "+12%", or "-28% now, +12% at level 11" where it is the levels that make one of them stronger.
std::string GainText(const EquipmentResource& piece, const EquipmentResource& worn);
std::string GainText(const EquipmentResource& piece);  // with what it is about; nothing while a slot is free for it

}  // namespace ZD
