// The curves know no map. What each level needs more or less than they say is found by `survey`, and kept in
// fitted.txt.
#pragma once

#include <iosfwd>

namespace balance {

float FittedHp(int n);  // the level's multipliers
float FittedDamage(int n);

// Takes for each level of a survey on easy the damage with which most runs end as they should, of those that it tried.
void Fit(std::istream& survey);

}  // namespace balance
