#include "game/online/context.h"

#include "engine/language/language.h"
#include "game/online/client/login.h"
#include "game/online/pembrin_services.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD::Context {

static void Toast(const char* key) { ToastManager::ShowMessage(engine::Translate(key)); }

void LoginServer(engine::Reply<> actionSuccess, engine::Reply<> actionError, bool IsShowLoading) {
  if (!PembrinIO::IntenetAvaiable()) {
    if (!IsShowLoading) return;
    Toast("lb_check_network");
    return actionError();
  }
  PembrinServices::LoginSequence(IsShowLoading, std::move(actionSuccess), [=](const PembrinError&) {
    if (IsShowLoading) Toast("lb_not_connect_server");
    actionError();
  });
}

bool CheckNetwork() { return PembrinIO::IsLogined() && PembrinIO::IntenetAvaiable(); }

const ProfileModel& CurrentUserPlayfabProfile() {
  static const ProfileModel none;
  const std::optional<ProfileModel>& profile = Login::Current().profile;
  return profile ? *profile : none;
}

}  // namespace ZD::Context
