#include "game/profile/user_resources.h"

#include <algorithm>

namespace ZD {

std::string UserResources::ToString() const { return std::to_string(quantity); }

void UserResources::AddQuantity(int value) {
  quantity = std::max<int64_t>(0, quantity + value);
  OnChangeQuantity.Raise(value);
}

void UserResources::Remove() { OnRemove.Raise(this); }

void UserResources::SetQuantity(int value) {
  quantity = value;
  OnChangeQuantity.Raise(value);
}

}  // namespace ZD
