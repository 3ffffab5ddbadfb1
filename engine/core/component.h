// Behaviour of an object. Callbacks run in this order: created (once), enabled (each activation), started (once,
// before the first frame and the first contact, never again when a pool hands the object out again), step, frame,
// late frame, disabled, destroyed. An exception ends only the callback that raised it.
#pragma once

#include <string_view>
#include <type_traits>

#include "engine/core/fields.h"
#include "engine/core/ref.h"

namespace engine {

class Collider;
class Component;
class Object;
class Routine;
class RoutineHandle;
class RoutineRun;
class Transform;
struct Contact;

class Component : public Referable {
 public:
  Component();
  virtual ~Component();

  Object& object;
  Transform& transform;

  virtual void Fields(FieldList&) {}

  // Callbacks. They are public: registering a class looks which ones it overrides, and only those are visited.
  virtual void OnCreated() {}
  virtual void OnEnabled() {}
  virtual void OnStarted() {}
  virtual void OnStep() {}       // each physics step
  virtual void OnFrame() {}      // each frame
  virtual void OnLateFrame() {}  // each frame, after all OnFrame
  virtual void OnDisabled() {}
  virtual void OnDestroyed() {}
  virtual void OnParentChanged() {}
  virtual void OnChildrenChanged() {}  // one came, went, was switched on or off, or took another place among them
  virtual void OnPause(bool /*paused*/) {}   // the application went to the background or came back
  virtual void OnFocus(bool /*focused*/) {}  // the window lost the focus or regained it
  virtual void OnQuit() {}                   // before anything is disabled
  // Trigger contacts, for colliders of this object and of its body's.
  virtual void OnEnter(Collider& /*other*/) {}
  virtual void OnStay(Collider& /*other*/) {}  // each step, also at rest
  virtual void OnExit(Collider& /*other*/) {}
  virtual void OnHit(const Contact& /*contact*/) {}  // the first touch of solid colliders
  // A pool hands the object out again: take back the looks of the template (colour, sorting), no more.
  virtual void OnTaken(const Component& /*original*/) {}

  bool IsEnabled() const { return enabled; }
  bool IsRunning() const;  // enabled, and its object active with all parents
  void SetEnabled(bool on);
  void Destroy();  // the component alone

  // Starts a routine that ends for good when the object is deactivated. It runs to its first wait in this call.
  RoutineHandle Run(Routine routine);
  void StopRoutines();  // all that this component started; the running step finishes

  template <class T>
  T* Get() const;  // on the same object; defined in object.h
  const struct ComponentType& Type() const { return *type; }

 private:
  friend class Object;
  friend class World;
  const ComponentType* type = nullptr;
  RoutineRun* routines = nullptr;  // the first of those it runs
  bool enabled = true, created = false, started = false, running = false;
};

// Which optional callbacks a class overrides.
struct Overrides {
  bool step, frame, lateFrame, enter, stay, exit, hit, taken;
};

struct ComponentType {
  std::string_view name;  // without namespaces; templates call the class by it
  Component* (*make)();
  Overrides overrides;
};

namespace detail {

template <class T>
constexpr std::string_view ClassName() {
  std::string_view text = __PRETTY_FUNCTION__;
  text.remove_suffix(1);
  text.remove_prefix(text.rfind("T = ") + 4);
  return text.substr(text.rfind(':') + 1);
}
// A callback that nobody overrides keeps Component in its type.
template <class Operation>
constexpr bool Overridden(Operation) {
  return true;
}
template <class... Params>
constexpr bool Overridden(void (Component::*)(Params...)) {
  return false;
}

}  // namespace detail

template <class T>
const ComponentType& TypeOf() {
  static const ComponentType type{
      detail::ClassName<T>(),
      [] { return static_cast<Component*>(new T); },
      {detail::Overridden(&T::OnStep), detail::Overridden(&T::OnFrame), detail::Overridden(&T::OnLateFrame),
       detail::Overridden(&T::OnEnter), detail::Overridden(&T::OnStay), detail::Overridden(&T::OnExit),
       detail::Overridden(&T::OnHit), detail::Overridden(&T::OnTaken)}};
  return type;
}

// Makes a class known to templates by its name. One line in the class's own .cpp:
//   static const engine::Registered<WaveSpawner> registered;
void RegisterComponent(const ComponentType& type);
const ComponentType* FindComponent(std::string_view name);

template <class T>
struct Registered {
  Registered() { RegisterComponent(TypeOf<T>()); }
};

}  // namespace engine
