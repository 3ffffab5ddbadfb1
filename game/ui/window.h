// The one way to open a window. Its class says once, in its .cpp, where its template is:
//   static const RegisteredWindow<UISellEquipment> registered{"UI/UI Sell Equipment"};
// and whoever wants it hands over what its Show takes:
//   Open<UISellEquipment>(equipment, onSold);
// More in docs/windows.md.
#pragma once

#include <span>
#include <string_view>
#include <type_traits>
#include <utility>

#include "game/ui/ui_base.h"

namespace ZD {

struct WindowOptions {
  // What buttons run in place of Open<T>(), where a rule comes first: a login, a switch of the server.
  void (*opener)() = nullptr;
  // Opens it with made-up contents, for the test of all windows and for `tour open`. Needed when Show takes arguments.
  void (*sample)() = nullptr;
  bool inBattle = false;       // it can't be opened at home
  bool blocksBackKey = false;  // only its close button leaves it
};

struct WindowType : WindowOptions {
  std::string_view name;  // of the class
  const char* path;       // of the template

  static std::span<const WindowType* const> All();
  static const WindowType* Find(std::string_view name);

  UIBase* Make() const;      // placed in the scene and not yet shown
  UIBase* FindOpen() const;  // the topmost one that isn't closing

 protected:
  WindowType(std::string_view name, const char* path, WindowOptions options);
};

namespace detail {
const WindowType& NeedWindowType(std::string_view name);

template <class T>
const WindowType& WindowTypeOf() {
  static const WindowType& type = NeedWindowType(engine::ClassName<T>());
  return type;
}
}  // namespace detail

// For a window that is filled in several steps, or shown by an operation of another name. None in a scene without
// windows, and when the window is one that is kept and open already.
template <class T>
T* GetUI() {
  return static_cast<T*>(detail::WindowTypeOf<T>().Make());
}

template <class T, class... Args>
T* Open(Args&&... args) {
  T* window = GetUI<T>();
  if (window) window->Show(std::forward<Args>(args)...);
  return window;
}

template <class T>
T* FindOpen() {
  return static_cast<T*>(detail::WindowTypeOf<T>().FindOpen());
}

// Stands in place of engine::Registered.
template <class T>
class RegisteredWindow : public WindowType {
 public:
  RegisteredWindow(const char* path, WindowOptions options = {}) : WindowType(engine::ClassName<T>(), path, options) {
    engine::RegisterComponent(engine::TypeOf<T>());
    if constexpr (requires(T& window) { window.Show(); }) {
      void (*plain)() = [] { Open<T>(); };
      if (!sample) sample = plain;
      if (!opener) opener = plain;
    }
  }
};

}  // namespace ZD
