/*
 * Shows the mailbox and keeps it in step with the MailController, which holds the list.
 * OpenUIMailPopup logs in and fetches the list before the window opens, since the window builds
 * its rows from what is already there. After a deletion, a claim or a reload, InitMail throws the
 * rows away and builds them again. Each row counts down to its mail's end, and once one is well
 * past it the window fetches a new list. Tapping a row fetches the letter and opens it in a
 * UIMailDetailPopup.
 */
#include "game/home/mail/ui_mail_popup.h"

#include "engine/time/clock.h"
#include "engine/ui/label.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/data/items/item_texts.h"
#include "game/home/mail/ui_mail_detail_popup.h"
#include "game/online/context.h"
#include "game/online/mail/mail_controller.h"
#include "game/ui/dialog/notices.h"
#include "game/ui/home/home_entry.h"
#include "game/ui/rewards/show_rewards.h"
#include "game/ui/widgets/children.h"
#include "game/ui/window.h"

namespace ZD {

using engine::Translate;

constexpr double SECONDS_PAST_END = 5;  // by then the server's clock has seen the end too

void TellMailFailed() { TellWarning("lb_check_network"); }

// --- A row

class UIMailItem : public engine::Component {
 public:
  void InitInfo(const DataMail& data) {
    mail = data;
    // Measured by the server's clock, so a wrong clock on the device doesn't shift the end.
    const engine::TimeSpan left = mail.GetEndTime_UTC() - TimerSystem::Instance->UTCNowServer();
    // Must be set before TimeText is called below, which reads it.
    timeRemain = left.TotalSeconds();
    txtTitle->SetText(Helper::AddDotToTextLength(mail.title, 100));
    txtTime->SetText(Translate("lb_time_remain_infobuff", "") + "\n" + TimeText(left));
    UpdateStatus(mail.status != MailStatus::NEW);
  }
  // Lowers the number alone: the text stays as InitInfo wrote it until the rows are rebuilt. The
  // number goes on below zero after the end, and UpdateTimeMail waits for that.
  void UpdateTime(double seconds) { timeRemain -= seconds; }
  double TimeRemain() const { return timeRemain; }

  void Fields(engine::FieldList& f) override {
    f("gNoti", gNoti)("gOldMail", gOldMail)("gNewMail", gNewMail)("txtTitle", txtTitle)("txtTime", txtTime);
    f("OnCickMail", &UIMailItem::OnCickMail);
  }

 private:
  std::string TimeText(engine::TimeSpan left) const {
    // With 90 minutes left the text gets 1.5 hours, and from 24 hours on it gives the local date
    // of the end instead. A mail already at its end says 1 rather than zero or less.
    if (left.Days() < 1) return Translate("lb_hours", timeRemain > 0 ? left.TotalHours() : 1.0);
    const engine::Date end = engine::ToLocal(mail.GetEndTime_UTC());
    return Translate("date_short", end.Day(), end.Month(), end.Year());
  }

  void UpdateStatus(bool isRead) {
    gOldMail->SetActive(isRead);
    gNewMail->SetActive(!isRead);
    gNoti->SetActive(!isRead);
  }

  void OnCickMail() {
    // A mail counts as read only once its letter has arrived, so a failed fetch leaves it new.
    // MarkRead changes the controller's list, and UpdateStatus brings this row in line without a
    // rebuild.
    const auto read = [this](const DataMailDetail& detail) {
      MailController::Current().MarkRead(mail.mailId);
      Open<UIMailDetailPopup>(mail, detail);
      UpdateStatus(true);
    };
    // The answer may come after InitMail has destroyed this row, so the callback is handed over
    // together with its owner.
    MailController::Current().GetMailDetail(mail, {this, read}, TellMailFailed);
  }

  engine::Ref<engine::Object> gNoti, gOldMail, gNewMail;
  engine::Ref<engine::Label> txtTitle, txtTime;
  DataMail mail;
  double timeRemain = 0;
};

// --- The ways in

void OpenUIMailPopup() {
  if (!GameManager::Instance->IsActiveMailFirebase()) return TellWarning("lb_coming_soon");
  Context::LoginServer([] { MailController::Current().GetMail([] { Open<UIMailPopup>(); }, TellMailFailed); });
}

static const HomeEntry inMenu{{.name = "Mailbox",
                               .place = EHomePlace::Menu,
                               .order = 50,
                               .icon = "home/mail",
                               .title = "title_mailbox",
                               .open = OpenUIMailPopup,
                               .isWaiting = [] { return MailController::Current().ActiveNoti(); }}};
// Has to stay below inMenu: statics of one file are built in the order they are written, and this
// one is made from the other.
static const HomeEntry inSettings{inMenu.AlsoIn(EHomePlace::Settings, 50, "Mailbox")};
static const RegisteredWindow<UIMailPopup> registered{"UI/Mail/Box", {.opener = OpenUIMailPopup}};
static const engine::Registered<UIMailItem> registeredItem;

// --- The window

void UIMailPopup::Fields(engine::FieldList& f) {
  UIBase::Fields(f);
  f("prefMailItem", prefMailItem)("content", content)("gDeleteAll", gDeleteAll)("gClaimAll", gClaimAll);
  f("gNoMail", gNoMail)("DeleteAll", &UIMailPopup::DeleteAll)("ClaimAll", &UIMailPopup::ClaimAll);
}

void UIMailPopup::Show() {
  UIBase::Show();
  InitMail();
}

// A mail that the service lists beyond its end gets no row, or that would ask for the list again and again.
void UIMailPopup::InitMail() {
  MailController& box = MailController::Current();
  // Ended mails leave the controller's list first, so they get no row and don't count for the
  // buttons below.
  box.DropEndedBefore(TimerSystem::Instance->UTCNowServer());
  DestroyChildren(*content);
  mails.clear();
  for (const DataMail& mail : box.DataMailSystem())
    mails.emplace_back(object.world.Copy(*prefMailItem, content.Get()).Need<UIMailItem>())->InitInfo(mail);
  gDeleteAll->SetActive(!mails.empty());
  gClaimAll->SetActive(!mails.empty());
  gNoMail->SetActive(mails.empty());
}

void UIMailPopup::OnFrame() {
  // Real time, so a slowed or halted game doesn't stretch the countdown. It rests while a reload
  // is under way, which keeps it to one request at a time.
  if (!isReloadingMail) UpdateTimeMail(engine::Clock::Current().RealDelta());
}

void UIMailPopup::UpdateTimeMail(double seconds) {
  for (const auto& row : mails) {
    row->UpdateTime(seconds);
    // A row with 3 seconds left asks for a reload a little after 8 seconds. One such row is
    // enough, and several still make a single request.
    isReloadingMail |= row->TimeRemain() < -SECONDS_PAST_END;
  }
  if (isReloadingMail)
    MailController::Current().GetMail({this, [this] { OnReloaded(true); }}, {this, [this] { OnReloaded(false); }});
}

void UIMailPopup::OnReloaded(bool hasList) {
  if (hasList) InitMail();
  // After a failure the flag stays set, so the window that is about to close sends no further
  // request.
  isReloadingMail = !hasList;
  // An open letter stays only if the new list came and still holds its mail. With no list there is
  // no telling, so it closes as well.
  if (auto* open = FindOpen<UIMailDetailPopup>(); open && !(hasList && MailController::Current().Has(open->IdMail()))) {
    open->Hide();
    TellWarning("lb_mail_expire");
  }
  if (!hasList) Hide();
}

void UIMailPopup::DeleteAll() {
  // Nothing is removed before the player confirms, and the rows are rebuilt only when the removal
  // has succeeded. A failure leaves the box as it was.
  const MailController::Done emptied{this, [this] { InitMail(); }};
  GameManager::Instance->ShowDialog(
      Translate("title_warning"), Translate("lb_delete_allmail"),
      [emptied] { MailController::Current().RemoveAllMail(emptied, TellMailFailed); }, nullptr, {}, {},
      TypeButtonPopup::Blue, TypeButtonPopup::Blue);
}

void UIMailPopup::ClaimAll() {
  // The gifts are paid even if the mailbox was closed in the meantime; only the rebuild needs the
  // window.
  const auto give = [window = engine::Ref<UIMailPopup>(this)](const PackageList& rewards) {
    MailController& box = MailController::Current();
    // Done even when there is nothing to pay, and before InitMail, because the new rows take their
    // read mark from the list.
    for (const DataMail& mail : box.DataMailSystem()) box.MarkRead(mail.mailId);
    if (rewards.empty())
      TellWarning("lb_already_received_reward");
    else
      Utils::ReceiveAndShowRewardBasePackage(rewards, PlacementLog::Mail, {.isShowAnim = false});
    if (window) window->InitMail();
  };
  MailController::Current().ClaimAllRewardMail(give, TellMailFailed);
}

}  // namespace ZD
