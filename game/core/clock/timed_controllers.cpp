#include "game/core/clock/timed_controllers.h"

#include <string>

namespace ZD {

using Types = std::map<std::string_view, TimedType::Make>;
static Types& AllTypes() {
  static Types types;
  return types;
}

TimedType::TimedType(std::string_view name, Make make) { AllTypes().emplace(name, make); }

std::vector<std::string_view> TimedType::Names() {
  std::vector<std::string_view> names;
  for (const auto& [name, make] : AllTypes()) names.push_back(name);
  return names;
}

TimedController* TimedControllers::Find(std::string_view name) {
  if (auto found = made.find(name); found != made.end()) return found->second.get();
  auto type = AllTypes().find(name);
  if (type == AllTypes().end()) return nullptr;
  return (made[type->first] = std::unique_ptr<TimedController>(type->second())).get();
}

void TimedControllers::Forget(std::string_view name) {
  if (auto old = made.extract(name)) loaded.erase(old.mapped().get());
}

void TimedControllers::Put(std::string_view name, std::unique_ptr<TimedController> own) {
  Forget(name);
  made[name] = std::move(own);
}

void TimedControllers::Renew(std::string_view name) {
  const auto old = made.find(name);
  if (old != made.end() && old->second && AllTypes().contains(name)) Forget(name);
  Load({name});
}

void TimedControllers::ForEach(Names names, auto run) {
  for (std::string_view name : names) {
    try {
      if (TimedController* controller = Find(name)) run(*controller);
    } catch (...) {
      engine::LogException(std::string(name).c_str());
    }
  }
}

void TimedControllers::Load(Names names) {
  ForEach(names, [this](TimedController& controller) {
    controller.LoadData();
    loaded.insert(&controller);
  });
}

void TimedControllers::Save(Names names) {
  ForEach(names, [this](TimedController& controller) {
    if (loaded.contains(&controller)) controller.SaveData();
  });
}

void TimedControllers::MinusTime(Names names, float seconds, bool inBackground) {
  ForEach(names, [&](TimedController& controller) {
    if (!inBackground) controller.MinusTimeOnline(seconds);
    controller.MinusTime(seconds);
  });
}

}  // namespace ZD
