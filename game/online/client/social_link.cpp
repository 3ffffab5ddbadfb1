#include "game/online/client/social_link.h"

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "engine/store/store.h"
#include "game/online/client/connection.h"
#include "game/online/client/login.h"
#include "game/online/client/login_notices.h"
#include "game/online/cloud/user_data_services.h"
#include "game/online/pembrin_services.h"
#include "game/online/waiting_canvas_network.h"
#include "game/services/social/fb_manager.h"
#include "game/ui/dialog/notices.h"

namespace ZD::SocialLink {

namespace {

constexpr float TIMEOUT = 30;

enum class LinkFBType { FirstLink, LinkNewDevice, ReLogin };

struct LinkResponse : CloudCopy {
  std::string PembrinId, DisplayName, AvatarUrl, FacebookId, GoogleId, GameCenterId;
  LinkFBType LinkType = LinkFBType::FirstLink;
  std::string Secret;  // of the account that this device takes up

  void Fields(engine::FieldList& f) {
    CloudCopy::Fields(f);
    f("PembrinId", PembrinId)("LinkType", LinkType)("DisplayName", DisplayName)("AvatarUrl", AvatarUrl);
    f("FacebookId", FacebookId)("GoogleId", GoogleId)("GameCenterId", GameCenterId)("Secret", Secret);
  }
};

struct FBLinkRequest {
  static constexpr const char* NAME = "FB_LINK_REQUEST_V2";
  using Answer = LinkResponse;
  std::string AccessToken, DeviceId, OS, DeviceModel;
  int Platform = 0, DataVersion = 0;

  void Fields(engine::FieldList& f) {
    f("AccessToken", AccessToken)("DeviceId", DeviceId)("OS", OS)("DeviceModel", DeviceModel);
    f("Platform", Platform)("DataVersion", DataVersion);
  }
};

void CleanUp() {
  FBManager::Current().linked.FacebookID.clear();
  Login::Current().LoadMyAvatar("");
  FBManager::Current().Logout();
  WaitingCanvasNetwork::Hide();
}

void OnLinkError(const PembrinError& error) {
  Login& login = Login::Current();
  if (error.Error == PembrinErrorCode::AccountBanned) {
    login.OnBanned(error);
    LoginNotices::ProcessBan(error);
  }
  if (error.Error == PembrinErrorCode::MultiDeviceOnline) login.OnOtherDevice();
  if (error.Error == PembrinErrorCode::FACEBOOK_ALREADY_LINK) TellWarning("lb_cant_login_other_facebook");
  CleanUp();
  // Without a readable answer the server may have changed the account: a new login says whose save this is.
  if (error.Error == PembrinErrorCode::ServerDown || error.Error == PembrinErrorCode::Success)
    Connection::Current().Reconnect();
  else if (PembrinIO::IsLogined())
    UserDataServices::Current().AllowUpload(true);
}

void TakeIdentity(const LinkResponse& answer) {
  Login& login = Login::Current();
  ProfileModel& profile = login.profile.value();
  profile.PembrinId = answer.PembrinId;
  profile.DisplayName = answer.DisplayName;
  profile.FacebookId = answer.FacebookId;
  profile.GoogleId = answer.GoogleId;
  profile.GameCenterId = answer.GameCenterId;
  FBManager::Current().linked = {answer.FacebookId, answer.DisplayName, answer.AvatarUrl};
  login.LoadMyAvatar(answer.FacebookId);
}

void OnLinkFacebookSuccess(const LinkResponse& answer) {
  UserDataServices& cloud = UserDataServices::Current();
  const bool isNewDevice = answer.LinkType == LinkFBType::LinkNewDevice;
  if (answer.HasData() && (isNewDevice || UserDataServices::IsNewer(answer))) {
    if (!cloud.HandlePrivateData(answer)) return OnLinkError({});
  } else {
    cloud.KeepLocalData(answer);
  }
  TakeIdentity(answer);
  if (isNewDevice) {
    engine::Store::Current().Sync();  // or after a crash the old save could be uploaded into that account
    Connection::Current().KeepSecret(answer.Secret);
  }
  FBManager::Current().OnLoginFBObservable();
  FBManager::Current().GetAvatarLink();
}

void Link(const LoginEvent&) {
  const std::string token = FBManager::Current().AccessToken();
  if (token.empty()) return;
  auto send = [token] {
    const FBLinkRequest request{.AccessToken = token,
                                .DeviceId = PembrinUtils::GetDeviceId(),
                                .DeviceModel = engine::Service<engine::Device>().Model(),
                                .DataVersion = UserDataServices::DataChangeCount()};
    UserDataServices::Current().AllowUpload(false);
    PembrinIO::SendMessage(request, TIMEOUT, true, OnLinkFacebookSuccess, OnLinkError);
  };
  PembrinServices::LoginSequence(true, send, [](const PembrinError&) { CleanUp(); });
}

// A sign-in that fails or is called off ends the subscription, but the player may try again.
void Subscribe() {
  FBManager::Current().LoginObservable(Link, [](const FacebookException&) { Subscribe(); });
}

}  // namespace

void Init() {
  FBManager::Current().FirstInit();
  Subscribe();
}

}  // namespace ZD::SocialLink
