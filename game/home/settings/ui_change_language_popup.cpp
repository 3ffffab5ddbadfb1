/*
 * Makes one toggle for each language and applies a choice as soon as it is made. The name of a
 * toggle's object carries the language code: Show writes it, and OnToggled reads it back from the
 * group's chosen toggle. The message goes out after the language is set, so listeners that ask for
 * the current language get the new one.
 */
#include "game/home/settings/ui_change_language_popup.h"

#include <map>

#include "engine/core/world.h"
#include "engine/ui/label.h"
#include "engine/ui/toggle.h"
#include "game/core/game_manager.h"
#include "game/core/sound/sound_manager.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Language;

static const RegisteredWindow<UIChangeLanguagePopup> registered{"UI/Settings/Language"};

// A code without a row makes at() throw std::out_of_range, which would stop Show in the middle of
// its list. So a language added to Language::All() needs a row here too.
static const char* KeyOf(const engine::LanguageInfo& language) {
  static const std::map<std::string_view, const char*> KEYS{{"en", "language_english"},
                                                            {"vi", "language_vietnam"},
                                                            {"ru", "language_russia"},
                                                            {"ko", "language_korea"},
                                                            {"ja", "language_japan"},
                                                            {"fr", "language_french"},
                                                            {"de", "language_german"},
                                                            {"tr", "language_turkish"},
                                                            {"pt", "language_portuguese"},
                                                            {"es", "language_spanish"},
                                                            {"id", "language_indonesian"},
                                                            {"it", "language_italian"},
                                                            {"zh-TW", "language_chinese_traditional"},
                                                            {"th", "language_thai"},
                                                            {"ar", "language_arabic"},
                                                            {"hi", "language_hindi"}};
  return KEYS.at(language.code);
}

// It hands out a reference because Show compares addresses to find the current language, which has
// to be an element of Language::All() for that.
static const engine::LanguageInfo& Current() { return engine::World::Current().Part<Language>().Current(); }

const char* KeyOfCurrentLanguage() { return KeyOf(Current()); }

void UIChangeLanguagePopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("lstToggles", lstToggles)("toggle", toggle);
}

void UIChangeLanguagePopup::Show() {
  for (const engine::LanguageInfo& language : Language::All()) {
    engine::Object& cell = object.world.Copy(*toggle, &lstToggles->object);
    cell.SetName(language.code);
    cell.Child("Text")->Need<engine::Label>().SetKey(KeyOf(language));
    // The mark is set before the listener below is added, so showing the current language isn't
    // taken for a choice.
    cell.Need<engine::Toggle>().SetOnQuietly(&language == &Current());
    cell.Need<engine::Toggle>().OnChange.Add(this, &UIChangeLanguagePopup::OnToggled);
  }
  UIBase::Show();
}

void UIChangeLanguagePopup::OnToggled(bool isOn) {
  // A toggle that goes off reports here as well, and only the one that goes on is a choice.
  if (!isOn) return;
  SoundManager::PlaySoundFx("sounds/ui/button");
  GameManager::Instance->SetLanguage(lstToggles->Chosen()->object.Name());
  Messages::EVENT_CHANGE_LANGUAGE.Send();
}

}  // namespace ZD
