/*
 * Turns indented text into a tree of lines, and single words into values. The constructor walks
 * the text once, lets Words split each line and hangs it below the nearest earlier line that is
 * indented less. WordValue tries true and false, JSON, a number and a comma list in this order and
 * keeps the rest as text.
 */
#include "engine/core/outline.h"

#include <charconv>
#include <cmath>

#include "engine/core/log.h"

namespace engine {

namespace {

// The words up to a comment.
std::vector<std::string> Words(std::string_view line) {
  std::vector<std::string> words;
  for (size_t at = 0; at < line.size();) {
    if (line[at] == ' ' || line[at] == '\t' || line[at] == '\r') {
      ++at;
      continue;
    }
    // Looked for only where a word starts, so a//b stays one word.
    if (line.substr(at).starts_with("//")) break;
    std::string word;
    bool quoted = false;
    for (; at < line.size() && (quoted || (line[at] != ' ' && line[at] != '\t' && line[at] != '\r')); ++at) {
      if (line[at] == '"')
        quoted = !quoted;
      else
        word += line[at];
    }
    words.push_back(std::move(word));
  }
  return words;
}

}  // namespace

Outline::Outline(std::string_view text, std::string name) : name(std::move(name)) {
  // The open lines, each with its indentation: the next one belongs to the last that stands further left.
  std::vector<std::pair<size_t, std::vector<OutlineLine>*>> open{{0, &lines}};
  size_t place = 0;
  for (int number = 1; place < text.size(); ++number) {
    size_t end = std::min(text.find('\n', place), text.size());
    std::string_view line = text.substr(place, end - place);
    place = end + 1;
    std::vector<std::string> words = Words(line);
    if (words.empty()) continue;
    // Counted from 1, so that no line closes the root entry with its 0. A tab counts as one
    // column, like a blank.
    size_t indent = line.find_first_not_of(" \t") + 1;
    while (open.size() > 1 && open.back().first >= indent) open.pop_back();
    std::vector<OutlineLine>& siblings = *open.back().second;
    // Growing the list may move the siblings and what they hold. No open entry points into them by
    // now, because the loop above has popped those of earlier siblings.
    siblings.push_back({number, std::move(words), {}});
    open.emplace_back(indent, &siblings.back().below);
  }
}

void Outline::Complain(const OutlineLine& line, const std::string& what) const {
  LogError(name + ":" + std::to_string(line.number) + ": " + what);
}

bool ReadNumber(std::string_view word, double& into) {
  if (word.starts_with('+')) word.remove_prefix(1);
  double value = 0;
  auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), value);
  // from_chars stops at the first character that doesn't fit, and it also reads inf and nan. Words
  // such as 0.4s or nan are refused here and leave `into` as it was.
  if (error != std::errc() || end != word.data() + word.size() || !std::isfinite(value)) return false;
  into = value;
  return true;
}

bool ReadNumber(std::string_view word, float& into) {
  double value = 0;
  if (!ReadNumber(word, value)) return false;
  into = static_cast<float>(value);
  return true;
}

Data WordValue(std::string_view word) {
  if (word == "true" || word == "false") return word == "true";
  Data data;
  if ((word.starts_with('[') || word.starts_with('{')) && ParseJson(word, data)) return data;
  double number = 0;
  if (ReadNumber(word, number)) {
    // 3 and 3.0 both become the integer 3, while 2.5 stays a double. Below the limit a double
    // holds whole numbers exactly and the cast can't overflow.
    bool whole = number == std::floor(number) && std::abs(number) < 1e15;
    return whole ? Data(static_cast<int64_t>(number)) : Data(number);
  }
  if (word.find(',') == std::string_view::npos) return std::string(word);
  Data::List list;
  // "1,2.5" gives 1, then 2.5, where no comma is left and the loop ends. "1," gives 1 and an empty
  // text.
  for (size_t comma = 0; comma != std::string_view::npos;) {
    comma = word.find(',');
    list.push_back(WordValue(word.substr(0, comma)));
    word.remove_prefix(comma == std::string_view::npos ? 0 : comma + 1);
  }
  return list;
}

}  // namespace engine
