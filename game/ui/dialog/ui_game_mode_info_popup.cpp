#include "game/ui/dialog/ui_game_mode_info_popup.h"

#include <algorithm>
#include <cctype>

#include "engine/core/enum_names.h"
#include "engine/language/language.h"
#include "engine/ui/label.h"
#include "engine/ui/rect.h"
#include "engine/ui/scroll.h"
#include "game/pvp/match/pvp_manager.h"
#include "game/ui/window.h"

namespace ZD {

class UIGameModeInfoPopupMini : public UIGameModeInfoPopup {};

static const RegisteredWindow<UIGameModeInfoPopup> registered{
    "Modes/Info", {.sample = [] { ShowUI_GameModeInfo(EModeGamePlay::SURVIVAL); }}};
static const RegisteredWindow<UIGameModeInfoPopupMini> registeredMini{
    "UI/Museum/UI GameModeInfoPopup Mini",
    {.sample = [] { ShowInfoContentMini(engine::Translate("txt_info_gamemode_mode_boss")); }}};

template <class Window>
static UIGameModeInfoPopup* OpenWith(auto what) {
  Window* popup = GetUI<Window>();
  if (popup) popup->ShowData(what);
  return popup;
}

UIGameModeInfoPopup* ShowUI_GameModeInfo(EModeGamePlay mode) { return OpenWith<UIGameModeInfoPopup>(mode); }
UIGameModeInfoPopup* ShowInfoContent(std::string_view content) { return OpenWith<UIGameModeInfoPopup>(content); }
UIGameModeInfoPopup* ShowInfoContentMini(std::string_view content) {
  return OpenWith<UIGameModeInfoPopupMini>(content);
}

void UIGameModeInfoPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("croll", croll)("txtContent", txtContent)("background", background);
}

void UIGameModeInfoPopup::ShowData(EModeGamePlay mode) {
  if (mode == EModeGamePlay::PVP) PVPManager::Instance().OnResetSeasonPVP.Add(this, &UIGameModeInfoPopup::Hide);
  std::string key = "txt_info_gamemode_";
  for (char letter : engine::NameOf(mode)) key += static_cast<char>(std::tolower(letter));
  ShowData(engine::Translate(key));
}

void UIGameModeInfoPopup::ShowData(std::string_view text) {
  UIBase::Show();
  txtContent->SetMarkup(text);
  FitHeight();
  Run(HoldScrolling());
}

// A short text leaves no empty room below it; a long one scrolls.
void UIGameModeInfoPopup::FitHeight() {
  if (fullHeight == 0) fullHeight = background->Height();
  background->SetHeight(fullHeight);
  const float around = fullHeight - croll->object.Need<engine::Rect>().Height();
  const float text = txtContent->NeededSize(txtContent->object.Need<engine::Rect>().Width()).y;
  background->SetHeight(std::min(fullHeight, text + around));
}

engine::Routine UIGameModeInfoPopup::HoldScrolling() {
  croll->canDrag = false;
  co_await engine::Seconds(0.2);
  croll->canDrag = true;
  croll->Stop();
  croll->SetOffset({});
}

void UIGameModeInfoPopup::SetHeight(float height) { background->SetHeight(height); }

}  // namespace ZD
