// How many the player has of each kind of a thing. Each change is kept at once and told on the bus, with the kind.
#pragma once

#include <deque>
#include <vector>

#include "engine/core/bus.h"
#include "engine/core/enum_names.h"
#include "game/profile/user_resources.h"

namespace ZD {

class CountList {
 public:
  CountList(const char* key, int kinds) : key(key), counts(kinds) {}
  void Load();
  void Save() const;

 protected:
  UserResources* At(int kind) { return static_cast<size_t>(kind) < counts.size() ? &counts[kind] : nullptr; }
  bool Add(int kind, int quantity);

  const char* const key;
  std::deque<UserResources> counts;  // by kind
  std::vector<int> later;            // counts of kinds that only a later version knows, to be written back
};

template <class K>
class CountInventory : public CountList {
 public:
  CountInventory(const char* key, const engine::Message<K>& changed)
      : CountList(key, engine::ENUM_NAMES<K>.back().value + 1), changed(changed) {}

  int GetQuantity(K kind) const {
    UserResources* item = const_cast<CountInventory*>(this)->At(static_cast<int>(kind));
    return item ? static_cast<int>(item->Quantity()) : 0;
  }
  bool HasItem(K kind) const { return GetQuantity(kind) > 0; }
  UserResources* GetItem(K kind) { return At(static_cast<int>(kind)); }  // to follow its changes

  // Negative ones take; what would be less than nothing is nothing.
  void AddQuantity(K kind, int quantity) {
    if (Add(static_cast<int>(kind), quantity)) changed.Send(kind);
  }

 private:
  const engine::Message<K>& changed;
};

}  // namespace ZD
