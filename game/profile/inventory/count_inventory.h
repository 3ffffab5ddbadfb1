// How many the player has of each kind of a thing. Each change is kept at once and told on the bus, with the kind.
#pragma once

#include <vector>

#include "engine/core/bus.h"
#include "game/profile/inventory/counted.h"

namespace ZD {

template <class Kind>
class CountInventory {
 public:
  CountInventory(const char* key, const engine::Message<Kind>& changed);
  bool Load();  // false when the save holds something else: then the player has none
  void Save() const;

  int GetQuantity(Kind kind) const;
  bool HasItem(Kind kind) const { return GetQuantity(kind) > 0; }
  Counted<Kind>* GetItem(Kind kind);          // to follow its changes; none for a kind that there isn't
  std::vector<Counted<Kind>*> GetAllItems();  // by kind, also those of which the player has none

  void AddQuantity(Kind kind, int quantity);  // negative ones take; what would be less than nothing is nothing
  void ResetItemNewSeason(Kind kind) { AddQuantity(kind, -GetQuantity(kind)); }

 private:
  const char* const key;
  const engine::Message<Kind>& changed;
  std::vector<Counted<Kind>> counts;  // by kind
  std::vector<int> later;             // of kinds that only a later version knows, to be written back
};

using ScrollInventory = CountInventory<EScroll>;
using VehicleFragmentInventory = CountInventory<EVehicleId>;
using ItemInventory = CountInventory<EItem>;
using ItemEventGeneralityInventory = CountInventory<EItemEventGenerality>;

}  // namespace ZD
