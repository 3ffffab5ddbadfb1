#include "game/core/clock/manager_timer.h"

#include <algorithm>
#include <utility>

namespace ZD {

void EasyTimer::Set(double time, Done done, Each each, float interval) {
  timerTotal = totalTime = time < 0 ? -1 : time;
  actDone = std::move(done);
  actEachTime = std::move(each);
  eachTime = interval;
  timerEach = 0;
}

// Callbacks run as copies, because they may set this timer anew.
void EasyTimer::Update(float seconds) {
  if (!IsRunning()) return;
  if (actEachTime && eachTime >= 0 && (timerEach += seconds) > eachTime) {
    timerEach = 0;
    Each{actEachTime}(static_cast<float>(timerTotal), static_cast<float>(totalTime));
  }
  if (timerTotal > 0) {
    timerTotal = std::max(0.0, timerTotal - seconds);
  } else if (IsRunning()) {
    Stop();
    if (actDone) Done{actDone}();
  }
}

EasyTimer& ManagerTimer::Get(std::string_view key) {
  const auto found = std::ranges::find(listTimer, key, &EasyTimer::Key);
  return found != listTimer.end() ? *found : listTimer.emplace_front(key);
}

void ManagerTimer::Set(std::string_view key, float time, EasyTimer::Done actDone, EasyTimer::Each actEachTime,
                       float eachTime) {
  Get(key).Set(time, std::move(actDone), std::move(actEachTime), eachTime);
}

void ManagerTimer::Stop(std::string_view key) {
  for (EasyTimer& timer : listTimer)
    if (key.empty() || timer.Key() == key) timer.Stop();
}

void ManagerTimer::Update(float seconds) {
  for (EasyTimer& timer : listTimer) timer.Update(seconds);
}

}  // namespace ZD
