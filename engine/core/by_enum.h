// A value for each member of an enum, in their order. Once a member is added, a list that doesn't know it no longer
// compiles:
//   constexpr ByEnum<EColor, const char*> NAMES({"red", "green"});
#pragma once

#include <array>

#include "engine/core/enum_names.h"

namespace engine {

template <class E, class T>
class ByEnum {
 public:
  static constexpr size_t SIZE = ENUM_NAMES<E>.back().value + 1;  // a member below 0, as a NONE, has no value

  constexpr ByEnum() = default;
  template <size_t COUNT>
    requires(COUNT == SIZE)  // one for each member
  constexpr explicit ByEnum(const T (&inOrder)[COUNT]) : ByEnum(inOrder, std::make_index_sequence<COUNT>()) {}

  constexpr const T& operator[](E member) const { return values.at(static_cast<size_t>(member)); }  // or throws
  constexpr T& operator[](E member) { return values.at(static_cast<size_t>(member)); }
  constexpr auto begin() const { return values.begin(); }
  constexpr auto end() const { return values.end(); }

 private:
  template <size_t COUNT, size_t... I>
  constexpr ByEnum(const T (&inOrder)[COUNT], std::index_sequence<I...>) : values{inOrder[I]...} {}

  std::array<T, SIZE> values{};
};

}  // namespace engine
