// Whether a piece can be fused with two that aren't worn, so that the vehicle is never the weaker for it.
#pragma once

namespace ZD {

class EquipmentResource;

bool HasSpares(const EquipmentResource& top);

}  // namespace ZD
