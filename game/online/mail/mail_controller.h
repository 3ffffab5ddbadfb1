// The player's mailbox: the list of its mails, and the requests to the mail service. It gives nothing by itself.
#pragma once

#include <string>
#include <vector>

#include "engine/core/answer.h"
#include "engine/core/world.h"
#include "game/online/mail/mails.h"

namespace ZD {

// Each request ends in one of its two actions. With `isShowLoading` the screen is covered meanwhile.
class MailController {
 public:
  using Done = engine::Reply<>;
  using OnRewards = engine::Reply<const PackageList&>;

  explicit MailController(engine::World&) {}
  static MailController& Current() { return engine::World::Current().Part<MailController>(); }

  const std::vector<DataMail>& DataMailSystem() const { return _dataMailSystem; }  // what ends first stands first
  bool Has(const std::string& mailId) const;
  bool ActiveNoti() const;  // a mail is new
  void MarkRead(const std::string& mailId);
  void DropEndedBefore(engine::Date time);

  void GetMailQuietly();  // unless the mail is switched off, or nobody is logged in
  // Of several that are under way, only the last one fills the list.
  void GetMail(Done onSuccess, Done onError, bool isShowLoading = true);
  void GetMailDetail(const DataMail& mail, engine::Reply<const DataMailDetail&> onSuccess, Done onError,
                     bool isShowLoading = true);
  void RemoveMail(const std::vector<RequestDeleteMail>& listMail, Done onSuccess, Done onError,
                  bool isShowLoading = true);
  void RemoveAllMail(Done onSuccess, Done onError, bool isShowLoading = true);
  void ReadMail(const std::vector<RequestDeleteMail>& listMail, Done onSuccess, bool isShowLoading = true);
  void ReadAllMail(Done onSuccess, bool isShowLoading = true);

  // Each gift comes once, also one of an earlier claim whose answer was lost: give `onSuccess` no asker that may be
  // gone by then.
  void ClaimRewardMail(const DataMail& mail, OnRewards onSuccess, Done onError, bool isShowLoading = true);
  void ClaimAllRewardMail(OnRewards onSuccess, Done onError, bool isShowLoading = true);
  void CheckUpdateNewVersion(engine::Reply<const ResponeUpdateVersion&> onSuccess, Done onError = {},
                             bool isShowLoading = false);

 private:
  void ReplaceList(std::vector<DataMail> mails);

  std::vector<DataMail> _dataMailSystem;
  int listsAsked = 0;
};

}  // namespace ZD
