// Numbers and texts put together the same way on every device, whatever its language settings.
#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

namespace detail {
struct FormatArgument {
  FormatArgument(std::convertible_to<std::string_view> auto const& text) : value(std::string_view(text)) {}
  FormatArgument(std::integral auto number) : value(static_cast<int64_t>(number)) {}
  FormatArgument(std::floating_point auto number) : value(static_cast<double>(number)) {}
  std::variant<std::string_view, int64_t, double> value;
};
std::string Fill(std::string_view pattern, std::initializer_list<FormatArgument> arguments);
}  // namespace detail

// Format("{0} of {1:0.0}", 3, 4.5f) is "3 of 4.5". A place without an argument stays as it stands.
template <class... Args>
std::string Format(std::string_view pattern, const Args&... args) {
  return detail::Fill(pattern, {detail::FormatArgument(args)...});
}

// A pattern has a 0 for each digit always shown, a # for one that is left out when it would be a closing zero, and a
// comma to group thousands: "0.00", "0.#####", "0,0" (two digits at least), "0000000". Halves go to the even digit.
std::string NumberText(double number, std::string_view pattern, char groups = ',');
std::string NumberText(double number);  // as short as it can be, without an exponent

// Reads a number whatever the language: a comma counts as a point; blanks around it, a sign on either side, an exponent
// and parentheses for "below zero" are allowed. None when it is no number or too large.
std::optional<float> ParseFloat(std::string_view text);
std::optional<int64_t> ParseInt(std::string_view text);  // digits with an optional sign and blanks around them

}  // namespace engine
