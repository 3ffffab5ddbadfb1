/*
 * Holds one count per kind in a vector that is indexed by the kind's enum value, and saves it as a
 * plain list of numbers. Load fills the counts and sets aside numbers beyond the known kinds, and
 * Save appends those again. AddQuantity is the path for changes: it saves and then sends the kind.
 * A change made through a pointer from GetItem passes by both steps.
 */
#include "game/profile/inventory/count_inventory.h"

#include <algorithm>

#include "engine/core/enum_names.h"
#include "engine/core/log.h"
#include "game/core/saved_record.h"

namespace ZD {

using SavedCounts = SavedRecord<std::vector<int>>;

template <class Kind>
CountInventory<Kind>::CountInventory(const char* key, const engine::Message<Kind>& changed)
    : key(key), changed(changed) {
  // The kind's value is used as the index later, so the values must run from 0 without gaps, in
  // the order of the names.
  for (const engine::EnumName& kind : engine::ENUM_NAMES<Kind>) counts.emplace_back(static_cast<Kind>(kind.value), 0);
}

template <class Kind>
bool CountInventory<Kind>::Load() {
  const std::optional<std::vector<int>> found = SavedCounts(key).Find();
  std::vector<int> stored = found.value_or(std::vector<int>());
  // Pads a shorter save with zeros and never cuts a longer one: with 5 kinds, 3 numbers become 5,
  // and of 7 the last 2 go to later.
  stored.resize(std::max(stored.size(), counts.size()));
  later.assign(stored.begin() + counts.size(), stored.end());
  for (size_t i = 0; i < counts.size(); ++i) counts[i].SetQuantity(std::max(0, stored[i]));
  return found || !SavedCounts(key).Exists();
}

template <class Kind>
void CountInventory<Kind>::Save() const {
  std::vector<int> stored;
  for (const Counted<Kind>& count : counts) stored.push_back(count.Quantity());
  stored.insert(stored.end(), later.begin(), later.end());
  SavedCounts(key).Set(stored);
}

template <class Kind>
int CountInventory<Kind>::GetQuantity(Kind kind) const {
  // A negative kind becomes a huge size_t, so one comparison covers both ends.
  return static_cast<size_t>(kind) < counts.size() ? counts[static_cast<size_t>(kind)].Quantity() : 0;
}

template <class Kind>
Counted<Kind>* CountInventory<Kind>::GetItem(Kind kind) {
  return static_cast<size_t>(kind) < counts.size() ? &counts[static_cast<size_t>(kind)] : nullptr;
}

template <class Kind>
std::vector<Counted<Kind>*> CountInventory<Kind>::GetAllItems() {
  std::vector<Counted<Kind>*> all;
  for (Counted<Kind>& count : counts) all.push_back(&count);
  return all;
}

template <class Kind>
void CountInventory<Kind>::AddQuantity(Kind kind, int quantity) {
  Counted<Kind>* count = GetItem(kind);
  if (!count) return engine::LogError(std::string(key) + " has no kind " + std::to_string(static_cast<int>(kind)));
  count->AddQuantity(quantity);
  Save();
  changed.Send(kind);
}

template class CountInventory<EScroll>;
template class CountInventory<EVehicleId>;
template class CountInventory<EItem>;
template class CountInventory<EItemEventGenerality>;
template class CountInventory<EBonusCoinCampaign>;

}  // namespace ZD
