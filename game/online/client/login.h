// Logging in: one attempt at a time, whose outcome all share who ask meanwhile, and what follows from it.
#pragma once

#include <optional>
#include <vector>

#include "engine/core/world.h"
#include "engine/time/timer.h"
#include "game/online/pembrin_io.h"
#include "game/online/profile_model.h"

namespace ZD {

class Login {
 public:
  using ELoginState = PembrinIO::ELoginState;

  explicit Login(engine::World& world);
  static Login& Current() { return engine::World::Current().Part<Login>(); }

  ELoginState State() const { return state; }
  std::optional<ProfileModel> profile;  // of the last login, without its save
  void ForgetProfile();

  // When logged in, `success` runs inside the call. `showWaiting` covers the screen, and tells the player of a failure.
  void SendLoginRequest(bool showWaiting, engine::Reply<> success = {}, OnError error = {});

  void OnConnect();
  void OnDisconnect();
  void OnDisconnectReason(const engine::Data& sent);

  void OnBanned(const PembrinError& ban);
  void OnOtherDevice();
  void LoadMyAvatar(const std::string& socialId);  // the profile's identity becomes the saved one

  static bool NerverConnectToServer();  // this installation has completed no login

 private:
  struct Attempt {
    bool showWaiting = false;
    bool isSent = false;
    engine::Timer limit;
    std::vector<std::pair<engine::Reply<>, OnError>> askers;
  };

  void SetState(ELoginState next);
  void GiveUpAfter(float seconds);
  void Send();
  void OnLoginSucess(const MessageResponse& response);
  void OnLogin(const ProfileModel& given);
  void DoLoginAction(const ProfileModel& given, bool isNewer);
  void Fail(const PembrinError& error);
  void OnLoginError(const PembrinError& error, bool showWaiting);
  void EndAttempt(const PembrinError* error);

  ELoginState state = ELoginState::LOGOUT;
  std::optional<Attempt> attempt;
  std::optional<PembrinError> lastError;
  bool isOtherDevice = false;  // has taken the account
};

}  // namespace ZD
