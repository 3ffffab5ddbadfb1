/*
 * Picks the language at the start and changes it later. The settings keep two values: the name of
 * the language the game shows, and the code that was asked for, which may be one the game has no
 * texts for.
 */
#include "game/core/language_choice.h"

#include "engine/core/log.h"
#include "engine/core/world.h"
#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/language/language.h"
#include "game/core/settings.h"

namespace ZD {

using engine::Language;

static Language& Texts() { return engine::World::Current().Part<Language>(); }

// "pt" for "pt_BR". The game speaks one Chinese, and Hindi only when it is chosen.
static std::string DeviceLanguage() {
  std::string code = engine::Service<engine::Device>().Language();
  // Without a separator the search gives npos, and substr then keeps the whole code: "de" stays
  // "de".
  code = code.substr(0, code.find_first_of("_-"));
  if (code == "zh") return "zh-TW";
  return code.empty() || code == "hi" ? "en" : code;
}

// Only the first start, with no name saved, goes through SetLanguage and so stores a choice and
// raises the event. A saved name just sets the texts; an unknown one stays in the settings.
void LanguageChoice::InitLocalization() {
  std::string saved = Settings::LANGUAGE.Get();
  if (saved.empty()) return SetLanguage(DeviceLanguage());
  const engine::LanguageInfo& language = Language::ByName(saved);
  if (language.name != saved) engine::LogWarning("the saved language is unknown: English it is");
  Texts().Set(language);
}

// The event comes last, so that listeners find the new texts and both settings in place.
void LanguageChoice::SetLanguage(std::string_view code) {
  Texts().Set(Language::ByCode(code));
  Settings::LANGUAGE.Set(std::string(Texts().Current().name));
  Settings::LANGUAGE_KEY.Set(std::string(code));
  OnChangeLanguage.Raise();
}

std::string LanguageChoice::GetCodeLanguage(std::string_view name) { return std::string(Language::ByName(name).code); }

std::string LanguageChoice::GetKeyLanguage() const {
  std::string saved = Settings::LANGUAGE_KEY.Get();
  return saved.empty() ? std::string(Texts().Current().code) : saved;
}

}  // namespace ZD
