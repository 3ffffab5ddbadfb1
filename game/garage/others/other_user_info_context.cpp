/*
 * Fetches another player's profile from the server and opens it, and sends a tester's ban or a
 * player's report. A fetch passes the login gate, covers the screen, keeps a good answer in the
 * cache and then opens the window. Ban and report share one helper that covers the screen in the
 * same way but tells how it went in a toast. Failed fetches leave the cache as it was.
 */
#include "game/garage/others/other_user_info_context.h"

#include "engine/language/language.h"
#include "engine/render/text.h"
#include "game/garage/others/ui_other_user_info.h"
#include "game/online/client/login_notices.h"
#include "game/online/context.h"
#include "game/online/pembrin_io.h"
#include "game/profile/user_info.h"
#include "game/ui/loading/waiting_canvas.h"
#include "game/ui/toast/toast_manager.h"
#include "game/ui/window.h"

namespace ZD {

namespace {

// The cover of a fetch lasts ten seconds longer than the fetch itself, so the request's own limit
// ends the wait first.
constexpr float COVER_SECONDS = 15, FETCH_SECONDS = 5, BLOCK_SECONDS = 5, REPORT_SECONDS = 3;

struct GetOtherUserInfo {
  static constexpr const char* NAME = "GET_OTHER_USER_INFO";
  using Answer = OtherUserInfo;
  std::string UserID;
  void Fields(engine::FieldList& f) { f("UserID", UserID); }
};

struct BanUser {
  static constexpr const char* NAME = "BAN_USER";
  std::string UserID, AdminID;
  void Fields(engine::FieldList& f) { f("UserID", UserID)("AdminID", AdminID); }
};

struct ReportUser {
  static constexpr const char* NAME = "REPORT_USER";
  std::string ReportedUserID, AnnouncerUserID, Reason;
  void Fields(engine::FieldList& f) {
    f("ReportedUserID", ReportedUserID)("AnnouncerUserID", AnnouncerUserID)("Reason", Reason);
  }
};

void EndWaiting(const std::string& toast) {
  WaitingCanvas::Instance()->Hide();
  ToastManager::ShowMessage(toast);
}

void GetOtherUserInfoTimeout() { EndWaiting(engine::Translate("lb_check_network")); }

// A server that is down is told of as network trouble, in a toast; other codes go to a login
// notice with their own text.
void GetOtherUserInfoError(const PembrinError& error) {
  if (error.Error == PembrinErrorCode::ServerDown) return GetOtherUserInfoTimeout();
  WaitingCanvas::Instance()->Hide();
  LoginNotices::Warn(PembrinIO::GetTextError(error.Error));
}

struct Outcomes {
  const char *success, *failure, *timeout;
};

// The texts are captured by value because the answer comes after this has returned; the pointers
// stay good since both callers pass string literals.
template <MessageRequest R>
void Moderate(const R& request, float seconds, Outcomes says) {
  WaitingCanvas::Instance()->Show(seconds, [says] { ToastManager::ShowMessage(says.timeout); });
  PembrinIO::SendMessage(
      request, [says](const MessageResponse&) { EndWaiting(says.success); },
      [says](const PembrinError& error) { EndWaiting(says.failure + engine::MarkupOf(error.ErrorMessage)); });
}

}  // namespace

void OtherUserInfoContext::GetOtherUserInfo(const std::string& otherUserId, engine::Ref<engine::Object> parent,
                                            engine::Reply<> showSuccess) {
  Context::LoginServer([=, this] { GetOtherUserInfoRequest(otherUserId, parent, showSuccess); });
}

// A profile seen before opens at once, without login or request, and may be out of date until it
// is fetched again or the cache is cleared.
void OtherUserInfoContext::GetOtherUserInfoInCache(const std::string& otherUserId) {
  const auto seen = cacheOtherUser.find(otherUserId);
  seen == cacheOtherUser.end() ? GetOtherUserInfo(otherUserId) : ShowOtherUserInfo(seen->second);
}

void OtherUserInfoContext::GetOtherUserInfoRequest(const std::string& otherUserId, engine::Ref<engine::Object> parent,
                                                   engine::Reply<> showSuccess) {
  const auto success = [=, this](const OtherUserInfo& info) {
    WaitingCanvas::Instance()->Hide();
    // The key is the id in the answer, not the one asked for, and a newer answer replaces the
    // older.
    cacheOtherUser[info.UserID] = info;
    ShowOtherUserInfo(info, parent.Get());
    showSuccess();
  };
  WaitingCanvas::Instance()->Show(COVER_SECONDS);
  // The ZD:: is needed: in here the bare name means the method, which hides the request of the
  // same name.
  PembrinIO::SendMessageP(Exchange::Of(ZD::GetOtherUserInfo{otherUserId}, success, GetOtherUserInfoError),
                          FETCH_SECONDS, false);
}

void OtherUserInfoContext::ShowOtherUserInfo(const OtherUserInfo& info, engine::Object* parent) {
  auto* profile = GetUI<UIOtherUserInfo>();
  if (!profile) return;
  // While a battle is played the parent is ignored and the window stays where it is.
  if (parent && !PembrinIO::IsPlaying()) profile->object.SetParent(parent, false);
  profile->Show(info);
}

void OtherUserInfoContext::BlockOtherUserRequest(const std::string& otherUserId) {
  // The failure text ends in a space because the server's message is joined straight onto it.
  Moderate(BanUser{otherUserId, UserInfo::GetUserId()}, BLOCK_SECONDS,
           {"Block user successfully!", "User blocking failed! ", "User blocking timeout!"});
}

void OtherUserInfoContext::ReportOtherUserRequest(const std::string& otherUserId, const std::string& reason) {
  Moderate(ReportUser{otherUserId, UserInfo::GetUserId(), reason}, REPORT_SECONDS,
           {"Report user successfully!", "User reporting failed! ", "User reporting timeout!"});
}

}  // namespace ZD
