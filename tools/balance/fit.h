// The curves know no map. What each level needs more or less than they say is found by `survey`, and kept in
// fitted.txt.
#pragma once

#include <iosfwd>

namespace balance {

float FittedHp(int n);  // the level's multipliers
float FittedDamage(int n);

// One step for each level of a survey on easy that is too short, too long, too harmless or too deadly.
void Fit(std::istream& survey);

}  // namespace balance
