/*
 * Shows the menu window of the home screen, adds the help and settings entries to it, and puts a
 * dot on the button that opens it. The window itself fills in only the language and the version,
 * and does so again whenever the language changes.
 */
#include "game/home/menu/ui_expand_menu_popup.h"

#include "engine/ui/label.h"
#include "game/core/game_manager.h"
#include "game/core/language_choice.h"
#include "game/home/main_bottom_bar.h"
#include "game/home/main_ui.h"
#include "game/home/settings/ui_change_language_popup.h"
#include "game/home/settings/ui_settings_popup.h"
#include "game/services/help/ui_faq_popup.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/home/icon_notify.h"
#include "game/ui/openers.h"
#include "game/ui/window.h"

namespace ZD {

// The menu stays shut while a tutorial is showing; closing it later makes the bottom bar check the
// tutorials again.
static void BtnExpandClicked() {
  if (!Openers::IsShowTutorials()) Open<UIExpandMenuPopup>();
}
static const RegisteredWindow<UIExpandMenuPopup> registered{"UI/UI NEW/UI ExpandMenu", {.opener = BtnExpandClicked}};

static const HomeEntry help{
    {.name = "Help", .place = EHomePlace::Menu, .order = 80, .icon = "home/help", .title = "title_faq", .open = [] {
       Open<UIFAQPopup>();
     }}};
static const HomeEntry settings{{.name = "Settings",
                                 .place = EHomePlace::Menu,
                                 .order = 90,
                                 .icon = "icons/gear",
                                 .title = "title_settings",
                                 .open = [] { Open<UISettingsPopup>(); }}};

// The dot of the button that opens the menu.
struct BtnExpandMenu : IconNotify<BtnExpandMenu> {
  // The dot sums up the menu: one waiting entry, such as an unclaimed community reward, is enough
  // to light it.
  static bool IsWaiting() { return HomeEntry::IsAnyWaiting(EHomePlace::Menu); }
};
static const engine::Registered<BtnExpandMenu> registeredDot;

void UIExpandMenuPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("locLanguage", locLanguage)("titleVersion", titleVersion);
}

void UIExpandMenuPopup::OnStarted() {
  LoadLanguage();
  // Needs a living MainUI, since the bottom bar is reached through its Instance.
  OnFinishAnimationClose.Add(&MainUI::Instance->BottomBar(), &MainBottomBar::CheckTutorials);
  Messages::EVENT_CHANGE_LANGUAGE.Listen(this, &UIExpandMenuPopup::LoadLanguage);
}

// Serves both the first filling and the language message, so the version text is rebuilt along
// with the language name.
void UIExpandMenuPopup::LoadLanguage() {
  locLanguage->SetKey(KeyOfCurrentLanguage());
  LoadVersion();
}

void UIExpandMenuPopup::LoadVersion() { titleVersion->SetText(VersionText()); }

}  // namespace ZD
