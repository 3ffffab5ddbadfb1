/*
 * The constructor plans one Group for each base id from which something new comes out, and Merge
 * carries the groups out. Planning leaves the inventory as it is, so an instance can be made just
 * to ask whether anything can be merged. Merge relies on the inventory still holding what was
 * planned with.
 */
#include "game/profile/merge/quick_merge.h"

#include <algorithm>
#include <array>

#include "game/data/tables/level_tables.h"
#include "game/profile/player.h"

namespace ZD {

namespace {

constexpr int RARITIES = 11;

int RarityOf(const std::shared_ptr<EquipmentResource>& item) { return static_cast<int>(item->Rarity); }

}  // namespace

QuickMerge::QuickMerge(ERarity maxRarity) {
  engine::Map<std::string, Items> kinds;
  engine::Map<std::string, int> worn;  // the rarity of what is worn of a kind
  // A worn piece sets the ceiling that Plan gets for its base id. The cap at maxRarity keeps a
  // very rare worn piece from raising that ceiling.
  for (int slot = 0; slot < PlayerEquipment::SLOTS; ++slot)
    if (auto item = Player::Instance->GetEquipmentWearing(slot); item && !worn.Has(item->BaseId))
      worn.Set(item->BaseId, std::min(RarityOf(item), static_cast<int>(maxRarity)));
  for (const auto& item : Player::Instance->equipmentInventory.SortFollowSlot_MaxRarity(maxRarity))
    if (const int* rarity = worn.Find(item->BaseId); !rarity || RarityOf(item) < *rarity)
      kinds[item->BaseId].push_back(item);
  for (const auto& [baseId, items] : kinds) {
    const int* rarity = worn.Find(baseId);
    Group group = Plan(items, rarity ? *rarity : static_cast<int>(maxRarity));
    if (!group.made.empty()) groups.push_back(std::move(group));
  }
}

// All pieces are counted in common ones and changed into as few as possible. Of each rarity that is still wanted the
// last pieces of the list stay; what is missing is made.
QuickMerge::Group QuickMerge::Plan(const Items& items, int ceiling) {
  std::array<int64_t, RARITIES> worth{1};
  // Three to one at each step: 1, 3, 9, up to 59049 for rarity 10.
  for (int r = 1; r < RARITIES; ++r) worth[r] = 3 * worth[r - 1];
  std::array<int, RARITIES> has{};
  int64_t total = 0;
  for (const auto& item : items) {
    ++has[RarityOf(item)];
    total += worth[RarityOf(item)];
  }
  Group group;
  std::array<int, RARITIES> stay{};
  // Below the ceiling at most two of a rarity are wanted, as three would have gone into the one
  // above. One piece of rarity 1 and six of rarity 0 are worth 9: with a ceiling of 2 or more, one
  // of rarity 2 is made and nothing stays. No item may be rarer than the ceiling, because stay is
  // 0 there.
  for (int r = ceiling; r >= 0; --r) {
    const int wanted = static_cast<int>(total / worth[r]);
    total %= worth[r];
    stay[r] = std::min(wanted, has[r]);
    group.made.insert(group.made.end(), wanted - stay[r], static_cast<ERarity>(r));
  }
  for (auto item = items.rbegin(); item != items.rend(); ++item)
    if (--stay[RarityOf(*item)] < 0) group.consumed.push_back(*item);
  for (int r = 0, left = 0; r < RARITIES; ++r)
    if (has[r]) group.merges += left = (has[r] + left) / 3;
  return group;
}

QuickMerge::Result QuickMerge::Merge() {
  Player& player = *Player::Instance;
  Result result;
  for (const Group& group : groups) {
    // The total worth is kept, so a group that makes something has also consumed something and
    // front() exists.
    const std::string baseId = group.consumed.front()->BaseId;
    const EScroll scroll = static_cast<EScroll>(group.consumed.front()->Type());
    for (const auto& item : group.consumed) {
      // Level 1 has cost nothing; a piece of level 5 gives back the rows 2 to 5.
      for (int level = 2; level <= item->Level; ++level)
        if (const CostUpgradeEquipment* cost = Tables::costUpgradeEquipment->GetCostUpgrade(level)) {
          result.coins += cost->gold;
          result.scrolls[scroll] += cost->scroll;
        }
      player.equipmentInventory.RemoveEquip(item->Id);  // none of them is worn
    }
    for (ERarity rarity : group.made) {
      result.made.push_back(EquipmentResource::GetEquipment(baseId, rarity));
      player.equipmentInventory.AddEquip(result.made.back());
    }
    result.merges += group.merges;
  }
  // A second call finds no groups, so the same pieces can't be paid back twice.
  groups.clear();
  player.equipmentInventory.Save();
  if (result.coins) player.AddCoin(result.coins, PlacementLog::Fuse);
  for (const auto& [scroll, count] : result.scrolls) player.AddScroll(scroll, count, PlacementLog::Fuse);
  std::ranges::stable_sort(result.made, std::greater(), RarityOf);
  return result;
}

}  // namespace ZD
