// How the career's player spends: it opens chests for all its keys and cash, fuses whatever it has three of, wears the
// rarest, and buys what makes it strongest for the price until it can't pay for anything.
#pragma once

namespace career {

bool Improve();  // true when anything got better

}  // namespace career
