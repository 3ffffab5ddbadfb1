// Which pieces in the garage would make the vehicle clearly stronger than what it wears.
#pragma once

#include <memory>

namespace ZD {

class EquipmentResource;

// What it would change to put a piece on, from the worst.
enum class EChange {
  Weaker,
  Alike,
  StrongerOnceRaised,  // to the level of the piece that it would replace
  Stronger,
  FillsSlot
};
EChange ChangeBy(const EquipmentResource& piece);

std::shared_ptr<EquipmentResource> BestToPutOn();  // none when nothing in the garage is stronger

}  // namespace ZD
