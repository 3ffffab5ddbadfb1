// Names of enum values, taken from the compiler, so that no enum needs a second list.
// Covers values from -1 to 150 of enums with a fixed type (enum class, or enum E : int).
#pragma once

#include <array>
#include <string_view>
#include <utility>

namespace engine {

struct EnumName {
  int value;
  std::string_view name;
};

namespace detail {

template <auto V>
constexpr std::string_view EnumValueName() {
  // "... [V = ns::EThing::Name]" for a named value, "... [V = (ns::EThing)7]" for another.
  std::string_view text = __PRETTY_FUNCTION__;
  text.remove_suffix(1);
  text.remove_prefix(text.rfind("V = ") + 4);
  if (text[0] == '(' || text[0] == '-' || (text[0] >= '0' && text[0] <= '9')) return {};
  return text.substr(text.rfind(':') + 1);
}

template <class E, int... I>
constexpr auto ListEnum(std::integer_sequence<int, I...>) {
  constexpr std::array<std::string_view, sizeof...(I)> all{EnumValueName<static_cast<E>(I - 1)>()...};
  constexpr size_t count = [&] {
    size_t n = 0;
    for (auto name : all) n += !name.empty();
    return n;
  }();
  static_assert(count > 0, "this enum is only declared here: include the header that defines it");
  std::array<EnumName, count> named{};
  size_t next = 0;
  for (size_t i = 0; i < all.size(); ++i)
    if (!all[i].empty()) named[next++] = {static_cast<int>(i) - 1, all[i]};
  return named;
}

}  // namespace detail

// All named values of E in the order of their numbers.
template <class E>
inline constexpr auto ENUM_NAMES = detail::ListEnum<E>(std::make_integer_sequence<int, 152>{});

// The name of a value, empty when it has none.
template <class E>
constexpr std::string_view NameOf(E value) {
  for (const EnumName& entry : ENUM_NAMES<E>)
    if (entry.value == static_cast<int>(value)) return entry.name;
  return {};
}

}  // namespace engine
