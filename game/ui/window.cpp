/*
 * Keeps a list of window types, looked up by class name, and makes or finds their windows through
 * the current UIManager. A type joins the list as it is constructed, so it can be found only after
 * that.
 */
#include "game/ui/window.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

#include "engine/core/log.h"
#include "game/ui/ui_manager.h"

namespace ZD {

static std::vector<const WindowType*>& Types() {
  // Inside the function it is built at the first use, so statics of other source files can
  // register in whatever order they are initialised.
  static std::vector<const WindowType*> types;
  return types;
}

WindowType::WindowType(std::string_view name, const char* path, WindowOptions options)
    : WindowOptions(options), name(name), path(path) {
  // The list keeps the address, so a type has to outlive every lookup, as a static does.
  Types().push_back(this);
}

std::span<const WindowType* const> WindowType::All() { return Types(); }

const WindowType* WindowType::Find(std::string_view name) {
  const auto found = std::ranges::find(Types(), name, &WindowType::name);
  return found == Types().end() ? nullptr : *found;
}

const WindowType& detail::NeedWindowType(std::string_view name) {
  if (const WindowType* type = WindowType::Find(name)) return *type;
  throw std::logic_error(std::string(name) + " is opened, but has no RegisteredWindow that says where its template is");
}

UIBase* WindowType::Make() const {
  UIManager* manager = UIManager::Current();
  // A scene without a manager is an ordinary case and gives null in silence; a missing or wrong
  // template is logged.
  if (!manager) return nullptr;
  const engine::Object* original = engine::World::Current().Template(path);
  UIBase* window = original ? original->Get<UIBase>() : nullptr;
  // GetUI casts the result to its class without a check, so a template with another window must
  // not get through.
  if (window && window->Type().name == name) return manager->GetUI(window);
  engine::LogError(std::string(name) +
                   (original ? " is not the window of the template '" : ": there is no template '") + path + "'");
  return nullptr;
}

UIBase* WindowType::FindOpen() const {
  const UIManager* manager = UIManager::Current();
  if (!manager) return nullptr;
  UIBase* topmost = nullptr;
  for (UIBase* window : manager->OpenWindows())
    if (window->Type().name == name) topmost = window;
  // The last match wins, which relies on the open windows being listed from the lowest to the
  // topmost.
  return topmost;
}

}  // namespace ZD
