// Costs of the seasonal event's exchange: coins, cash, the event's item, parcels or letters, as rewards to be given
// back.
#pragma once

#include <string>

#include "game/data/rewards/base_package.h"

namespace ZD::LoadPackage {

// Any other kind of reward is no cost: never affordable, without a text, never taken.
bool HasEnoughQuantity(const BasePackage* cost);
std::string ConvertStringCompareRequirePackage(const BasePackage* cost);  // "owned/needed", coloured
void MinusPackageRequire(const BasePackage* cost, PlacementLog placement);
std::shared_ptr<BasePackage> GetPackageRequireNotEnoughExchange(const PackageList& costs);  // the first, or none
void HandleUI_NotEnoughItemRequire(const BasePackage* cost);  // says so, and offers the way to more of it

}  // namespace ZD::LoadPackage
