// How the career's player spends: it opens chests for all its keys and cash, fuses whatever it has three of, and buys
// what makes it strongest for the price until it can't pay for anything. It wears the rarest and drives the strongest,
// once these have caught up with what can't be sold.
#pragma once

namespace career {

bool Improve();  // true when anything got better

}  // namespace career
