// Joins all equipment that can be joined: three pieces of one kind and rarity make one of the next, up to the highest.
// What was spent on the levels of the pieces that go comes back.
#pragma once

#include <memory>
#include <vector>

#include "engine/core/map.h"
#include "game/data/ids/equipment_ids.h"

namespace ZD {

class EquipmentResource;

class QuickMerge {
 public:
  using Items = std::vector<std::shared_ptr<EquipmentResource>>;

  // Of what the player owns. Worn pieces stay, and so do those of their kind that are as rare or rarer.
  explicit QuickMerge(ERarity maxRarity);
  bool CheckAvaiable() const { return !groups.empty(); }

  struct Result {
    Items made;  // the rarest first
    int coins = 0;
    engine::Map<EScroll, int> scrolls;
    int merges = 0;  // for the daily quest
  };
  Result Merge();  // once; afterwards plan anew

 private:
  struct Group {
    Items consumed;
    std::vector<ERarity> made;
    int merges = 0;
  };
  static Group Plan(const Items& items, int ceiling);
  std::vector<Group> groups;
};

}  // namespace ZD
