// How a battle tells of what is met for the first time: a button that waits, and a popup with a page for each.
#pragma once

#include <vector>

namespace ZD {

struct InforBase;

// Adds them to those that the player hasn't looked at in this battle, and shows the button anew.
void SetupBtnNewEnemy(const std::vector<const InforBase*>& met);

}  // namespace ZD
