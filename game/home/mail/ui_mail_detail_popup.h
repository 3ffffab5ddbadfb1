// An open mail: a plain one with its gifts, a notice of a new version, or an invitation to pass on.
#pragma once

#include "game/online/mail/mails.h"
#include "game/ui/ui_base.h"

namespace engine {
class Label;
}

namespace ZD {

class RewardRow;

class UIMailDetailPopup : public UIBase {
 public:
  void Show(const DataMail& listed, const DataMailDetail& detail);
  const std::string& IdMail() const { return mail.mailId; }

  void Fields(engine::FieldList& f) override;

 private:
  void ShowWords();
  void ShowRewards(const PackageList& rewards);
  void ShowClaimed(bool isClaimed);
  void OnClickClaim();
  void OnClickDelete();
  void OnClickLink();
  void OnClickUpdate();
  void OnclickShareLink();

  engine::Ref<engine::Label> txtSender, txtTitle, txtDes, txtLink;
  engine::Ref<RewardRow> parent1, parent2;  // for a few rewards, and for many
  engine::Ref<engine::Object> gClaim, gDelete, gLink, gShareLink, gUpdate;
  DataMail mail;
  DataMailDetail dataDetail;
};

}  // namespace ZD
