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

struct EnumList {
  EnumName names[152];
  int count = 0;
};

// From "... <ns::EThing::Name, (ns::EThing)7, ...>]", where the first stands for -1. Plain loops, because the compiler
// runs them for each enum in each file.
constexpr EnumList ReadEnumNames(const char* text) {
  EnumList list{};
  while (text[0] != 'V' || text[1] != ' ' || text[2] != '=') ++text;
  text += 5;
  for (int value = -1; value <= 150; ++value) {
    const char* end = value < 150 ? __builtin_strchr(text, ',') : __builtin_strchr(text, ']') - 1;
    const char* name = end;
    while (name != text && name[-1] != ':' && name[-1] != ')') --name;
    if (*name != '-' && (*name < '0' || *name > '9')) list.names[list.count++] = {value, {name, size_t(end - name)}};
    text = end + 2;
  }
  return list;
}

template <auto... V>
constexpr const char* Spelled() {
  return __PRETTY_FUNCTION__;
}

template <class E, int... I>
constexpr auto ListEnum(std::integer_sequence<int, I...>) {
  constexpr EnumList all = ReadEnumNames(Spelled<static_cast<E>(I - 1)...>());
  static_assert(all.count > 0, "this enum is only declared here: include the header that defines it");
  std::array<EnumName, all.count> named{};
  for (int i = 0; i < all.count; ++i) named[i] = all.names[i];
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
