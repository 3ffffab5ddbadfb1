// What it would change to put on a piece that lies in the garage, and which one to put on next.
#pragma once

#include <memory>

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

struct Comparison {
  EChange change = EChange::Alike;
  float now = 1;    // as strong as the worn piece
  float equal = 1;  // once both have the higher level of the two
};
Comparison CompareWithWorn(const EquipmentResource& piece);
EChange ChangeBy(const EquipmentResource& piece);

// The best of what would make the vehicle stronger, if anything would: of one kind, or of all that helps today.
std::shared_ptr<EquipmentResource> BestToPutOn(EEquipment kind);
std::shared_ptr<EquipmentResource> BestToPutOn();
bool IsBestToPutOn(const EquipmentResource& piece);  // of its kind

}  // namespace ZD
