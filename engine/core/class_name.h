// The name of a class without its namespaces, taken from the compiler.
#pragma once

#include <string_view>

namespace engine {

template <class T>
constexpr std::string_view ClassName() {
  std::string_view text = __PRETTY_FUNCTION__;
  text.remove_suffix(1);
  text.remove_prefix(text.rfind("T = ") + 4);
  return text.substr(text.rfind(':') + 1);
}

}  // namespace engine
