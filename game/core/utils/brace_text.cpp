/*
 * Cuts a text at "}{" into entries and each entry at ":" into key and value, and turns failed
 * number parsing into an exception.
 */
#include "game/core/utils/brace_text.h"

#include <stdexcept>
#include <vector>

#include "engine/time/format.h"

namespace ZD::Helper {

// Drops empty pieces, so "{:10}" yields one part and counts as incomplete. The pieces are views
// into `text` and must not outlive it.
static std::vector<std::string_view> Split(std::string_view text, std::string_view separator) {
  std::vector<std::string_view> pieces;
  while (!text.empty()) {
    size_t end = std::min(text.find(separator), text.size());
    if (end > 0) pieces.push_back(text.substr(0, end));
    text.remove_prefix(std::min(end + separator.size(), text.size()));
  }
  return pieces;
}

SubStats GetSubStats(std::string_view text) {
  SubStats stats;
  for (std::string_view entry : Split(text, "}{")) {
    entry.remove_prefix(std::min(entry.find_first_not_of("{}"), entry.size()));
    // With nothing but braces, npos + 1 wraps to 0 and the whole entry goes, which then throws
    // below for want of parts.
    entry.remove_suffix(entry.size() - (entry.find_last_not_of("{}") + 1));
    std::vector<std::string_view> parts = Split(entry, ":");
    if (parts.size() < 2) throw std::invalid_argument("an entry without key or value in '" + std::string(text) + "'");
    std::string key(parts[0]);
    if (stats.Has(key)) throw std::invalid_argument(key + " comes twice in '" + std::string(text) + "'");
    stats.Set(key, std::string(parts[1]));
  }
  return stats;
}

float ParseFloat(std::string_view data) {
  if (auto number = engine::ParseFloat(data)) return *number;
  throw std::invalid_argument("not a number: '" + std::string(data) + "'");
}

}  // namespace ZD::Helper
