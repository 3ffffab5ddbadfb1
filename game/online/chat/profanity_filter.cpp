/*
 * Masks bad words and links with asterisks, lowers long rows of capitals and shortens rows of
 * marks. The text is decoded into code points first, so that places and lengths count letters, not
 * bytes, and is encoded again at the end. Comparisons use a copy in capitals whose places match
 * the text's, so a hit in the copy can be masked in the original. ContainsBadWord runs the word
 * step alone and looks for a change.
 */
#include "game/online/chat/profanity_filter.h"

#include <algorithm>
#include <fstream>
#include <map>

#include "engine/core/data.h"
#include "engine/core/utf8.h"
#include "engine/language/upper_case.h"
#include "game/data/tables/table.h"
#include "game/online/client/own_server.h"

namespace ZD::ProfanityFilter {

namespace {

struct WordFilter {
  std::vector<std::string> lists, domains;
  void Fields(engine::FieldList& f) { f("lists", lists)("domains", domains); }
};
Table<WordFilter> wordFilter("wordFilter");

using Letters = std::u32string;
constexpr size_t LONGEST_ROW = 3;  // of capitals or of marks

Letters Decode(std::string_view text) {
  Letters letters;
  for (size_t at = 0; at < text.size();) letters += engine::TakeLetter(text, at);
  return letters;
}

std::string Encode(std::u32string_view letters) {
  std::string text;
  for (char32_t letter : letters) engine::AddLetter(text, letter);
  return text;
}

// Letter for letter, so that places in it are those of the text.
Letters Capitals(Letters letters) {
  // A capital form can have several letters; only the first is kept, so the length stays the same.
  for (char32_t& letter : letters) letter = Decode(engine::UpperCase(Encode({&letter, 1}))).at(0);
  return letters;
}

bool IsCapital(char32_t c) { return c >= 'A' && c <= 'Z'; }
bool IsMark(char32_t c) { return std::u32string_view(U"!?.,;:").find(c) != Letters::npos; }
bool IsPlain(char32_t c) { return c > ' ' && c <= '~'; }
// Thai, Japanese and Chinese put nothing between words.
bool IsUnspaced(char32_t c) { return (c >= 0xe00 && c <= 0xe7f) || (c >= 0x3040 && c <= 0x9fff); }

// Expects capitals. Any place outside the text counts as no letter, including `at - 1` for at = 0,
// which wraps round to the largest size_t.
bool IsWordAt(const Letters& capitals, size_t at) {
  const char32_t c = at < capitals.size() ? capitals[at] : 0;
  return IsCapital(c) || (c >= 0xc0 && c <= 0xdff) || (c >= 0x1e00 && c <= 0x1fff) || (c >= 0xac00 && c <= 0xd7a3);
}

// In capitals, each list read at its first use. The shortest words are too often harmless.
struct WordLists {
  explicit WordLists(engine::World&) {}
  const std::vector<Letters>& Get(const std::string& name) {
    // The entry is made before the file is read, so a missing list stays empty and is warned about
    // once.
    auto [list, isNew] = lists.try_emplace(name);
    if (!isNew) return list->second;
    std::ifstream file(OwnServer::File("node_modules/naughty-words/" + name + ".json"));
    engine::Data words;
    if (!engine::ParseJson(std::string(std::istreambuf_iterator<char>(file), {}), words))
      engine::LogWarning("the list of bad words \"" + name + "\" is missing");
    for (const engine::Data& written : words.AsList())
      if (Letters word = Capitals(Decode(written.AsText())); word.size() >= (IsUnspaced(word[0]) ? 2 : 3))
        list->second.push_back(std::move(word));
    return list->second;
  }
  std::map<std::string, std::vector<Letters>> lists;
};

void MaskBadWords(Letters& text, const Sources& sources) {
  // Searched while `text` is being masked, so one masked word can't hide another that overlaps it.
  const Letters capitals = Capitals(text);
  for (const std::string& name : sources.empty() ? wordFilter->lists : sources)
    for (const Letters& word : engine::World::Current().Part<WordLists>().Get(name))
      for (size_t at = capitals.find(word); at != Letters::npos; at = capitals.find(word, at + 1))
        if (IsUnspaced(word[0]) || !(IsWordAt(capitals, at - 1) || IsWordAt(capitals, at + word.size())))
          text.replace(at, word.size(), word.size(), '*');
}

bool IsLink(const Letters& word) {
  const Letters capitals = Capitals(word);
  if (capitals.starts_with(U"WWW.") || capitals.find(U"://") != Letters::npos) return true;
  return std::ranges::any_of(wordFilter->domains, [&](const std::string& domain) {
    const Letters ending = Capitals(Decode("." + domain));
    // The search starts at 1, so that something stands before the dot. For the domain "com",
    // "cheats.com/gold" is a link, but "wait.come" is not, as a letter follows.
    const size_t at = capitals.find(ending, 1);
    return at != Letters::npos && !IsMark(capitals[at - 1]) && !IsWordAt(capitals, at + ending.size());
  });
}

// Hands each row of such letters to `change`.
void ChangeRows(Letters& text, bool (*belongs)(char32_t), void (*change)(Letters&)) {
  Letters changed;
  for (auto at = text.begin(); at != text.end();) {
    // The row is empty when the next letter does not belong, so `change` must accept an empty row.
    // The letter that ends a row is copied as it is.
    Letters row(at, std::find_if_not(at, text.end(), belongs));
    at += std::ssize(row);
    change(row);
    changed += row;
    if (at != text.end()) changed += *at++;
  }
  text = std::move(changed);
}

void MaskLink(Letters& word) {
  if (IsLink(word)) word.assign(word.size(), '*');
}

// "HELLO" becomes "hello", while "PVP" stays. The fixed shift holds because IsCapital admits only
// A to Z.
void Calm(Letters& capitals) {
  if (capitals.size() <= LONGEST_ROW) return;
  for (char32_t& letter : capitals) letter += 'a' - 'A';
}

void Shorten(Letters& marks) { marks = marks.substr(0, LONGEST_ROW); }

}  // namespace

std::string ReplaceAll(std::string_view text, Mask mask, const Sources& sources) {
  Letters letters = Decode(text);
  // Words and links are masked first, while their capitals and marks are still whole. Asterisks
  // are neither capitals nor marks, so the later steps leave the masks alone.
  if (mask & BadwordManager) MaskBadWords(letters, sources);
  if (mask & DomManager) ChangeRows(letters, IsPlain, MaskLink);
  if (mask & CapsManager) ChangeRows(letters, IsCapital, Calm);
  if (mask & PuncManager) ChangeRows(letters, IsMark, Shorten);
  return Encode(letters);
}

bool ContainsBadWord(std::string_view text, const Sources& sources) {
  // Decoding can itself repair broken bytes; compared with the raw text, that repair would pass
  // for a bad word.
  return ReplaceAll(text, BadwordManager, sources) != engine::WellFormed(text);
}

}  // namespace ZD::ProfanityFilter
