#include "game/profile/inventory/count_inventory.h"

#include "engine/store/record.h"

namespace ZD {

void CountList::Load() {
  std::vector<int> stored;
  engine::ReadRecord(engine::Store::Current(), key, stored);
  for (size_t i = 0; i < counts.size(); ++i) counts[i].SetQuantity(i < stored.size() ? stored[i] : 0);
  later.assign(stored.begin() + std::min(stored.size(), counts.size()), stored.end());
}

void CountList::Save() const {
  std::vector<int> stored;
  for (const UserResources& count : counts) stored.push_back(static_cast<int>(count.Quantity()));
  stored.insert(stored.end(), later.begin(), later.end());
  engine::WriteRecord(engine::Store::Current(), key, stored);
}

bool CountList::Add(int kind, int quantity) {
  UserResources* count = At(kind);
  if (!count) return false;
  count->AddQuantity(quantity);
  Save();
  return true;
}

}  // namespace ZD
