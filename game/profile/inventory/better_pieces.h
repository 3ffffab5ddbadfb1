// Pieces that would make the vehicle stronger and that the player hasn't looked at yet. The garage's tab tells of them.
#pragma once

namespace ZD {

class EquipmentResource;

namespace BetterPieces {

bool AreWaiting();
void LookAt(const EquipmentResource& piece);

}  // namespace BetterPieces

}  // namespace ZD
