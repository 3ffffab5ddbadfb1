// Names and sizes of enums.
#pragma once

#include <algorithm>
#include <cctype>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/core/enum_by_name.h"
#include "game/data/ids/equipment_ids.h"

namespace ZD {

namespace Utils {

// The member of that very name; false, and the first value, when there is none.
template <class E>
bool TryToEnum(std::string_view name, E& value) {
  const std::optional<E> found = engine::EnumByName<E>(name);
  value = found.value_or(E{});
  return found.has_value();
}

// In any letter case.
template <class E>
std::optional<E> FindEnum(std::string_view name) {
  auto same = [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); };
  for (const engine::EnumName& member : engine::ENUM_NAMES<E>)
    if (std::ranges::equal(member.name, name, same)) return static_cast<E>(member.value);
  return {};
}

// The same. Throws when there is none.
template <class E>
E ToEnum(std::string_view name) {
  if (const std::optional<E> found = FindEnum<E>(name)) return *found;
  throw std::invalid_argument("no such name: " + std::string(name));
}

template <class E>
constexpr E GetMaxValueEnum() {
  return static_cast<E>(engine::ENUM_NAMES<E>.back().value);
}

// How many values a loop from 0 visits: of equipment and rarities those that the game offers.
template <class E>
constexpr int GetMaxEnum() {
  return engine::ENUM_NAMES<E>.back().value + 1;
}
template <>
constexpr int GetMaxEnum<EEquipment>() {
  return 6;
}
template <>
constexpr int GetMaxEnum<ERarity>() {
  return 11;
}

}  // namespace Utils

namespace Helper {

template <class E>
bool IsDefined(std::string_view name) {
  E value;
  return Utils::TryToEnum(name, value);
}

}  // namespace Helper

}  // namespace ZD
