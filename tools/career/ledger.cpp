/*
 * Adds each change of a currency to what was earned or spent under its placement. The sums outlast
 * a restart of the game, while listening has to be renewed by Open.
 */
#include "tools/career/ledger.h"

#include <cstdio>

#include "engine/core/enum_names.h"

namespace career {

void Ledger::Open() { ZD::Messages::CurrencyChanged.Listen(this, &Ledger::Enter); }

void Ledger::Enter(const ZD::CurrencyChange& change) {
  Sums& sums = entries[{change.kind, change.placement}];
  // The sign decides: from 500 to 450 adds 50 to `spent`.
  const int amount = change.total - change.before;
  (amount > 0 ? sums.earned : sums.spent) += std::abs(amount);
}

void Ledger::Print() const {
  std::puts("\ncurrency\tearned\tspent\tby");
  for (const auto& [key, sums] : entries)
    std::printf("%s\t%d\t%d\t%s\n", std::string(engine::NameOf(key.first)).c_str(), sums.earned, sums.spent,
                std::string(engine::NameOf(key.second)).c_str());
}

}  // namespace career
