#include "game/data/tables/products.h"

#include <algorithm>

namespace ZD {

const RewardIAP* DataInappProducts::Find(const std::string& productId) const {
  auto found = std::ranges::find(productInfos, productId, &RewardIAP::productId);
  return found == productInfos.end() ? nullptr : &*found;
}

}  // namespace ZD
