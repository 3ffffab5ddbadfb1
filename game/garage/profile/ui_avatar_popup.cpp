/*
 * Runs the profile window: Show fills in the version, id and level, prepares both picture tabs and
 * opens the avatar one. The tab in front handles choosing and saving, and sends its description to
 * a label here. Messages about the login and the name refresh the account buttons and the name
 * while the window listens.
 */
#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/time/routine.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "game/data/items/avatars.h"
#include "game/garage/profile/avatar_tabs.h"
#include "game/home/player_level.h"
#include "game/home/settings/ui_settings_popup.h"
#include "game/online/context.h"
#include "game/online/pembrin_io.h"
#include "game/profile/messages.h"
#include "game/profile/player.h"
#include "game/profile/user_info.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

// Who the player is: level, name and id, and the choice of avatar and frame.
class UIAvatarPopup : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  // Saving and the default selection both go through this, so _isTabAvatar must be set before
  // either.
  PictureTab& TabInFront() const { return _isTabAvatar ? *tabAvatar : *tabFrame; }
  void GetAvatarAndFrame();
  void UpdateName() { txtName->SetText(Player::Instance->GetPlayerName()); }
  void ChooseTab(int index);
  void SetDescriptionQuest(const std::string& text) { textDescriptionQuest->SetText(text); }
  void ActiveFB();
  void OnClickFB() { LinkSocialAccount(); }
  void SaveChange();
  engine::Routine ShowFxChoose();
  void CopyId();

  engine::Ref<engine::Image> imgAvatar, imgFrame;
  engine::Ref<engine::Label> txtName, txtId, textDescriptionQuest, labelLevel, txtProgressExp, txtVersionForUser;
  engine::Ref<engine::Slider> imgSliderExp;
  engine::Ref<engine::Object> avatarItemPrefab, _fxChoose, _btnFBOff, _btnFBOn;
  engine::Ref<PictureTab> tabAvatar, tabFrame;
  bool _isTabAvatar = true;
};

static const RegisteredWindow<UIAvatarPopup> registered{"UI/UI Avatar Frame"};

void UIAvatarPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("imgAvatar", imgAvatar)("imgFrame", imgFrame)("txtName", txtName)("txtId", txtId);
  f("textDescriptionQuest", textDescriptionQuest)("avatarItemPrefab", avatarItemPrefab)("imgSliderExp", imgSliderExp);
  f("txtProgressExp", txtProgressExp)("labelLevel", labelLevel)("tabAvatar", tabAvatar)("tabFrame", tabFrame);
  f("_fxChoose", _fxChoose)("_btnFBOff", _btnFBOff)("_btnFBOn", _btnFBOn)("txtVersionForUser", txtVersionForUser);
  f("ChooseTab", &UIAvatarPopup::ChooseTab)("OnClickFB", &UIAvatarPopup::OnClickFB);
  f("SaveChange", &UIAvatarPopup::SaveChange)("CopyId", &UIAvatarPopup::CopyId);
}

static std::string IdText(const std::string& id) {
  // An id under 12 characters shows as dashes, which also keeps substr within range.
  // "123456789012" becomes "ID: 1234-5678-9012"; characters past the twelfth aren't shown.
  return id.size() < 12 ? "---- ---- ----" : "ID: " + id.substr(0, 4) + "-" + id.substr(4, 4) + "-" + id.substr(8, 4);
}

void UIAvatarPopup::Show() {
  UIBase::Show();
  txtVersionForUser->SetText(VersionText());
  txtId->SetText(IdText(UserInfo::GetUserId()));
  ShowPlayerLevel(*labelLevel, *imgSliderExp, *txtProgressExp);
  // Both tabs are set up and listened to before ChooseTab selects on one, so a description sent
  // during that selection reaches the label.
  for (PictureTab* tab : {tabAvatar.Get(), tabFrame.Get()}) {
    tab->InitInfo(*avatarItemPrefab);
    tab->OnDescription.Add(this, &UIAvatarPopup::SetDescriptionQuest);
  }
  ChooseTab(0);
  ActiveFB();
  Messages::EVENT_LOGIN_FB_SUCCESS.Listen(this, &UIAvatarPopup::ActiveFB);
  Messages::LOAD_NAME_USER.Listen(this, &UIAvatarPopup::UpdateName);
}

void UIAvatarPopup::GetAvatarAndFrame() {
  // Sets both pictures back to the player's current ones, whichever tab is opened, which removes
  // an unsaved preview.
  imgAvatar->picture = Helper::GetAvatarLocal(Helper::ConvertAvatarToServer());
  imgFrame->picture = Helper::GetFrameLocal(Helper::ConvertAvatarToServer());
}

// What was chosen on the other tab and not saved is given up.
void UIAvatarPopup::ChooseTab(int index) {
  _isTabAvatar = index == 0;
  GetAvatarAndFrame();
  TabInFront().DefaulSelect();
}

// _btnFBOn is the button shown while no account is linked, and _btnFBOff the one shown once it is.
void UIAvatarPopup::ActiveFB() {
  _btnFBOn->SetActive(!PembrinIO::IsLinkedFB());
  _btnFBOff->SetActive(PembrinIO::IsLinkedFB());
  // Called directly because on the first run from Show this window isn't listening to
  // LOAD_NAME_USER yet. Later the message below comes back to UpdateName, which only sets the
  // label, so nothing loops.
  UpdateName();
  Messages::LOAD_NAME_USER.Send();
}

void UIAvatarPopup::SaveChange() {
  if (!Context::CheckNetwork()) return ToastManager::ShowKey("lb_check_network");
  // Save stands first in the condition, so a choice is saved even while the effect of the last one
  // is showing; only a second effect is held back.
  if (TabInFront().Save() && !_fxChoose->IsActive()) Run(ShowFxChoose());
}

// The object's active state doubles as the sign that the effect is running, so it must be switched
// off at the end or SaveChange would never show it again.
engine::Routine UIAvatarPopup::ShowFxChoose() {
  _fxChoose->SetActive(true);
  co_await engine::Seconds(0.5f);
  _fxChoose->SetActive(false);
}

void UIAvatarPopup::CopyId() {
  // Copies the whole id without the dashes and prefix of the label.
  engine::Service<engine::Device>().CopyText(UserInfo::GetUserId());
  ToastManager::ShowKey("lb_copy_success");
}

}  // namespace ZD
