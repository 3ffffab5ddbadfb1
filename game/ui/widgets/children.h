// For a list that code fills with copies.
#pragma once

#include "engine/core/object.h"

namespace ZD {

inline void DestroyChildren(const engine::Object& list) {
  while (!list.Children().empty()) list.Children().back()->Destroy();
}

}  // namespace ZD
