// A component of which the game has one at most, made when somebody first asks for it:
//   class Toasts : public Singleton<Toasts> {
//    public:
//     static constexpr const char* PATH = "UI/Toasts";
#pragma once

#include "engine/core/world.h"

namespace ZD {

template <class T, bool IS_DONT_DESTROY = true>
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
      if (IS_DONT_DESTROY) world.Keep(made);
      instance = made.Get<T>();
    }
    return instance.Get();
  }

 private:
  static inline engine::Ref<T> instance;
};

// The same, but its copy ends with its scene.
template <class T>
using SingletonUI = Singleton<T, false>;

}  // namespace ZD
