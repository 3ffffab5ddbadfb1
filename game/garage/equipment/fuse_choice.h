// Fusing: one piece gets a rarity higher, and two others go. This is what the player has picked so far, and the trade.
#pragma once

#include <array>
#include <memory>
#include <optional>

#include "game/data/rewards/base_package.h"

namespace ZD {

class EquipmentResource;

class FuseChoice {
 public:
  using Item = std::shared_ptr<EquipmentResource>;

  void Select(const Item& item);  // takes it if it fits and there is room, or puts it back; the top piece puts all back
  const Item& At(int place) const { return chosen.at(place); }  // the top piece, then the two materials
  bool Has(const Item& item) const;
  bool IsComplete() const { return !Has(nullptr); }
  bool IsLocked(const Item& item) const;  // it can't be added now
  bool TakesAnyKind() const;              // from Legendary on the materials need only be as rare
  Item WornMaterial() const;              // one that would leave its slot, if any

  // What the materials' levels had cost, which comes back. None, with nothing changed, when a piece is gone. Where a
  // material was worn, the result is from now on, if it fits.
  std::optional<PackageList> Fuse() const;

 private:
  bool Fits(const EquipmentResource& item) const;

  std::array<Item, 3> chosen;
};

}  // namespace ZD
