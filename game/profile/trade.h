// Whatever the player pays for, or gets for something: it checks, takes, gives and saves in one step, and only then may
// a window animate. A killed game keeps all of it or none, and a second tap meets the checks anew.
//
//   Trade trade(PlacementLog::Shop_Smuggle);
//   trade.Require(!offer.isBought).Take(ECurrency::Cash, offer.price).Give(offer.rewards);
//   trade.Then([&] { offer.isBought = true; SaveOffers(); });
//   if (trade.Make()) ... show trade.Given()
//   else if (trade.Lacks(ECurrency::Cash)) ... lead to the shop
#pragma once

#include <functional>
#include <memory>
#include <typeindex>
#include <vector>

#include "game/data/ids/equipment_ids.h"
#include "game/data/ids/item_ids.h"
#include "game/data/ids/vehicle_ids.h"
#include "game/data/rewards/base_package.h"
#include "game/profile/currency.h"

namespace ZD {

class EquipmentResource;
class Package;

// Something that the player has so many of, and can pay with. A feature with a means of payment of its own declares a
// PurseOf beside its enum.
struct Purse {
  std::function<int()> count;
  std::function<void(int change, PlacementLog placement)> add;
};
Purse PurseOf(ECurrency kind);
Purse PurseOf(EScroll kind);
Purse PurseOf(EVehicleId fragmentsOf);
Purse PurseOf(EItemEventGenerality kind);

// A price during a sale that takes a fraction off: the nearest whole one, and at least 1 unless it was free before.
int ReducedPrice(int price, float reduction);

class Trade {
 public:
  explicit Trade(PlacementLog placement) : placement(placement) {}

  Trade& Require(bool isSo);
  template <class Kind>
  Trade& Take(Kind kind, int amount) {
    return TakeFrom({typeid(Kind), static_cast<int>(kind)}, PurseOf(kind), amount);
  }
  Trade& Take(std::shared_ptr<EquipmentResource> piece);  // also a worn one
  Trade& Give(const BasePackage& reward);
  Trade& Give(const Package& rewards);
  Trade& Give(const PackageList& rewards);  // entries that are none are passed over
  Trade& Then(std::function<void()> step);  // what else is bought or used up: a level, an offer. After the gifts.

  bool CanMake() const;
  template <class Kind>
  bool Lacks(Kind kind) const {
    return LacksIn({typeid(Kind), static_cast<int>(kind)});
  }

  bool Make();                                        // false, with nothing changed, when it can't or was made before
  const PackageList& Given() const { return given; }  // random rewards as what they turned out to be

 private:
  using PurseId = std::pair<std::type_index, int>;
  struct Price {
    PurseId id;
    Purse purse;
    int64_t amount;
    bool IsLacking() const { return purse.count() < amount; }
  };
  Trade& TakeFrom(PurseId id, Purse purse, int amount);
  bool LacksIn(PurseId id) const;
  void Exchange();

  PlacementLog placement;
  bool isOpen = true;
  std::vector<Price> prices;
  std::vector<std::shared_ptr<EquipmentResource>> pieces;
  PackageList rewards, given;
  std::vector<std::function<void()>> steps;
};

}  // namespace ZD
