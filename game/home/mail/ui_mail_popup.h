// The mailbox: a row for each mail of the MailController's list.
#pragma once

#include <vector>

#include "game/ui/ui_base.h"

namespace ZD {

class UIMailItem;

void OpenUIMailPopup();  // fetches the list first
void TellMailFailed();

class UIMailPopup : public UIBase {
 public:
  void Show() override;
  void InitMail();  // after the list has changed

  void Fields(engine::FieldList& f) override;
  void OnFrame() override;

 private:
  void DeleteAll();
  void ClaimAll();
  void UpdateTimeMail(double seconds);
  void OnReloaded(bool hasList);

  engine::Ref<engine::Object> prefMailItem, content, gDeleteAll, gClaimAll, gNoMail;
  std::vector<engine::Ref<UIMailItem>> mails;
  bool isReloadingMail = false;
};

}  // namespace ZD
