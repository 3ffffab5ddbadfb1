// Windows of the settings that are little more than their templates.
#include "game/services/help/contact.h"
#include "game/ui/window.h"

namespace ZD {

class UIFeedBack : public UIBase {
 public:
  void Fields(engine::FieldList& f) override {
    UIBase::Fields(f);
    f("OnClickMail", &UIFeedBack::OnClickMail)("OnClickLinkFB", &UIFeedBack::OnClickLinkFB);
  }

 private:
  void OnClickMail() { Contact::ContactToEmail(); }
  void OnClickLinkFB() { Contact::ShowLinkGroup(); }
};
class UIDevelopmentTeamPopup : public UIBase {};
class UISoundSettingPopup : public UIBase {};  // the volumes alone, for battles

static const RegisteredWindow<UIFeedBack> feedback{"UI/Settings/Feedback"};
static const RegisteredWindow<UIDevelopmentTeamPopup> team{"UI/Settings/Team"};
static const RegisteredWindow<UISoundSettingPopup> sound{"UI/Settings/Sound"};

}  // namespace ZD
