#pragma once

#include "game/data/rewards/base_package.h"

namespace ZD {

// Adds to what is there when both are of one sort.
template <class T, class Sort>
bool Join(BasePackage& into, const BasePackage& more, Sort sort) {
  T* a = dynamic_cast<T*>(&into);
  const T* b = dynamic_cast<const T*>(&more);
  if (!a || !b || sort(*a) != sort(*b)) return false;
  a->quantity += b->quantity;
  return true;
}

}  // namespace ZD
