// How the career's player spends: it opens chests for all its keys and cash, fuses whatever it has three of, wears the
// rarest, and buys the cheapest upgrade until it can't pay for any.
#pragma once

namespace career {

bool Improve();  // true when anything got better

}  // namespace career
