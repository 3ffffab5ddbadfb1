/*
 * Talks to the mail service and keeps a local list of the mails. Requests go through SendRequest,
 * which posts a form and turns the answer into either a typed body or an error; SendOrder and
 * SendClaim wrap it for answers without content and for gifts. Deletions touch the list only after
 * the service has agreed, while the requests for reading and claiming leave it alone: MarkRead
 * changes a status separately. Only GetMailQuietly and ActiveNoti ask whether mail is switched on.
 */
#include "game/online/mail/mail_controller.h"

#include <algorithm>

#include "engine/language/language.h"
#include "game/core/game_manager.h"
#include "game/core/saved.h"
#include "game/data/config/pembrin_config.h"
#include "game/online/client/connection.h"
#include "game/online/cloud/device_key.h"
#include "game/online/context.h"
#include "game/online/pembrin_io.h"
#include "game/online/profile_model.h"
#include "game/profile/user_info.h"
#include "game/ui/loading/waiting_canvas.h"

namespace ZD {

namespace {

using Form = engine::WebRequest::Pairs;
using Done = MailController::Done;

constexpr float WAIT_SECONDS = 15;
constexpr size_t MOST_MAILS = 200;
const Saved<int> TESTED_VERSION(DeviceKey("Ver_Mail"));

// One of the two actions runs per answer, not both. They may be empty, as in GetMailQuietly, and
// are called without a check.
template <class Body>
void SendRequest(const std::string& name, Form form, engine::Reply<const Body&> onSuccess, Done onError,
                 bool isShowLoading) {
  const engine::Ref<WaitingCanvas> cover = isShowLoading ? WaitingCanvas::Instance() : nullptr;
  if (cover) cover->Show(WAIT_SECONDS);
  form.emplace_back("PembrinId", UserInfo::GetUserId());
  Connection::Current().Post("/api/mailUser/" + name, std::move(form), [=](const engine::WebAnswer& answer) {
    if (cover) cover->Hide();
    MessageResponse envelope;
    Body body{};
    // The steps depend on each other: the envelope is read only from a good answer, and its Body
    // counts only when Status is 1.
    const bool isRead = answer.IsGood() && ReadMessage(answer.body, envelope) && envelope.IsSuccess() &&
                        ReadMessage(envelope.Body, body);
    isRead ? onSuccess(body) : onError();
  });
}

// For an answer that says no more than that it is done.
void SendOrder(const std::string& name, Form form, Done onSuccess, Done onError, bool isShowLoading) {
  // A null Body makes ReadMessage fail, so even an order needs some Body in its answer to reach
  // onSuccess.
  SendRequest<engine::Data>(
      name, std::move(form), [onSuccess](const engine::Data&) { onSuccess(); }, onError, isShowLoading);
}

void SendClaim(const std::string& name, Form form, MailController::OnRewards onSuccess, Done onError,
               bool isShowLoading) {
  using Gifts = std::vector<RewardMail>;
  // TakeNewGifts enters the gift numbers in the save before onSuccess runs, so the rewards must be
  // granted there. If all gifts were known already, onSuccess still runs, with an empty list.
  const auto build = [onSuccess](const Gifts& gifts) { onSuccess(RewardsOf(TakeNewGifts(gifts))); };
  SendRequest<Gifts>(name, std::move(form), build, onError, isShowLoading);
}

std::string LanguageName() { return std::string(engine::World::Current().Part<engine::Language>().Current().name); }

Form About(const DataMail& mail) {
  return {{"mailId", mail.mailId}, {"isSystemMail", std::to_string(mail.isSystemMail)}};
}

Form ListForm() {
  // Only when both hold does the saved version replace the game's own in the request.
  const bool isTested = GameManager::IsTesterVarlok() && TESTED_VERSION.Exists();
  const int version = isTested ? TESTED_VERSION.Get() : PembrinConfig::versionCode;
  Form form{{"language", LanguageName()}, {"appVersion", std::to_string(version)}, {"platform", "0"}};
  const ProfileModel& profile = Context::CurrentUserPlayfabProfile();
  if (!profile.CreatedAt.empty()) form.emplace_back("createdAt", profile.CreatedAt);
  if (!profile.CountryCode.empty()) form.emplace_back("countryCode", profile.CountryCode);
  return form;
}

// Before the GameManager exists, mail counts as off.
bool IsMailOn() { return GameManager::Instance && GameManager::Instance->IsActiveMailFirebase(); }

}  // namespace

// --- The list

bool MailController::Has(const std::string& mailId) const {
  return std::ranges::count(_dataMailSystem, mailId, &DataMail::mailId) > 0;
}

bool MailController::ActiveNoti() const {
  return IsMailOn() && std::ranges::count(_dataMailSystem, MailStatus::NEW, &DataMail::status) > 0;
}

void MailController::MarkRead(const std::string& mailId) {
  // Only NEW becomes READ: a higher status, which marks taken gifts, must not fall back to 1.
  for (DataMail& mail : _dataMailSystem)
    if (mail.mailId == mailId && mail.status == MailStatus::NEW) mail.status = MailStatus::READ;
}

void MailController::DropEndedBefore(engine::Date time) {
  // A mail that ends exactly at `time` stays.
  std::erase_if(_dataMailSystem, [&](const DataMail& mail) { return mail.GetEndTime_UTC() < time; });
}

void MailController::ReplaceList(std::vector<DataMail> mails) {
  // Has looks at the list under construction, so the old mails must be gone first.
  _dataMailSystem.clear();
  // Sorted before the cut, so of 250 different mails the 200 that end soonest stay, and of mails
  // with the same id the one that ends first.
  std::ranges::stable_sort(mails, {}, &DataMail::timeEnd);
  for (DataMail& mail : mails)
    if (_dataMailSystem.size() < MOST_MAILS && !Has(mail.mailId)) _dataMailSystem.push_back(std::move(mail));
}

// --- Requests

void MailController::GetMailQuietly() {
  if (IsMailOn() && PembrinIO::IsLogined()) GetMail({}, {}, false);
}

void MailController::GetMail(Done onSuccess, Done onError, bool isShowLoading) {
  // The number is taken when asking. If requests 1 and 2 are under way and 2 has filled the list,
  // the late answer 1 is ignored, as 1 isn't 2; an empty list takes either answer. onSuccess runs
  // in both cases.
  const auto take = [this, onSuccess, asked = ++listsAsked](const ListMail& list) {
    if (asked == listsAsked || _dataMailSystem.empty()) ReplaceList(list.data);
    onSuccess();
  };
  SendRequest<ListMail>("getMailList", ListForm(), take, onError, isShowLoading);
}

void MailController::GetMailDetail(const DataMail& mail, engine::Reply<const DataMailDetail&> onSuccess, Done onError,
                                   bool isShowLoading) {
  Form form = About(mail);
  form.emplace_back("language", LanguageName());
  SendRequest("getMailDetail", std::move(form), onSuccess, onError, isShowLoading);
}

void MailController::RemoveMail(const std::vector<RequestDeleteMail>& listMail, Done onSuccess, Done onError,
                                bool isShowLoading) {
  // Keeps its own copy of listMail, since the caller's may be gone when the answer comes.
  const auto remove = [this, listMail, onSuccess] {
    for (const RequestDeleteMail& gone : listMail)
      std::erase_if(_dataMailSystem, [&](const DataMail& mail) { return mail.mailId == gone.mailId; });
    onSuccess();
  };
  SendOrder("deleteMail", {{"mailId", engine::ToJson(listMail)}}, remove, onError, isShowLoading);
}

void MailController::RemoveAllMail(Done onSuccess, Done onError, bool isShowLoading) {
  const auto remove = [this, onSuccess] {
    _dataMailSystem.clear();
    onSuccess();
  };
  SendOrder("deleteAllMail", {}, remove, onError, isShowLoading);
}

void MailController::ReadMail(const std::vector<RequestDeleteMail>& listMail, Done onSuccess, bool isShowLoading) {
  SendOrder("markAsRead", {{"mailId", engine::ToJson(listMail)}}, onSuccess, {}, isShowLoading);
}

void MailController::ReadAllMail(Done onSuccess, bool isShowLoading) {
  SendOrder("markAllAsRead", {}, onSuccess, {}, isShowLoading);
}

void MailController::ClaimRewardMail(const DataMail& mail, OnRewards onSuccess, Done onError, bool isShowLoading) {
  SendClaim("markAsCollected", About(mail), onSuccess, onError, isShowLoading);
}

void MailController::ClaimAllRewardMail(OnRewards onSuccess, Done onError, bool isShowLoading) {
  SendClaim("markAllAsCollected", {}, onSuccess, onError, isShowLoading);
}

void MailController::CheckUpdateNewVersion(engine::Reply<const ResponeUpdateVersion&> onSuccess, Done onError,
                                           bool isShowLoading) {
  // Sends the game's own version, without the tester's replacement that ListForm allows.
  const Form form{{"appVersion", std::to_string(PembrinConfig::versionCode)}, {"platform", "0"}};
  SendRequest("checkUpdateVersion", form, onSuccess, onError, isShowLoading);
}

}  // namespace ZD
