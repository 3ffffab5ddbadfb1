// A component of which the game has one at most, made when somebody first asks for it:
//   class WaitingCanvas : public Singleton<WaitingCanvas> {
//    public:
//     static constexpr const char* PATH = "UI/WaitingCanvas";
#pragma once

#include "engine/core/world.h"

namespace ZD {

template <class T>
class Singleton : public engine::Component {
 public:
  // The one in the scene, else a copy of the template at T::PATH, which then stays over all scenes. None when there is
  // no such template, and once the game ends.
  static T* Instance() {
    engine::World& world = engine::World::Current();
    if (instance || world.HasQuit()) return instance.Get();
    instance = world.Find<T>();
    const engine::Object* original = instance ? nullptr : world.Template(T::PATH);
    if (original) {
      engine::Object& made = world.Copy(*original);
      world.Keep(made);
      instance = made.Get<T>();
    }
    return instance.Get();
  }

 private:
  static inline engine::Ref<T> instance;
};

}  // namespace ZD
