/*
 * Writes and reads numbers with to_chars and from_chars, which know no locale, and fills the
 * places of a pattern. Fill copies plain text, finds each place in braces and has ArgumentText
 * write the argument, which goes on to NumberText for fractions and for numbers with a pattern. In
 * the other direction ParseFloat and ParseInt tidy blanks and signs before the strict Read, which
 * accepts a text only as a whole.
 */
#include "engine/time/format.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace engine {

namespace {

struct Pattern {
  int leastWhole = 0, leastDecimals = 0, mostDecimals = 0;
  bool grouped = false;

  explicit Pattern(std::string_view text) {
    const size_t point = std::min(text.find('.'), text.size());
    for (char c : text.substr(0, point)) {
      // Commas only switch grouping on; their position has no effect.
      leastWhole += c == '0';
      grouped |= c == ',';
    }
    for (char c : text.substr(point)) {
      mostDecimals += c == '0' || c == '#';
      // The last 0 sets the least number of decimals: "0.0#" has at least one and at most two.
      if (c == '0') leastDecimals = mostDecimals;
    }
  }
};

std::string_view Trimmed(std::string_view text) {
  const size_t first = text.find_first_not_of(" \t\r\n");
  if (first == text.npos) return {};
  return text.substr(first, text.find_last_not_of(" \t\r\n") - first + 1);
}

template <class T, class... How>
std::optional<T> Read(std::string_view digits, How... how) {
  T value;
  const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value, how...);
  // A rest behind the number makes it invalid, as in "12a", and so does a value out of range.
  if (error != std::errc() || end != digits.data() + digits.size()) return {};
  return value;
}

std::string ArgumentText(const detail::FormatArgument& argument, std::string_view pattern) {
  // A text ignores its pattern.
  if (const auto* text = std::get_if<std::string_view>(&argument.value)) return std::string(*text);
  const auto* whole = std::get_if<int64_t>(&argument.value);
  if (!pattern.empty())
    return NumberText(whole ? static_cast<double>(*whole) : std::get<double>(argument.value), pattern);
  return whole ? std::to_string(*whole) : NumberText(std::get<double>(argument.value));
}

}  // namespace

std::string NumberText(double number, std::string_view patternText, char groups) {
  // Infinity and NaN have no digits for a pattern to arrange.
  if (!std::isfinite(number)) return NumberText(number);
  const Pattern pattern(patternText);
  char digits[400];
  const char* end =
      std::to_chars(digits, std::end(digits), std::abs(number), std::chars_format::fixed, pattern.mostDecimals).ptr;
  std::string_view text(digits, end - digits);
  const size_t point = std::min(text.find('.'), text.size());

  std::string whole(text.substr(0, point)), decimals(text.substr(std::min(point + 1, text.size())));
  // A lone zero goes, so that the pattern decides about it: "0" puts it back by padding, while
  // ".##" shows 0.25 as ".25".
  if (whole == "0") whole.clear();
  whole.insert(0, std::max<int>(0, pattern.leastWhole - static_cast<int>(whole.size())), '0');
  while (static_cast<int>(decimals.size()) > pattern.leastDecimals && decimals.back() == '0') decimals.pop_back();
  // Asked after rounding, so that -0.001 by "0.0" gives "0.0" without a minus sign.
  const bool isZero = (whole + decimals).find_first_not_of('0') == std::string::npos;
  // Goes from right to left, so an inserted sign doesn't shift the places still to come: 1234567
  // becomes 1234,567 and then 1,234,567.
  if (pattern.grouped)
    for (int at = static_cast<int>(whole.size()) - 3; at > 0; at -= 3) whole.insert(at, 1, groups);
  return (number < 0 && !isZero ? "-" : "") + whole + (decimals.empty() ? "" : "." + decimals);
}

std::string NumberText(double number) {
  char digits[400];
  return {digits, std::to_chars(digits, std::end(digits), number, std::chars_format::fixed).ptr};
}

std::string detail::Fill(std::string_view pattern, std::initializer_list<FormatArgument> arguments) {
  std::string text;
  while (!pattern.empty()) {
    const size_t open = std::min(pattern.find('{'), pattern.size());
    text += pattern.substr(0, open);
    pattern.remove_prefix(open);
    const size_t close = pattern.find('}');
    // Without a closing brace, or with nothing left, the rest is appended as it stands after the
    // loop.
    if (close == pattern.npos) break;
    const std::string_view place = pattern.substr(1, close - 1);
    const size_t colon = std::min(place.find(':'), place.size());
    const auto index = Read<size_t>(place.substr(0, colon));
    if (index && *index < arguments.size()) {
      // The argument goes straight to the result and is not searched again, so braces inside it
      // stay text.
      text += ArgumentText(arguments.begin()[*index], place.substr(std::min(colon + 1, place.size())));
      pattern.remove_prefix(close + 1);
    } else {
      // Only the brace is passed over, so a true place behind it is still found: in "{x {0}" the
      // {0} is filled.
      text += '{';
      pattern.remove_prefix(1);
    }
  }
  return text += pattern;
}

std::optional<float> ParseFloat(std::string_view given) {
  std::string text(Trimmed(given));
  // Both signs become points, so "1.000,5" has two of them and is refused.
  std::ranges::replace(text, ',', '.');
  std::string_view digits = text;
  bool negative = false;
  if (digits.starts_with('(') && digits.ends_with(')')) {
    negative = true;
    digits = digits.substr(1, digits.size() - 2);
  } else if (digits.starts_with('-') || digits.starts_with('+')) {
    negative = digits.front() == '-';
    digits.remove_prefix(1);
  } else if (digits.ends_with('-') || digits.ends_with('+')) {
    negative = digits.back() == '-';
    digits.remove_suffix(1);
  }
  digits = Trimmed(digits);
  // from_chars takes a minus sign itself and would let "--1" pass as 1.
  if (digits.starts_with('-')) return {};  // the second sign
  const auto value = Read<float>(digits, std::chars_format::general);
  return value && negative ? -*value : value;
}

std::optional<int64_t> ParseInt(std::string_view text) {
  text = Trimmed(text);
  // from_chars knows no plus sign, so it is removed here. "+-4" keeps its plus and fails.
  if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
  return Read<int64_t>(text, 10);
}

}  // namespace engine
