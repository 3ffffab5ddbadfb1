// An event of the shop whose seasons the game server announces: it counts down to the start, and then to the end.
#pragma once

#include <string>

#include "engine/core/event.h"
#include "game/core/clock/timed_controller.h"
#include "game/core/saved.h"
#include "game/data/offer_states.h"

namespace engine {
class FieldList;
}

namespace ZD {

struct ConfigEventInapp {
  bool IsActive = false;
  int Season = 0, Version = 0;
  int64_t TimeStart = 0, TimeEnd = 0;  // unix seconds
  void Fields(engine::FieldList& f);
};

class BaseTimerEvent : public TimedController {
 public:
  engine::Event<> OnChangeValuetimer, OnEndEvent;
  engine::Event<> OnActiveEvent;      // it has loaded, or its wait is over: whether it is open or not
  engine::Event<> ActionRefreshData;  // what it has saved has changed

  void LoadData() override;
  void MinusTime(float seconds) override;

  ETimeType Status() const { return status; }
  bool IsOpen() const { return status == ETimeType::OPEN; }
  bool IsLoadData() const { return isLoadData; }
  double SecondsLeft() const { return timeRemain; }  // to its start while it waits
  std::string ConvertTimeRemain() const;

 protected:
  // The name is its key in the server's dictionary; the default text stands in while that has none.
  explicit BaseTimerEvent(const char* eventName, const char* seasonKey = nullptr, const char* defaultText = nullptr);
  virtual void ResetEvent() = 0;  // a new season has come

 private:
  void CountToEnd();

  const char *eventName, *defaultText;
  Saved<int> season;
  ConfigEventInapp configEvent;
  ETimeType status = ETimeType::CLOSE;
  double timeRemain = 0;
  bool isLoadData = false;
};

}  // namespace ZD
