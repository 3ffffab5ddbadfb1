// Says how much stronger or weaker another piece would be than the one that is worn.
#pragma once

#include <string>

namespace ZD {

class EquipmentResource;

// All are markup, in green or red. What would be stronger with the levels of the worn piece says both, now and then.
std::string ComparedWithWorn(const EquipmentResource& piece);  // nothing while a slot is free for it
std::string ComparedInPercent(const EquipmentResource& piece, const EquipmentResource& worn);

}  // namespace ZD
