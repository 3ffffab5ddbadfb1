#include "game/online/context.h"

#include "game/online/client/login.h"
#include "game/online/pembrin_services.h"
#include "game/ui/toast/toast_manager.h"

namespace ZD::Context {

void LoginServer(engine::Reply<> actionSuccess, engine::Reply<> actionError, bool IsShowLoading) {
  if (!PembrinIO::IntenetAvaiable()) {
    if (!IsShowLoading) return;
    ToastManager::ShowKey("lb_check_network");
    return actionError();
  }
  PembrinServices::LoginSequence(IsShowLoading, std::move(actionSuccess), [=](const PembrinError&) {
    if (IsShowLoading) ToastManager::ShowKey("lb_not_connect_server");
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
