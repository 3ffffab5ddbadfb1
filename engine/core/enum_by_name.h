// The value of an enum that has this very name.
#pragma once

#include <optional>
#include <string_view>

#include "engine/core/enum_names.h"

namespace engine {

template <class E>
std::optional<E> EnumByName(std::string_view name) {
  for (const EnumName& entry : ENUM_NAMES<E>)
    if (entry.name == name) return static_cast<E>(entry.value);
  return {};
}

}  // namespace engine
