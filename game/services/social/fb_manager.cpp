/*
 * Signs the player in to the social network and asks it for the avatar, friends, invitations and
 * likes. A request gives the SDK one of the manager's handlers, and the handler reports through a
 * success or fail action. Signing in and out takes another way: it raises events in
 * facebookWrapper, heard by those who subscribed through the Observable methods. The token stays
 * with the SDK and is read anew when needed, so no copy here can grow stale.
 */
#include "game/services/social/fb_manager.h"

#include <algorithm>
#include <charconv>
#include <utility>

#include "engine/device/service.h"
#include "engine/net/web.h"
#include "engine/store/store.h"
#include "game/core/game_manager.h"
#include "game/data/config/pembrin_config.h"
#include "game/data/config/remote_config.h"
#include "game/profile/user_info.h"
#include "game/ui/dialog/notices.h"

namespace ZD {

namespace {

constexpr const char* NEXT_INVITABLE = "FBNextInvitableFriends";  // where the next page of them begins
constexpr size_t MOST_RECIPIENTS = 50;

engine::Social& Sdk() { return engine::Service<engine::Social>(); }

// Undoes percent escapes: "a%20b" gives "a b". A % that two hexadecimal digits don't follow stays
// as it is, as in "100%", and so does a plus sign.
std::string Unescape(std::string_view text) {
  std::string plain;
  for (size_t i = 0; i < text.size(); ++i) {
    const char* digits = text.data() + i + 1;
    unsigned char byte = 0;
    // The length is tested first, so that the digits lie within the text. from_chars may stop
    // after one digit, as in "%4z", so its end is compared too.
    const bool isEscape =
        text[i] == '%' && i + 2 < text.size() && std::from_chars(digits, digits + 2, byte, 16).ptr == digits + 2;
    plain += isEscape ? static_cast<char>(byte) : text[i];
    if (isEscape) i += 2;
  }
  return plain;
}

}  // namespace

FBManager& FBManager::Current() { return engine::World::Current().Part<FBManager>(); }

engine::Social::Answer FBManager::To(void (FBManager::*handler)(Result)) {
  return {this, [this, handler](Result result) { (this->*handler)(result); }};
}

void FBManager::FirstInit() {
  // The event is raised at the first call only, and isInit is already true then, so a listener
  // that asks IsLogin gets the right answer.
  if (!std::exchange(isInit, true)) OnInitSuccess.Raise();
}

// Before FirstInit this is false even if the SDK holds a token. UserId and AccessToken rely on it
// before they read through the token, and give empty text without one.
bool FBManager::IsLogin() const { return isInit && Sdk().Token(); }
std::string FBManager::UserId() const { return IsLogin() ? Sdk().Token()->userId : ""; }
std::string FBManager::AccessToken() const { return IsLogin() ? Sdk().Token()->token : ""; }
bool FBManager::CheckPermisssion(const std::string& permission) const {
  return IsLogin() && std::ranges::count(Sdk().Token()->permissions, permission) > 0;
}

void FBManager::FirstLogin() {
  if (!PembrinRemoteConfig::GetBoolConfig("On_Syn_FB", true) && !GameManager::IsTesterVarlok())
    return TellWarning("lb_coming_soon");
  // A token from an earlier sign-in is dropped with a warning, and no new sign-in follows; the
  // player has to try again.
  if (Sdk().Token()) {
    Logout();
    return TellWarning("txt_error_unknown");
  }
  Sdk().SignIn({"gaming_user_picture", "email", "gaming_profile"}, To(&FBManager::AuthCallback));
}

FBManager::Subscription FBManager::Login(FacebookWrapper::OnNext<LoginEvent> onLogin,
                                         FacebookWrapper::OnError onError) {
  // Null means already signed in. onLogin isn't called then, so the caller must go on by itself.
  if (IsLogin()) return nullptr;
  Sdk().SignIn({"public_profile"}, To(&FBManager::AuthCallback));
  return LoginObservable(std::move(onLogin), std::move(onError));
}

void FBManager::AuthCallback(Result result) {
  // Success depends on the token the SDK holds now, not on the result. Without one the event is a
  // failure, which goes to the subscribers' onError and ends their subscriptions.
  facebookWrapper.OnEventStream(LoginEvent(result, Sdk().Token() && !Sdk().Token()->token.empty()));
}

void FBManager::Logout() {
  Sdk().SignOut();
  facebookWrapper.OnEventStream(LogoutEvent());
}

void FBManager::OnLoginFBObservable() { facebookWrapper.OnEventStream(LoginFBEvent()); }

FBManager::Subscription FBManager::LoginObservable(FacebookWrapper::OnNext<LoginEvent> onLogin,
                                                   FacebookWrapper::OnError onError) {
  return facebookWrapper.EventStream<LoginEvent>(std::move(onLogin), std::move(onError));
}
FBManager::Subscription FBManager::LoginFBObservable(engine::Reply<> onLinked) {
  // These events are raised as successes, the default, so no onError is passed.
  return facebookWrapper.EventStream<LoginFBEvent>([onLinked](const LoginFBEvent&) { onLinked(); });
}
FBManager::Subscription FBManager::LogoutObservable(engine::Reply<> onLogout) {
  return facebookWrapper.EventStream<LogoutEvent>([onLogout](const LogoutEvent&) { onLogout(); });
}

void FBManager::GetAvatarLink() {
  Sdk().Get("/me/?fields=picture.width(100).height(100),name", To(&FBManager::HandleAvatarQuery));
}

void FBManager::HandleAvatarQuery(Result result) {
  if (!result.error.empty()) return GetAvatarLinkFailAction(result.error);
  const std::string& link = result.data["picture"]["data"]["url"].AsText();
  GetAvatarLinkSuccessAction(link);
  UserInfo::SaveAvatarFBLink(link);
}

void FBManager::GetAllFriends() {
  if (CheckPermisssion("user_friends")) return RequestFriendsIfAllowed({});
  Sdk().SignIn({"public_profile", "email", "user_friends"}, To(&FBManager::RequestFriendsIfAllowed));
}

// Reached directly when the permission is there, or else after the sign-in that asks for it. The
// result isn't looked at, because a player can sign in and still refuse the friends; only the
// permission tells.
void FBManager::RequestFriendsIfAllowed(Result) {
  if (!CheckPermisssion("user_friends")) return GetAllFriendsFailAction("Dont have permission.");
  Sdk().Get("/me/friends?fields=id,name,picture.width(40).height(40)&limit=100",
            To(&FBManager::HandleAllFriendsRequest));
}

void FBManager::HandleAllFriendsRequest(Result result) {
  if (!result.error.empty()) return GetAllFriendsFailAction(result.error);
  GetAllFriendsSuccessAction(result.data["data"].AsList());
}

void FBManager::GetInvitableFriends() {
  std::string path = "/me/invitable_friends?fields=id,name,picture.width(40).height(40)&limit=50";
  const std::string cursor = engine::Store::Current().GetText(NEXT_INVITABLE);
  if (!cursor.empty()) path += "&after=" + engine::EscapeUrl(cursor);
  Sdk().Get(path, To(&FBManager::HandleFriendInvite));
}

void FBManager::HandleFriendInvite(Result result) {
  const engine::Data& paging = result.data["paging"];
  const bool hasMore = result.error.empty() && !paging["next"].AsText().empty();
  // The next call goes on from this cursor. After the last page or an error it is emptied, so that
  // the next call begins with the first page again.
  engine::Store::Current().Set(NEXT_INVITABLE, hasMore ? paging["cursors"]["after"].AsText() : "");
  if (!result.error.empty()) return GetInvitableFriendsFailAction(result.error);
  GetInvitableFriendsSuccessAction(result.data["data"].AsList());
}

void FBManager::SendInvite(const std::string& data, std::vector<std::string> recipients) {
  // Only the first 50 are kept: of 70 recipients the last 20 get no invitation.
  recipients.resize(std::min(recipients.size(), MOST_RECIPIENTS));
  Sdk().Invite("Come to play with me.", recipients, data, To(&FBManager::HandleSendInvite));
}

void FBManager::HandleSendInvite(Result result) {
  if (!result.error.empty()) return SendInviteFailAction(result.error);
  result.cancelled ? SendInviteCancelledAction() : SendInviteSuccessAction();
}

void FBManager::CheckAppLink() { Sdk().LaunchLink(To(&FBManager::GetRequestInvite)); }

void FBManager::GetRequestInvite(Result link) {
  if (!link.error.empty() || link.data.AsText().empty()) return AppRequestFailAction("No app request.");
  // A link without request_ids is no error: it ends here, and neither action is called.
  if (GetParams(link.data.AsText()).contains("request_ids"))
    Sdk().Get("/me/apprequests?fields=created_time,data,from", To(&FBManager::HandleAppRequest));
}

std::map<std::string, std::string> FBManager::GetParams(const std::string& url) {
  std::map<std::string, std::string> pairs;
  const std::string_view text = url;
  // In "?a=1&b&c=2" the first mark gives a the value 1; b is skipped, as an & follows it before
  // any =; c gets 2. An empty name is skipped as well, and a name that comes twice keeps its last
  // value.
  for (size_t mark = text.find_first_of("?&"); mark != text.npos; mark = text.find('&', mark + 1)) {
    const size_t equals = text.find_first_of("&=", mark + 1);
    if (equals == text.npos || equals == mark + 1 || text[equals] != '=') continue;
    const std::string_view rest = text.substr(equals + 1);
    pairs[Unescape(text.substr(mark + 1, equals - mark - 1))] = Unescape(rest.substr(0, rest.find_first_of("&=#")));
  }
  return pairs;
}

void FBManager::HandleAppRequest(Result result) {
  if (!result.error.empty()) return AppRequestFailAction(result.error);
  engine::Data::List withData;
  for (const engine::Data& request : result.data["data"].AsList()) {
    if (!request["data"].AsText().empty()) withData.push_back(request);
    // Requests are deleted whether or not they carry data, so that a later query doesn't bring
    // them again. The outcome of the deletion is ignored.
    if (const std::string& id = request["id"].AsText(); !id.empty()) Sdk().Delete(engine::EscapeUrl(id), {});
  }
  AppRequestSuccessAction(withData);
}

void FBManager::ShareFacebook() {
  Sdk().Share(PembrinConfig::LinkFanpageWeb, PembrinConfig::ProductName, "Lets have a great adventure.",
              PembrinConfig::SharePicture, {this, [this](Result result) { GetShareResult(result); }});
}

void FBManager::CheckUserLikes(engine::Reply<bool> likes) {
  const auto answer = [this, likes](Result result) {
    // After an error likes isn't called at all, so that a failure can't be taken for a no.
    if (!result.error.empty()) return GetAllFriendsFailAction(result.error);
    likes(!result.data["data"].AsList().empty());
  };
  Sdk().Get(std::string("me/likes/") + PembrinConfig::SocialPageId, {this, answer});
}

}  // namespace ZD
