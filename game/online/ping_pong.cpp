/*
 * Counts ticks of silence on a real-time timer, and lets each kind of watchdog decide which tick
 * to act on.
 */
#include "game/online/ping_pong.h"

#include "game/core/network_checker.h"

namespace ZD {

static constexpr int TICKS_WITHOUT_NETWORK = 3;

void PingPong::Start() {
  Dispose();
  _pingCount = 0;
  _pingDisposable = engine::Every(engine::RealSeconds(_pingInterval), [this] {
    if (_pingCount > _pingMaxRetries) return;
    ++_pingCount;
    // Nothing may follow this call, since OnTimeOut may have destroyed the object.
    OnSilence(_pingCount, _pingCount == _pingMaxRetries);
  });
}

void PingPongHandle::SetUp(std::function<void()> leaveRoom) {
  leave = std::move(leaveRoom);
  Start();
}

void PingPongHandle::OnSilence(int ticks, bool isLimit) {
  if (!isLimit && (ticks < TICKS_WITHOUT_NETWORK || NetworkChecker::HasInternet())) return;
  // The list holds copies of both actions, so OnTimeOut still runs if `leave` has destroyed the
  // watchdog.
  for (const std::function<void()>& action : {leave, OnTimeOut})
    if (action) action();
}

void PingPongWB::SetUp(std::function<bool()> isRoomOpen) {
  isOpen = std::move(isRoomOpen);
  Start();
}

void PingPongWB::OnSilence(int, bool isLimit) {
  // A room that is closed on the limit tick isn't reported later in the same silence, even if it
  // opens again.
  if (const std::function<void()> action = OnTimeOut; action && isLimit && isOpen()) action();
}

}  // namespace ZD
