// Behaviour of an object. Callbacks run in this order: created (once), enabled (each activation), started (once,
// before the first frame and the first contact, never again when a pool hands the object out again), step, frame,
// late frame, disabled, destroyed. An exception ends only the callback that raised it.
#pragma once

#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

#include "engine/core/class_name.h"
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
  // These and what every component has: its switch, and the operations SetEnabled, SetActive and DestroyObject.
  void ListAll(FieldList& fields);
  Listed All() const;

  // Callbacks. They are public: registering a class looks which ones it overrides, and only those are visited.
  virtual void OnCreated() {}
  virtual void OnEnabled() {}
  virtual void OnStarted() {}
  virtual void OnStep() {}       // each physics step
  virtual void OnFrame() {}      // each frame
  virtual void OnLateFrame() {}  // each frame, after all OnFrame
  virtual void OnDisabled() {}
  virtual void OnDestroyed() {}
  virtual void OnParentChanged() {}          // hung elsewhere, itself or something above it
  virtual void OnChildrenChanged() {}        // one came, went, was switched on or off, or took another place among them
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
  friend class CallList;
  friend class Object;
  friend class ObjectCopier;
  friend class World;
  void SetActive(bool on);
  void DestroyObject();
  void BeginRunning();
  void EndRunning();

  static Object* maker;  // whose component is being constructed
  const ComponentType* type = nullptr;
  RoutineRun* routines = nullptr;  // the first of those it runs
  int places[3] = {-1, -1, -1};    // in the world's lists of steps, frames and late frames
  bool enabled = true, created = false, started = false, running = false;
};

// Logs the exception being handled with the component's path; the frame goes on.
void LogException(const Component& component);

// Runs a callback. An exception ends only that.
template <class... Params, class... Args>
void Call(Component& component, void (Component::*callback)(Params...), Args&&... args) {
  try {
    (component.*callback)(std::forward<Args>(args)...);
  } catch (...) {
    LogException(component);
  }
}

// Which optional callbacks a class overrides.
struct Overrides {
  bool step, frame, lateFrame, enter, stay, exit, hit, taken, parentChanged, childrenChanged;
};

struct ComponentType {
  std::string_view name;  // without namespaces; templates call the class by it
  Component* (*make)();
  Overrides overrides;
};

namespace detail {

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
      ClassName<T>(),
      [] { return static_cast<Component*>(new T); },
      {detail::Overridden(&T::OnStep), detail::Overridden(&T::OnFrame), detail::Overridden(&T::OnLateFrame),
       detail::Overridden(&T::OnEnter), detail::Overridden(&T::OnStay), detail::Overridden(&T::OnExit),
       detail::Overridden(&T::OnHit), detail::Overridden(&T::OnTaken), detail::Overridden(&T::OnParentChanged),
       detail::Overridden(&T::OnChildrenChanged)}};
  return type;
}

// Makes a class known to templates by its name. One line in the class's own .cpp:
//   static const engine::Registered<WaveSpawner> registered;
void RegisterComponent(const ComponentType& type);
const ComponentType* FindComponent(std::string_view name);
std::vector<std::string_view> ComponentNames();

template <class T>
struct Registered {
  Registered() { RegisterComponent(TypeOf<T>()); }
};

}  // namespace engine
