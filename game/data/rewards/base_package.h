// One thing that the player can be given. There is a class for each kind, all in reward_kinds.h; a Package is a bundle
// of them.
#pragma once

#include <memory>
#include <vector>

#include "game/data/placement_log.h"

namespace engine {
class FieldList;
}

namespace ZD {

class BasePackage;
using PackageList = std::vector<std::shared_ptr<BasePackage>>;

// The kinds, in the order in which bundles list them.
enum class EPackage {
  Currency,
  Item,
  Equipment,
  Scroll,
  Key,
  Tank,
  Gas,
  Titanium,
  VehicleFragment,
  Common,
  Exp,
  Point,
  CoinBonusCampaign,
  EventGenerality,
  ResourceCaptain,
  Captain,
  CaptainPiece,
  CaptainSkin,
  TankSkin,
  Avatar,
  Frame,
  LuckyChestChest,
  LuckyChestKey,
  ADNCaptain,
  BossTicket
};

class BasePackage : public std::enable_shared_from_this<BasePackage> {
 public:
  virtual ~BasePackage() = default;

  virtual void Receive(PlacementLog placement) = 0;  // gives it to the player
  virtual void Receive(int quantityBonus, PlacementLog placement) = 0;
  // The concrete rewards that it comes to: itself, or what was drawn now for a random one.
  virtual PackageList GetRandomizedPackages() { return {shared_from_this()}; }
  // A copy to grant; most kinds draw their random parts for it.
  virtual std::shared_ptr<BasePackage> GeneratePackage() const { return Copy(); }

  virtual std::shared_ptr<BasePackage> Copy() const = 0;
  virtual EPackage Kind() const = 0;
  virtual void Multiply(float /*times*/) {}  // its quantity, if there is more than one of a kind
  virtual void Fields(engine::FieldList& f) = 0;
};

}  // namespace ZD
