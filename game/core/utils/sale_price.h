// The crossed-out price beside the one of a sale.
#pragma once

#include <string>

namespace engine {
struct Product;
}

namespace ZD::Helper {

// What the product costs without `salePercent` off, written like the shop's own price. "?" when that is unknown.
// `round` is a number of decimals; below 0 large prices become round ones.
std::string GetFakePrice(const engine::Product* metadata, float salePercent, int round = -1);

}  // namespace ZD::Helper
