/*
 * Keeps a count and tells listeners of a change after it is made.
 */
#include "game/profile/user_resources.h"

#include <algorithm>

namespace ZD {

// Added in 64 bits, so nothing overflows: 2147483647 and 1 stay 2147483647, 3 and -5 give 0.
int SumOfCounts(int count, int change) {
  return static_cast<int>(std::clamp<int64_t>(int64_t{count} + change, 0, INT32_MAX));
}

std::string UserResources::ToString() const { return std::to_string(quantity); }

void UserResources::AddQuantity(int value) {
  quantity = SumOfCounts(quantity, value);
  OnChangeQuantity.Raise(value);
}

void UserResources::Remove() { OnRemove.Raise(this); }

void UserResources::SetQuantity(int value) {
  quantity = value;
  OnChangeQuantity.Raise(value);
}

}  // namespace ZD
