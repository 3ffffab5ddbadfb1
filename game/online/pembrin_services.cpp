/*
 * Offers small jobs on top of the login, the event stream and the message client. Its requests are
 * plain structs with a NAME and a list of fields, sent under one time-out without covering the
 * screen. Whether an account is linked is told by its id in Context's profile: an empty one means
 * no.
 */
#include "game/online/pembrin_services.h"

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "game/online/client/login.h"
#include "game/online/cloud/event_stream.h"
#include "game/online/context.h"
#include "game/online/pembrin_observable.h"

namespace ZD {

namespace {

constexpr float TIMEOUT = 10;

struct UpdateDeviceToken {
  static constexpr const char* NAME = "UPDATE_DEVICE_TOKEN";
  std::string PushToken;
  void Fields(engine::FieldList& f) { f("PushToken", PushToken); }
};

struct ClouDataRequest {
  static constexpr const char* NAME = "GET_CLOUD_DATA_REQUEST";
  using Answer = CloudDataResponse;
  std::string Key;
  engine::Data Default;
  void Fields(engine::FieldList& f) { f("Key", Key)("Default", Default); }
};

}  // namespace

void CloudDataResponse::Fields(engine::FieldList& f) { f("Data", Data); }

void PembrinServices::LoginSequence(bool showWaiting, engine::Reply<> success, OnError error) {
  Login::Current().SendLoginRequest(showWaiting, std::move(success), std::move(error));
}

bool PembrinServices::IsFBLinked() { return !Context::CurrentUserPlayfabProfile().FacebookId.empty(); }
bool PembrinServices::IsGoogleLinked() { return !Context::CurrentUserPlayfabProfile().GoogleId.empty(); }
bool PembrinServices::IsGameCenterLinked() { return !Context::CurrentUserPlayfabProfile().GameCenterId.empty(); }
bool PembrinServices::IsVerified() { return IsFBLinked() || IsGoogleLinked() || IsGameCenterLinked(); }

void PembrinServices::WritePlayerEvent(std::string name, engine::Data values) {
  EventStream::Current().Add(std::move(name), std::move(values));
}

void PembrinServices::RegisterForPush(const std::string& token) {
  // LoginSubject asks for no login, while this form of SendMessage does, so waiting here keeps a
  // push token from starting one. The token is copied into the action, because the caller's string
  // may be gone by then.
  PembrinObservable::Current().LoginSubject(
      [token] { PembrinIO::SendMessage(UpdateDeviceToken{token}, TIMEOUT, false, {}); });
}

void PembrinServices::GetValue(const std::string& key, engine::Data defaultValue,
                               engine::Reply<const CloudDataResponse&> success, OnError error) {
  // Asks for a login when there is none. If no answer comes within 10 seconds, `error` gets
  // ServerDown.
  PembrinIO::SendMessage(ClouDataRequest{key, std::move(defaultValue)}, TIMEOUT, false, success, error);
}

std::string PembrinUtils::GetDeviceId() { return engine::Service<engine::Device>().Id(); }

}  // namespace ZD
