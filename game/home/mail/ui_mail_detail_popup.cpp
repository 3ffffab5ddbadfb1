/*
 * Shows one mail and carries out what the player does with it. Show keeps its own copies of the
 * listed mail and its detail, fills in the words and then sets up one of three kinds: an
 * invitation, an update notice or a plain letter with its gifts. Claiming and deleting go through
 * the MailController and take effect here once its answer has come. ShowClaimed then swaps the
 * claim button for the delete button, and a deletion also refreshes the mailbox if that is open.
 */
#include "game/home/mail/ui_mail_detail_popup.h"

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/ui/label.h"
#include "game/data/config/pembrin_config.h"
#include "game/data/items/item_texts.h"
#include "game/data/rewards/package.h"
#include "game/home/mail/ui_mail_popup.h"
#include "game/online/friends/friend_manager.h"
#include "game/online/friends/referral.h"
#include "game/online/mail/mail_controller.h"
#include "game/profile/user_info.h"
#include "game/services/analytics/analytics.h"
#include "game/shop/offers/element_daily_pack_item.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/rewards/reward_row.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/window.h"

namespace ZD {

// Four rewards still go in parent1 and five go in parent2. Of twenty, the first fifteen are shown,
// but a claim pays what the server's answer holds and not what the row shows.
constexpr size_t FEW_REWARDS = 4, MOST_REWARDS_SHOWN = 15;

static void Sample() {
  Open<UIMailDetailPopup>(DataMail{.mailId = "1"},
                          DataMailDetail{.sender = "The post office",
                                         .title = "A parcel for you",
                                         .content = "It fell off the mail car.\nゆうびんです。\nوصل البريد.",
                                         .gifts = {{"Gold", "500"}, {"Cash", "20"}},
                                         .link = "https://post.example"});
}

static const RegisteredWindow<UIMailDetailPopup> registered{"UI/Mail/Letter", {.sample = Sample}};

void UIMailDetailPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("txtSender", txtSender)("txtTitle", txtTitle)("txtDes", txtDes)("txtLink", txtLink)("parent1", parent1);
  f("parent2", parent2)("gClaim", gClaim)("gDelete", gDelete)("gLink", gLink)("gShareLink", gShareLink);
  f("gUpdate", gUpdate)("OnClickClaim", &UIMailDetailPopup::OnClickClaim);
  f("OnClickDelete", &UIMailDetailPopup::OnClickDelete)("OnClickLink", &UIMailDetailPopup::OnClickLink);
  f("OnClickUpdate", &UIMailDetailPopup::OnClickUpdate)("OnclickShareLink", &UIMailDetailPopup::OnclickShareLink);
}

// Empty while referrals aren't paid, which makes ShowRewards hide both rows. The amounts become
// text because RewardsOf takes them in the form in which a mail lists its gifts.
static PackageList RewardsForSharing() {
  if (!AreReferralsPaid()) return {};
  const DataFriendConfig& data = *Tables::dataFriendShare;
  return RewardsOf({{"Cash", std::to_string(data.ShareCash)}, {"Gold", std::to_string(data.ShareCoin)}});
}

void UIMailDetailPopup::Show(const DataMail& listed, const DataMailDetail& detail) {
  UIBase::Show();
  mail = listed;
  dataDetail = detail;
  ShowWords();

  const bool isShare = detail.type == MailType::SHARE, isUpdate = detail.type == MailType::UPDATE;
  // Gifts listed in an invitation or an update notice are not offered: the first shows the
  // referral rewards instead, the second shows none.
  const bool hasGifts = !isShare && !isUpdate && !detail.gifts.empty();
  gShareLink->SetActive(isShare);
  gUpdate->SetActive(isUpdate);
  ShowRewards(isShare ? RewardsForSharing() : hasGifts ? RewardsOf(detail.gifts) : PackageList());
  // Off unless ShowClaimed turns it on, which happens for letters with gifts alone. Without gifts,
  // gDelete is left as it was.
  gClaim->SetActive(false);
  // Relies on the order of MailStatus: whatever comes after READ counts as claimed.
  if (hasGifts) ShowClaimed(detail.status > MailStatus::READ);
}

// All of it comes from outside: it is shown as it stands, and the link may lead to a web page and nowhere else.
void UIMailDetailPopup::ShowWords() {
  // The text is cut before the link goes in, so a long invitation can't end in half a link.
  std::string content = Helper::AddDotToTextLength(dataDetail.content, 4000);
  if (dataDetail.type == MailType::SHARE) {
    const std::string link = FriendManager::LinkShareInviteFriend() + UserInfo::GetUserId();
    // The search goes on behind the inserted link, so a "{0}" inside the link itself would not be
    // replaced without end. In "Hi {0}!" the mark is found at 3, its three characters are
    // replaced, and the search resumes at 3 plus the link's length.
    for (size_t at = 0; (at = content.find("{0}", at)) != content.npos; at += link.size()) content.replace(at, 3, link);
  }
  txtDes->SetText(content);
  txtTitle->SetText(Helper::AddDotToTextLength(dataDetail.title, 100));
  txtSender->SetText(Helper::AddDotToTextLength(dataDetail.sender, 100));
  gLink->SetActive(dataDetail.link.starts_with("https://"));
  txtLink->SetText(Helper::AddDotToTextLength(dataDetail.link, 100));
}

void UIMailDetailPopup::ShowRewards(const PackageList& rewards) {
  const bool areMany = rewards.size() > FEW_REWARDS;
  // With no rewards both rows are hidden, though parent1 is still handed the empty list and so
  // keeps nothing from before.
  parent1->object.SetActive(!rewards.empty() && !areMany);
  parent2->object.SetActive(areMany);
  (areMany ? parent2 : parent1)
      ->Show(PackageList(rewards.begin(), rewards.begin() + std::min(rewards.size(), MOST_REWARDS_SHOWN)));
}

// Marks both rows, so it needn't know which one is in use. A letter with gifts can be deleted only
// after they have been claimed, because the two buttons are never on together.
void UIMailDetailPopup::ShowClaimed(bool isClaimed) {
  for (const auto& row : {parent1, parent2}) ElementDailyPackItem::SetStatus(*row, isClaimed);
  gClaim->SetActive(!isClaimed);
  gDelete->SetActive(isClaimed);
}

// A claim that brings nothing follows one whose answer was lost, and its gifts have come by another way since.
static void Pay(const PackageList& claimed, bool hadGifts) {
  if (!claimed.empty()) return Utils::ReceiveAndShowRewardBasePackage(claimed, PlacementLog::Mail);
  Analytics::LogEventByName("Reward_Mail_error");
  TellWarning(hadGifts ? "lb_already_received_reward" : "txt_error_unknown");
}

void UIMailDetailPopup::OnClickClaim() {
  // The player may close the letter before the answer comes. The gifts are paid all the same, so
  // the window is checked before use and hadGifts is worked out now, while the detail is still at
  // hand.
  const auto give = [window = engine::Ref<UIMailDetailPopup>(this),
                     hadGifts = !RewardsOf(dataDetail.gifts).empty()](const PackageList& claimed) {
    if (window) window->ShowClaimed(true);
    Pay(claimed, hadGifts);
  };
  MailController::Current().ClaimRewardMail(mail, give, TellMailFailed);
}

void UIMailDetailPopup::OnClickDelete() {
  // Runs after the mail has left the controller's list, from which InitMail builds the rows anew.
  const auto close = [this] {
    if (auto* box = FindOpen<UIMailPopup>()) box->InitMail();
    Hide();
  };
  MailController::Current().RemoveMail({{mail.mailId, mail.isSystemMail}}, {this, close}, TellMailFailed);
}

// Opens the whole link, not the 100 characters on show. The check for a web page is in ShowWords,
// which hides the button, and is not repeated here.
void UIMailDetailPopup::OnClickLink() { engine::Service<engine::Device>().OpenLink(dataDetail.link); }
void UIMailDetailPopup::OnClickUpdate() { engine::Service<engine::Device>().OpenLink(PembrinConfig::OPEN_LINK_RATE); }
void UIMailDetailPopup::OnclickShareLink() { ShareReferralLink(); }

}  // namespace ZD
