/*
 * Logs the player in over the connection and settles whether the server's save or the local one
 * counts. Callers of SendLoginRequest join one shared attempt, which starts waiting for a
 * connection and is sent once there is one. A good answer runs through OnLoginSucess, OnLogin and
 * DoLoginAction, a bad one or a timeout through Fail; either way EndAttempt tells the askers. A
 * ban outlasts the connection, and lastError keeps the reason of the last refusal for later askers
 * until a login succeeds.
 */
#include "game/online/client/login.h"

#include "engine/time/date.h"
#include "game/core/clock/timer_system.h"
#include "game/core/game_manager.h"
#include "game/core/saved.h"
#include "game/data/config/remote_config.h"
#include "game/data/items/avatars.h"
#include "game/online/client/connection.h"
#include "game/online/client/guaranteed_queue.h"
#include "game/online/client/login_notices.h"
#include "game/online/client/login_request.h"
#include "game/online/cloud/device_key.h"
#include "game/online/cloud/save_copy.h"
#include "game/online/cloud/user_data_services.h"
#include "game/online/mail/mail_controller.h"
#include "game/online/pembrin_observable.h"
#include "game/online/waiting_canvas_network.h"
#include "game/profile/user_info.h"
#include "game/services/analytics/firebase_manager.h"
#include "game/services/social/fb_manager.h"

namespace ZD {

static const Saved<int> HAS_CONNECTED(DeviceKey("FIRST_TIME_CONNECT_SERVER"));
static constexpr float CONNECT_SECONDS = 6, ANSWER_SECONDS = 15, OVERLAY_SECONDS = 15;

Login::Login(engine::World& world) {
  // A notice held back during play gets its next chance when a scene is loaded.
  world.SceneLoaded.Add(this, [this](const std::string&) {
    if (isOtherDevice) OnOtherDevice();
  });
}

bool Login::NerverConnectToServer() { return HAS_CONNECTED.Get() == 0; }

// State changes go through here so that the session's IsLogined agrees with them.
void Login::SetState(ELoginState next) {
  state = next;
  ServerSession::Current().IsLogined = next == ELoginState::LOGINED;
}

void Login::ForgetProfile() {
  profile.reset();
  ServerSession::Current().UserRole.reset();
}

// --- The attempt

void Login::SendLoginRequest(bool showWaiting, engine::Reply<> success, OnError error) {
  if (state == ELoginState::LOGINED) return success();
  const bool isFirst = !attempt;
  if (isFirst) attempt = Attempt();
  attempt->askers.emplace_back(std::move(success), std::move(error));
  // The overlay appears once for an attempt, also when a quiet one is joined by an asker who wants
  // to see it.
  if (showWaiting && !std::exchange(attempt->showWaiting, true)) WaitingCanvasNetwork::Show(OVERLAY_SECONDS);

  // It has to be a copy: OnBanned assigns its argument to lastError and then reads the argument's
  // ClearData.
  if (state == ELoginState::BANNED) return Fail(PembrinError(*lastError));
  if (!PembrinIO::IntenetAvaiable()) return Fail(lastError.value_or(PembrinError::NoNetwork()));
  // The first asker starts the 6 seconds for connecting, and later ones don't prolong them. Send
  // replaces them with 15 for the answer.
  if (isFirst) GiveUpAfter(CONNECT_SECONDS);
  // If there is no connection yet, OnConnect comes back here later, joins the waiting attempt and
  // sends it.
  if (!attempt->isSent && Connection::Current().State() == ConnectState::ACTION_CONNECTED) Send();
}

void Login::GiveUpAfter(float seconds) {
  attempt->limit.Stop();
  attempt->limit = engine::After(engine::RealSeconds(seconds), [this] {
    Fail({PembrinErrorCode::ServerDown, "ServerDown"});
  });
}

void Login::Send() {
  attempt->isSent = true;
  GiveUpAfter(ANSWER_SECONDS);
  PembrinIO::SendMessageP(
      LoginRequest(), [this](const MessageResponse& response) { OnLoginSucess(response); },
      [this](const PembrinError& error) {
        // A late error from an attempt that was given up must not log out a player whom another
        // attempt has logged in.
        if (state != ELoginState::LOGINED) Fail(error);
      });
}

void Login::Fail(const PembrinError& error) {
  // This comes before EndAttempt, which takes the attempt and its showWaiting away.
  OnLoginError(error, attempt && attempt->showWaiting);
  EndAttempt(&error);
}

void Login::EndAttempt(const PembrinError* error) {
  // The attempt is taken out before the askers are called, so one that asks again starts a new
  // attempt and doesn't change the list being walked.
  std::optional<Attempt> ended = std::exchange(attempt, std::nullopt);
  if (!ended) return;
  ended->limit.Stop();
  // After a success the save has: at once, or when the home screen of the server's stands.
  if (ended->showWaiting && error) WaitingCanvasNetwork::Hide();
  for (const auto& [succeeded, failed] : ended->askers) error ? failed(*error) : succeeded();
}

// --- Success

void Login::OnLoginSucess(const MessageResponse& response) {
  if (state == ELoginState::LOGINED) return;  // by an attempt that was given up before its answer came
  ProfileModel given;
  if (!ReadMessage(response.Body, given) || given.PembrinId.empty()) return Fail({});
  // The secret is stored before the requests below, as a Post reads it from there.
  Connection::Current().KeepSecret(response.Body["Secret"].AsText());
  // It stays false until it is settled which save counts.
  ServerSession::Current().IsLoadDataSuccess = false;
  SetState(ELoginState::LOGINED);
  lastError.reset();

  const bool isNewer = UserDataServices::IsNewer(given);  // before the login's own changes
  OnLogin(given);
  if (FirebaseManager::Current().IsInitialized()) PembrinRemoteConfig::FetchData(GameManager::IsTesterVarlok());
  DoLoginAction(given, isNewer);
  MailController::Current().GetMailQuietly();
  PembrinIO::SendMessageAsync(RemoteConfigRequest{});
  EndAttempt(nullptr);
}

void Login::OnLogin(const ProfileModel& given) {
  profile = given;
  // The server's save isn't held in the profile; DoLoginAction still gets it through `given`.
  profile->Data = {};
  ServerSession::Current().UserRole = given.UserRole;
  FBManager::Current().linked = {given.FacebookId, given.DisplayName, given.AvatarUrl};
  LoadMyAvatar(given.FacebookId);
  PembrinObservable::Current().OnProfile.Raise(*profile);
  // A purchase that isn't uploaded yet still counts.
  if (given.LTVInApp > UserInfo::Get_ARPU_IAP()) UserInfo::Save_ARPU_IAP(given.LTVInApp);
}

static void TakeTime(const ProfileModel& given) {
  // Without a timer system or a readable time, the clock is left alone.
  if (engine::Date now; TimerSystem::Instance && !given.CurrentTime.empty() && ReadMessage(given.CurrentTime, now))
    TimerSystem::Instance->LoadUTCTimeServer(now);
}

// Name and picture may have been chosen on another server: this one's players know them too.
static void ShowAsElsewhere(const ProfileModel& given) {
  const std::string name = UserInfo::GetName(), avatar = Helper::ConvertAvatarToServer();
  if (!name.empty() && name != given.DisplayName) PembrinIO::SendMessage(SetNameRequest{name});
  if (avatar != given.AvatarUrl) PembrinIO::SendMessage(SetAvatarRequest{avatar});
}

void Login::DoLoginAction(const ProfileModel& given, bool isNewer) {
  UserDataServices& cloud = UserDataServices::Current();
  // However long a fresh installation has been played without its server, the account's save is the one that counts.
  if (given.HasData() && (isNewer || NerverConnectToServer())) {
    TakeTime(given);  // by which the features read it
    // The mark is set only if the save was taken over. Otherwise a fresh installation still
    // prefers the server's save at its next login.
    if (cloud.HandlePrivateData(given)) HAS_CONNECTED.Set(1);
    return;
  }
  // From here on the local save counts: the server has none, or its own isn't newer and this
  // installation has connected before.
  HAS_CONNECTED.Set(1);
  WaitingCanvasNetwork::Hide();
  cloud.KeepLocalData(given);
  ShowAsElsewhere(given);
  ServerSession::Current().IsLoadDataSuccess = true;
  FirebaseManager::SetFirstInstallVersion();
  TakeTime(given);
}

void Login::LoadMyAvatar(const std::string& socialId) {
  if (!profile) return;
  if (!profile->PembrinId.empty()) UserInfo::SaveUserId(profile->PembrinId);
  if (!profile->DisplayName.empty()) UserInfo::SaveDisplayName(profile->DisplayName);
  // Without a linked account the saved id is cleared, whereas other empty fields leave the saved
  // values as they are.
  if (socialId.empty()) return UserInfo::SaveFBId("");
  if (!profile->AvatarUrl.empty()) UserInfo::SaveAvatarFBLink(profile->AvatarUrl);
  if (!profile->FacebookId.empty()) UserInfo::SaveFBId(profile->FacebookId);
}

// --- Failure

void Login::OnLoginError(const PembrinError& error, bool showWaiting) {
  engine::LogInfo("no login: " + error.ToString());
  // LOGOUT must be set before the ban is looked at, because OnBanned puts BANNED in its place.
  SetState(ELoginState::LOGOUT);
  if (error.Error == PembrinErrorCode::AccountBanned) OnBanned(error);
  if (error.Error == PembrinErrorCode::MultiDeviceOnline) return OnOtherDevice();
  if (error.Error == PembrinErrorCode::ForceUpdateRequire) return LoginNotices::ForceUpdate();
  // A quiet attempt shows no general error, but the two cases above don't depend on that.
  if (showWaiting) LoginNotices::ShowLoginError(error);
}

void Login::OnBanned(const PembrinError& ban) {
  SetState(ELoginState::BANNED);
  lastError = ban;
  // A banned player's later attempts fail with this stored error, and with the flag still set each
  // would erase the store again.
  lastError->ClearData = false;  // once is enough
  if (!ban.ClearData) return;
  SaveCopy::EraseStore();
  // Or what the profile and the timed features have in memory would be saved again.
  ServerSession::Current().IsLoadDataSuccess = false;
  GameManager::Instance->ReloadData();
}

void Login::OnOtherDevice() {
  isOtherDevice = true;
  // During play only the flag is set, and the notice waits for a loaded scene.
  if (!PembrinIO::IsPlaying()) LoginNotices::OnMultipleDevice();
}

// --- The connection

void Login::OnConnect() { SendLoginRequest(false); }

void Login::OnDisconnect() {
  if (state != ELoginState::BANNED) SetState(ELoginState::LOGOUT);
  const PembrinError error = lastError.value_or(PembrinError::NoNetwork());
  // Answers to what was sent are no longer awaited, so the requests may be sent again.
  GuaranteedQueue::Current().OnDisconnect();
  UserDataServices::Current().AllowUpload(false);
  // The askers get the error, but unlike Fail this shows no login notice.
  EndAttempt(&error);
  Messages::EVENT_DISCONNECTED_SERVER.Send();
}

void Login::OnDisconnectReason(const engine::Data& sent) {
  if (PembrinError reason; state != ELoginState::BANNED && ReadMessage(sent, reason)) {
    // It is kept so that askers who find no network later still hear the server's reason.
    lastError = reason;
    Fail(reason);
  }
  // Fail has already ended the attempt if the reason could be read, so the askers aren't told
  // twice.
  OnDisconnect();
}

}  // namespace ZD
