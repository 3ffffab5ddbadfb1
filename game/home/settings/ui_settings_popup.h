// Language, the link to an account, the legal pages, and who this player and build are. The volumes and the buttons
// that open other windows look after themselves.
#pragma once

#include <string>

#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class UISettingsPopup : public UIBase {
 public:
  void Show() override;
  void Fields(engine::FieldList& f) override;

 private:
  void LoadLanguage();
  void ActiveFB();
  void BtnFbSyncClicked();
  void BtnPolicyClicked();
  void BtnTermServiceClicked();

  engine::Ref<engine::Object> btnFbSyncOn, btnFbSyncOff;  // links the account; says that it is
  engine::Ref<engine::Label> txtVersion, locLanguage;
};

std::string VersionText();  // "Version 1.2_Publish"
void LinkSocialAccount();   // unless one is linked; without a network the player is told

}  // namespace ZD
