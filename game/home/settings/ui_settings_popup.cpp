/*
 * Shows the language, the identity line and the state of the linked account, and follows changes
 * to them through two messages. The window keeps no copy of these: LoadLanguage and ActiveFB ask
 * for the current state each time they run. Linking goes through LinkSocialAccount, which can also
 * be called without this window.
 */
#include "game/home/settings/ui_settings_popup.h"

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/ui/label.h"
#include "game/core/language_choice.h"
#include "game/core/network_checker.h"
#include "game/data/config/pembrin_config.h"
#include "game/home/settings/ui_change_language_popup.h"
#include "game/online/client/connection.h"
#include "game/online/pembrin_io.h"
#include "game/online/pembrin_services.h"
#include "game/profile/messages.h"
#include "game/profile/user_info.h"
#include "game/services/social/fb_manager.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

static const RegisteredWindow<UISettingsPopup> registered{"UI/UI Settings"};

std::string VersionText() {
  // Only the Test server gives "_Test"; whichever other server is current gives "_Publish".
  const bool isTest = Connection::CurrentServer() == Server::Test;
  return Translate("title_version", PembrinConfig::VersionName) + (isTest ? "_Test" : "_Publish");
}

// What support asks for. Neither logs anybody in: that takes the account's secret.
static std::string PlayerText() {
  const bool isLogined = PembrinIO::LoginState() == PembrinIO::ELoginState::LOGINED;
  // The prefix tells which kind of id follows, the user's when logged in and the device's
  // otherwise.
  return isLogined ? "I_" + UserInfo::GetUserId() : "D_" + PembrinUtils::GetDeviceId();
}

void UISettingsPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("btnFbSyncOn", btnFbSyncOn)("btnFbSyncOff", btnFbSyncOff)("txtVersion", txtVersion)("locLanguage", locLanguage);
  f("BtnFbSyncClicked", &UISettingsPopup::BtnFbSyncClicked)("BtnPolicyClicked", &UISettingsPopup::BtnPolicyClicked);
  f("BtnTermServiceClicked", &UISettingsPopup::BtnTermServiceClicked);
}

void UISettingsPopup::Show() {
  LoadLanguage();
  ActiveFB();
  // The labels are filled once by hand above, since these messages only tell of later changes.
  Messages::EVENT_CHANGE_LANGUAGE.Listen(this, &UISettingsPopup::LoadLanguage);
  Messages::EVENT_LOGIN_FB_SUCCESS.Listen(this, &UISettingsPopup::ActiveFB);
  UIBase::Show();
}

void UISettingsPopup::LoadLanguage() {
  locLanguage->SetKey(KeyOfCurrentLanguage());
  // For user 42 this could read "I_42_Version 1.2_Publish". It is built again on a change of
  // language because the version's title is translated.
  txtVersion->SetText(PlayerText() + "_" + VersionText());
}

void UISettingsPopup::ActiveFB() {
  // The two conditions are opposites, so exactly one of the buttons is visible.
  btnFbSyncOn->SetActive(!PembrinIO::IsLinkedFB());
  btnFbSyncOff->SetActive(PembrinIO::IsLinkedFB());
}

void UISettingsPopup::BtnFbSyncClicked() { LinkSocialAccount(); }

void LinkSocialAccount() {
  // An account that is already linked ends the call silently, before the network is looked at. The
  // buttons aren't touched here: they change when EVENT_LOGIN_FB_SUCCESS arrives.
  if (PembrinIO::IsLinkedFB()) return;
  if (NetworkChecker::HasInternet())
    FBManager::Current().FirstLogin();
  else
    TellWarning("lb_check_network");
}

void UISettingsPopup::BtnPolicyClicked() { engine::Service<engine::Device>().OpenLink(PembrinConfig::LinkPolicy); }
void UISettingsPopup::BtnTermServiceClicked() { engine::Service<engine::Device>().OpenLink(PembrinConfig::LinkTerms); }

}  // namespace ZD
