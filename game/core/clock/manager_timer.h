// Countdowns by name that go on only while their owner steps them: a truck's clock stands with its battle.
//   timers.Set("TIME_OUT", 300, [this] { Lose(); });    ...    timers.Update(engine::DeltaTime());
#pragma once

#include <functional>
#include <list>
#include <string>
#include <string_view>

namespace ZD {

class EasyTimer {
 public:
  using Done = std::function<void()>;
  using Each = std::function<void(float remaining, float total)>;

  explicit EasyTimer(std::string_view key) : key(key) {}
  const std::string& Key() const { return key; }

  // Begins anew. `actEachTime` runs whenever more than `eachTime` has gathered: with 0 in each step.
  void Set(double time, Done actDone = nullptr, Each actEachTime = nullptr, float eachTime = 0);
  void Stop() { timerTotal = -1; }
  void Update(float seconds);  // it stays at 0 for one step, and is done in the next

  bool IsRunning() const { return timerTotal >= 0; }
  double Remain() const { return timerTotal; }  // -1 while it isn't running

 private:
  std::string key;
  double timerTotal = -1, totalTime = -1;
  float timerEach = 0, eachTime = 0;
  Done actDone;
  Each actEachTime;
};

// Callbacks may set and stop any of its timers.
class ManagerTimer {
 public:
  EasyTimer& Get(std::string_view key);  // an unknown one isn't running
  void Set(std::string_view key, float time, EasyTimer::Done actDone = nullptr, EasyTimer::Each actEachTime = nullptr,
           float eachTime = 0);
  void Stop(std::string_view key = {});  // without a key, all
  void Update(float seconds);            // the newest first

 private:
  std::list<EasyTimer> listTimer;
};

}  // namespace ZD
