/*
 * Measures how many letter edits part a wrong name from each known one, and words the nearest as a
 * question to append to a message.
 */
#include "engine/core/nearest.h"

#include <algorithm>
#include <numeric>

namespace engine {

namespace {

char Lower(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; }

// How many letters to add, drop or change; a change of case is free.
size_t Distance(std::string_view a, std::string_view b) {
  std::vector<size_t> row(b.size() + 1);
  std::iota(row.begin(), row.end(), 0);
  for (size_t i = 0; i < a.size(); ++i) {
    // One row of the table is enough: diagonal keeps the value of the row before that is about to
    // be overwritten.
    size_t diagonal = row[0]++;
    for (size_t j = 0; j < b.size(); ++j) {
      size_t changed = diagonal + (Lower(a[i]) != Lower(b[j]));
      diagonal = row[j + 1];
      row[j + 1] = std::min({changed, row[j] + 1, diagonal + 1});
    }
  }
  return row.back();
}

}  // namespace

std::string_view Nearest(std::string_view wrong, const std::vector<std::string_view>& known) {
  std::string_view nearest;
  // A name of six letters gives 4, so up to three edits count as near. Of equally near names the
  // first wins.
  size_t least = wrong.size() / 3 + 2;
  for (std::string_view name : known) {
    size_t distance = Distance(wrong, name);
    if (distance >= least) continue;
    least = distance;
    nearest = name;
  }
  return nearest;
}

std::string DidYouMean(std::string_view wrong, const std::vector<std::string_view>& known) {
  std::string_view nearest = Nearest(wrong, known);
  return nearest.empty() ? "" : "; did you mean '" + std::string(nearest) + "'?";
}

}  // namespace engine
