// What it would change to put on a piece that lies in the garage, and which one to put on next.
#pragma once

#include <memory>

#include "game/profile/player_totals.h"

namespace ZD {

class EquipmentResource;
enum class EEquipment;

// From the worst.
enum class EChange {
  Weaker,
  Alike,
  StrongerOnceRaised,  // to the level of the piece that it would replace
  Stronger,
  FillsSlot
};

// The vehicle's totals without a worn piece, and what they come to with one. Percentages are of all that it has.
PlayerTotals TotalsWithout(const EquipmentResource& worn);
PlayerTotals With(PlayerTotals totals, const EquipmentResource& piece, int level);  // or its highest
// What a piece is worth to a vehicle that has these totals without it, to compare pieces of one kind.
float WorthTo(const PlayerTotals& totals, const EquipmentResource& piece, int level);

EChange ChangeBy(const EquipmentResource& piece);

// The best of what would make the vehicle stronger, if anything would: of one kind, or of all that helps today.
std::shared_ptr<EquipmentResource> BestToPutOn(EEquipment kind);
std::shared_ptr<EquipmentResource> BestToPutOn();
bool IsBestToPutOn(const EquipmentResource& piece);  // of its kind

}  // namespace ZD
