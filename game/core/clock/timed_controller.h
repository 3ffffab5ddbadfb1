// Timed features: shop offers, rewards, events, side modes. The clock makes each one, loads and saves it and counts its
// time down once a second, always in the order that timed_order.h names.
#pragma once

#include <string_view>
#include <vector>

#include "engine/core/answer.h"
#include "engine/core/class_name.h"
#include "engine/core/ref.h"

namespace ZD {

enum class ETimeType;

class TimedController : public engine::Referable {
 public:
  virtual ~TimedController() = default;

  // From the store, with the server's time at hand: at the start, after each login, or both, as the clock's lists say.
  virtual void LoadData() {}
  virtual void SaveData() {}  // never asked of one that the clock hasn't loaded
  virtual void MinusTime(float /*seconds*/) {}
  virtual void MinusTimeOnline(float /*seconds*/) {}  // before MinusTime, but not for time spent in the background
};

// A side mode whose season also lives on the server. It is asked again until it has loaded.
class SeasonController : public TimedController {
 public:
  virtual bool IsLoadData() const = 0;  // from the store
  virtual void LoadFromServer(bool requestWhenEndSeason, engine::Reply<bool> loaded) = 0;
};

// An event whose state others ask the clock for: the dice event.
class TimedEvent : public TimedController {
 public:
  virtual ETimeType GetState() const = 0;
};

// The seasonal event, whose exchange stays open after its end.
class ExchangeEvent : public TimedEvent {
 public:
  virtual ETimeType GetStateExchangeRewards() const = 0;
};

// Makes a feature known by its class's name or another one of the clock's lists. One line in its own .cpp:
//   static const Timed<WeeklyPackController> registered;
struct TimedType {
  using Make = TimedController* (*)();
  TimedType(std::string_view name, Make make);
  static std::vector<std::string_view> Names();
};
template <class T>
struct Timed : TimedType {
  explicit Timed(std::string_view name = engine::ClassName<T>())
      : TimedType(name, [] { return static_cast<TimedController*>(new T); }) {}
};

}  // namespace ZD
