/*
 * Keeps the texts of English and of the chosen language, and finds them by key. TextsOf reads a
 * language's JSON files when it is first asked for and passes them to Add, which merges them into
 * one map. Set points `texts` at another map, and Find looks there first and then in English. Text
 * builds on Find, reports what is missing and answers with the key itself when both fail.
 */
#include "engine/language/language.h"

#include <algorithm>
#include <array>

#include "engine/core/asset.h"
#include "engine/core/asset_files.h"
#include "engine/core/data.h"
#include "engine/core/log.h"
#include "engine/core/world.h"

namespace engine {

namespace {

// The first entry must stay English: the constructor loads ALL[0] as the fallback, and failed
// searches return it. The addresses of the entries are the keys of `sources`, so a copy of an
// entry would count as another language.
constexpr std::array<LanguageInfo, 16> ALL{{{"en", "English", "English"},
                                            {"vi", "Vietnamese", "Tiếng Việt"},
                                            {"id", "Indonesian", "Bahasa Indonesia"},
                                            {"th", "Thai", "ไทย"},
                                            {"ko", "Korean", "한국어"},
                                            {"es", "Spanish", "Español"},
                                            {"it", "Italian", "Italiano"},
                                            {"tr", "Turkish", "Türkçe"},
                                            {"ru", "Russian", "Русский"},
                                            {"fr", "French", "Français"},
                                            {"de", "German", "Deutsch"},
                                            {"ar", "Arabic", "العربية", true},
                                            {"pt", "Portuguese", "Português"},
                                            {"hi", "Hindi", "हिन्दी"},
                                            {"ja", "Japanese", "日本語"},
                                            {"zh-TW", "Chinese (Traditional)", "繁體中文"}}};

// The match is exact, capitals included: "thai" doesn't find "Thai" and gives ALL[0].
const LanguageInfo& InfoWith(std::string_view LanguageInfo::*field, std::string_view wanted) {
  auto found = std::ranges::find(ALL, wanted, field);
  return found == ALL.end() ? ALL[0] : *found;
}

// An empty text counts as none, so a key that stands in a file untranslated as "" still falls back
// to English.
const std::string* FindIn(const auto& texts, std::string_view key) {
  auto found = texts.find(key);
  return found != texts.end() && !found->second.empty() ? &found->second : nullptr;
}

}  // namespace

// `english` can be kept as a plain pointer, because the nodes of a std::map don't move and Set
// spares this one.
Language::Language(World&) {
  english = &TextsOf(ALL[0]);
  current = &ALL[0];
  texts = english;
}

std::span<const LanguageInfo> Language::All() { return ALL; }
const LanguageInfo& Language::ByCode(std::string_view code) { return InfoWith(&LanguageInfo::code, code); }
const LanguageInfo& Language::ByName(std::string_view name) { return InfoWith(&LanguageInfo::name, name); }

void Language::Set(const LanguageInfo& language) {
  current = &language;
  texts = &TextsOf(language);
  // Only now that `texts` points at the new map can the old one go. References that Text gave out
  // from it end here, and choosing that language again reads its files anew.
  std::erase_if(sources, [&](const auto& source) { return &source.second != texts && &source.second != english; });
  // Raised last, so that listeners who ask for their texts get the new language.
  Changed.Raise();
}

// Read at first use, all files in the order of their names.
Language::Texts& Language::TextsOf(const LanguageInfo& language) {
  // The empty entry goes in before the files are read. Add calls TextsOf again for the same
  // language, finds the entry there and returns; without it the two would call each other
  // endlessly.
  auto [place, fresh] = sources.try_emplace(&language);
  if (!fresh) return place->second;
  std::string folder = "languages/" + std::string(language.code) + "/";
  for (const std::string& file : AssetsBelow(folder)) {  // a language without texts shows English
    std::string json;
    if (file.ends_with(".json") && ReadAsset(folder + file, json)) Add(language, json, folder + file);
  }
  return place->second;
}

// The first text of a key wins, since emplace doesn't overwrite. JSON that can't be parsed adds
// nothing, while a single bad entry is logged and the others still go in.
void Language::Add(const LanguageInfo& language, std::string_view json, const std::string& source) {
  Data data;
  std::string error;
  if (!ParseJson(json, data, &error)) return LogError(source + ": " + error);
  Texts& into = TextsOf(language);
  for (const auto& [key, text] : data.AsObject()) {
    if (!text.IsText())
      LogError(source + ": " + key + ": expected a text");
    else if (!into.emplace(key, text.AsText()).second)
      LogError(source + ": " + key + ": another file has this key too");
  }
}

const std::string* Language::Find(std::string_view key) const {
  const std::string* own = FindIn(*texts, key);
  return own ? own : FindIn(*english, key);
}

const std::string& Language::Text(std::string_view key) {
  if (const std::string* found = Find(key)) {
    // The address tells where the text came from: if it is the one in the English map, the chosen
    // language had none.
    if (texts != english && found == FindIn(*english, key))
      LogOnce(ELog::Info, "no " + std::string(current->name) + " text for \"" + std::string(key) + "\"");
    return *found;
  }
  // The set also stores the string that is returned, so the reference outlives the caller's key. A
  // key is warned about when it first enters; an empty one enters silently.
  auto [place, fresh] = missing.emplace(key);
  if (fresh && !key.empty()) LogWarning("no text for \"" + *place + "\"");
  return *place;
}

// Unlike Text, this neither logs nor adds to the missing keys.
bool Language::Has(std::string_view key) const { return Find(key); }

const std::string& Translate(std::string_view key) { return World::Current().Part<Language>().Text(key); }

}  // namespace engine
