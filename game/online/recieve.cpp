// Context::Recieve.
#include "game/captains/captain_rewards.h"
#include "game/data/rewards/reward_kinds.h"
#include "game/online/context.h"

namespace ZD {

// Turns a granted package into what the player is shown. Random scrolls or captain pieces become
// one entry for each kind drawn, so three kinds give three entries; scrolls with randomSameType
// stay a single entry.
static void List(const std::shared_ptr<BasePackage>& granted, PackageList& shown) {
  if (auto* scrolls = dynamic_cast<ScrollPackage*>(granted.get());
      scrolls && scrolls->random && !scrolls->randomSameType) {
    for (const auto& [scroll, count] : scrolls->scrollRandom)
      shown.push_back(std::make_shared<ScrollPackage>(scroll, count));
  } else if (auto* pieces = dynamic_cast<CaptainPiecePackage*>(granted.get()); pieces && pieces->isRandom) {
    for (const auto& [captain, count] : pieces->dictCaptainRandom)
      shown.push_back(std::make_shared<CaptainPiecePackage>(captain, count));
  } else {
    shown.push_back(granted);
  }
}

PackageList Context::Recieve(const PackageList& rewards, PlacementLog placementLog) {
  PackageList shown;
  for (const std::shared_ptr<BasePackage>& reward : rewards) {
    // The package that comes out of the draw and the exchange is both received and listed, so what
    // is shown matches what was given.
    const std::shared_ptr<BasePackage> package = ExchangeDuplicate(reward->GeneratePackage());
    package->Receive(placementLog);
    List(package, shown);
  }
  return shown;
}

}  // namespace ZD
