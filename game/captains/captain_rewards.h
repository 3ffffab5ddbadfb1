// Captains, their pieces, skins and resources as rewards.
#pragma once

#include <memory>

namespace ZD {

class BasePackage;

// Pieces for a captain who has joined, money for a skin that is held; any other reward as it is.
std::shared_ptr<BasePackage> ExchangeDuplicate(std::shared_ptr<BasePackage> reward);

}  // namespace ZD
