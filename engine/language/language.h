// The texts that players read, by key, in the language they chose.
// They stand in assets/languages/CODE/*.json, one file a feature: { "garage_title": "Garage" }.
#pragma once

#include <map>
#include <set>
#include <span>
#include <string>
#include <string_view>

#include "engine/core/event.h"
#include "engine/time/format.h"

namespace engine {

class World;

struct LanguageInfo {
  std::string_view code, name, ownName;  // "de", "German", "Deutsch"
  bool rightToLeft = false;
};

// Reached by World::Current().Part<Language>().
class Language {
 public:
  explicit Language(World& world);

  static std::span<const LanguageInfo> All();
  static const LanguageInfo& ByCode(std::string_view code);  // English for an unknown code
  static const LanguageInfo& ByName(std::string_view name);  // English for an unknown name

  const LanguageInfo& Current() const { return *current; }
  void Set(const LanguageInfo& language);
  Event<> Changed;

  // In the current language, else in English, else the key itself.
  const std::string& Text(std::string_view key);
  bool Has(std::string_view key) const;
  const std::set<std::string, std::less<>>& MissingKeys() const { return missing; }  // asked for without a text

  // More texts, as JSON; `source` names them in complaints.
  void Add(const LanguageInfo& language, std::string_view json, const std::string& source);

 private:
  using Texts = std::map<std::string, std::string, std::less<>>;
  Texts& TextsOf(const LanguageInfo& language);
  const std::string* Find(std::string_view key) const;

  std::map<const LanguageInfo*, Texts> sources;  // of English and the chosen one
  const LanguageInfo* current = nullptr;
  const Texts* texts = nullptr;
  const Texts* english = nullptr;
  std::set<std::string, std::less<>> missing;
};

const std::string& Translate(std::string_view key);

// With {0}, {1} ... filled in; too few or too many arguments do no harm.
template <class... Args>
  requires(sizeof...(Args) > 0)
std::string Translate(std::string_view key, const Args&... args) {
  return Format(Translate(key), args...);
}

}  // namespace engine
