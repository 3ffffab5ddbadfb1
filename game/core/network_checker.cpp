/*
 * Looks at the network at intervals and tells listeners only when the answer has changed.
 */
#include "game/core/network_checker.h"

#include "engine/device/device.h"
#include "engine/device/service.h"
#include "game/core/server_session.h"

namespace ZD {

static const engine::Registered<NetworkChecker> registered;

// A server on the device itself needs no network, so it counts as being online.
bool NetworkChecker::HasInternet() {
  return ServerSession::Current().IsServerOnDevice || engine::Service<engine::Device>().IsOnline();
}

bool NetworkChecker::HasInternetAvaiableAndUserLogin() { return HasInternet() && ServerSession::Current().IsLogined; }

// The first look raises no event, but gives InternetAvaiable a value at once. Later the new state
// is stored before the event, so listeners that ask get the same answer.
engine::Routine NetworkChecker::Watch() {
  isHasInternet = HasInternet();
  co_await engine::Seconds(10);
  while (true) {
    bool before = isHasInternet;
    isHasInternet = HasInternet();
    if (isHasInternet != before) OnChangeStatusInternet.Raise(isHasInternet);
    co_await engine::RealSeconds(5);
  }
}

}  // namespace ZD
