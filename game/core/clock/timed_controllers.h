// The timed features of the running game, by name. One that isn't built is absent, and the others go on without it; so
// they do when one fails.
#pragma once

#include <initializer_list>
#include <map>
#include <memory>
#include <set>
#include <string_view>

#include "engine/core/world.h"
#include "game/core/clock/timed_controller.h"

namespace ZD {

class TimedControllers {
 public:
  explicit TimedControllers(engine::World&) {}
  static TimedControllers& Current() { return engine::World::Current().Part<TimedControllers>(); }

  // Made at its first use.
  template <class T>
  static T& Get(std::string_view name = engine::ClassName<T>()) {
    T* found = dynamic_cast<T*>(Current().Find(name));
    if (!found) engine::ThrowMissing(engine::ClassName<T>());
    return *found;
  }
  TimedController* Find(std::string_view name);                           // none when no such feature is built
  void Put(std::string_view name, std::unique_ptr<TimedController> own);  // in place of the registered one

  using Names = std::initializer_list<std::string_view>;
  void Make(Names names) {
    for (std::string_view name : names) Find(name);
  }
  void Renew(std::string_view name);  // a new one in its place, loaded
  void Load(Names names);
  void Save(Names names);  // those that have loaded: the others would write over what the store has
  void MinusTime(Names names, float seconds, bool inBackground);

 private:
  void Forget(std::string_view name);
  void ForEach(Names names, auto run);
  std::map<std::string_view, std::unique_ptr<TimedController>> made;
  std::set<const TimedController*> loaded;
};

}  // namespace ZD
