/*
 * Starts the parts of the server client and answers short questions about its state. Nothing is
 * kept here: the state is read at each call from the login, the server session, the network
 * checker, the user's data or the running scene, so an answer may differ from one call to the
 * next.
 */
#include "game/online/pembrin_io.h"

#include "engine/core/world.h"
#include "engine/language/language.h"
#include "game/core/network_checker.h"
#include "game/core/utils/constant.h"
#include "game/online/client/connection.h"
#include "game/online/client/guaranteed_queue.h"
#include "game/online/client/login.h"
#include "game/online/client/social_link.h"
#include "game/profile/user_info.h"

namespace ZD::PembrinIO {

void Init() {
  // The queue and the login are called up before the connection starts, so that they are there for
  // its first connect.
  GuaranteedQueue::Current();
  Login::Current();
  Connection::Current().Start();
  SocialLink::Init();
}

ELoginState LoginState() { return Login::Current().State(); }
bool IsLogined() { return ServerSession::Current().IsLogined; }
bool IsLoadDataSuccess() { return ServerSession::Current().IsLoadDataSuccess; }
bool IntenetAvaiable() { return NetworkChecker::HasInternet(); }
// Goes by the id in UserInfo, whereas PembrinServices::IsFBLinked reads the profile in Context.
bool IsLinkedFB() { return !UserInfo::GetFBId().empty(); }

bool IsPlaying() {
  const std::string& scene = engine::World::Current().SceneName();
  return scene == Constant::SCENE_GAMEPLAY || scene == Constant::SCENE_TUTORIAL;
}

std::string GetTextError(PembrinErrorCode code) {
  switch (code) {
    case PembrinErrorCode::GIFTCODE_LIMITED:
      return engine::Translate("txt_error_gc_limited");
    case PembrinErrorCode::GIFTCODE_ALREADY_CLAIMED:
      return engine::Translate("txt_error_gc_already_claimed");
    case PembrinErrorCode::GIFTCODE_INVALID:
      return engine::Translate("txt_error_gc_invalid");
    case PembrinErrorCode::GIFTCODE_EXPIRED:
      return engine::Translate("txt_error_gc_expired");
    case PembrinErrorCode::GIFTCODE_OLD_VERSION:
      return engine::Translate("txt_error_gc_old_version");
    default:
      return engine::Translate("txt_error_unknown");
  }
}

}  // namespace ZD::PembrinIO
