// Objects of a scene: a name, a place, switches, children and components.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/transform.h"

namespace engine {

class Drawable;
class SortingGroup;
class World;

// A pool, to which objects go back when what they hang on is destroyed or given back itself.
class PoolHome {
 public:
  virtual void GiveBack(Object& object) = 0;

 protected:
  PoolHome() : anchor(*this) {}
  ~PoolHome() = default;

 private:
  friend class Object;
  struct Anchor : Referable {  // tells guests whether their pool still stands
    explicit Anchor(PoolHome& home) : home(home) {}
    PoolHome& home;
  };
  Anchor anchor;
};

class Object final : public Referable {
 public:
  Object(World& world, std::string_view name);
  ~Object();

  World& world;
  Transform transform;

  const std::string& Name() const { return name; }
  void SetName(std::string_view text) { name = text; }
  std::string Path() const;      // "Root/Body/Gun", for the log
  int Id() const { return id; }  // never used again in a run
  // Layers and tags by name stand in assets/layers.json.
  int Layer() const { return layer; }
  void SetLayer(int number);
  int Tag() const { return tag; }
  bool HasTag(std::string_view text) const;
  void SetTag(std::string_view text);

  // The own switch, and the own with all parents'. Activating runs created and enabled inside the call;
  // deactivating runs disabled and ends the routines of all components for good.
  bool IsActive() const { return active; }
  bool IsActiveInScene() const { return activeInScene; }
  void SetActive(bool on);

  Object* Parent() const { return parent; }
  std::span<Object* const> Children() const { return children; }
  Object* Child(std::string_view path) const;  // "Body/Gun"; none when there is none
  // Keeps the place in the world unless told otherwise.
  void SetParent(Object* newParent, bool keepPlace = true);
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  bool IsBelow(const Object& ancestor) const;

  // Adds a component to the living object: created and enabled have run when it returns.
  template <class T>
  T& Add() {
    return static_cast<T&>(Add(TypeOf<T>()));
  }
  Component& Add(const ComponentType& type);

  // The first component that is a T: its class, a base or an interface of it. None when there is none.
  template <class T>
  T* Get() const {
    for (const auto& component : components)
      if (T* found = As<T>(component.get())) return found;
    return nullptr;
  }
  template <class T>
  T& Need() const {
    T* found = Get<T>();
    if (!found) ThrowMissing(ClassName<T>());
    return *found;
  }
  template <class T>
  T& GetOrAdd() {
    T* found = Get<T>();
    return found ? *found : Add<T>();
  }
  template <class T>
  T* GetInParents() const {
    for (const Object* o = this; o; o = o->parent)
      if (T* found = o->Get<T>()) return found;
    return nullptr;
  }
  // On this object and all below, in the order of the hierarchy.
  template <class T>
  T* GetInChildren(bool inactiveToo = false) const {
    if (!activeInScene && !inactiveToo) return nullptr;
    if (T* found = Get<T>()) return found;
    for (const Object* child : children)
      if (T* found = child->GetInChildren<T>(inactiveToo)) return found;
    return nullptr;
  }
  template <class T>
  void Collect(std::vector<T*>& into, bool inactiveToo = false) const {
    if (!activeInScene && !inactiveToo) return;
    for (const auto& component : components)
      if (T* found = As<T>(component.get())) into.push_back(found);
    for (const Object* child : children) child->Collect(into, inactiveToo);
  }
  std::span<const std::unique_ptr<Component>> Components() const { return components; }
  // What draws it, and what sorts it and all below as one. These components enter themselves.
  Drawable* drawable = nullptr;
  SortingGroup* sortingGroup = nullptr;

  // Takes effect at once: disabled and destroyed have run, references read as none. The memory stays until
  // the end of the frame, so an object may destroy itself in any callback of its own.
  void Destroy();
  bool IsDestroyed() const { return destroyed; }
  // A template is an object that never lives: it is copied.
  bool IsTemplate() const { return isTemplate; }

  // After that time of game time, unless a pool has taken the object back by then.
  void DestroyAfter(float seconds);

  // For pools. Taken: the template's transform, colours and sorting come back, then the object is placed and
  // activated. Given back: pooled objects below it go to their homes first, then it is deactivated, its routines,
  // timers and tweens end without completing, and references to this life read as none.
  void TakeFromPool(PoolHome& home, const Object& original, const Vec3& position, float angle = 0,
                    Object* newParent = nullptr);
  void GiveToPool();  // again does no harm
  bool IsTaken() const { return taken; }

 private:
  friend class Component;
  friend class ObjectCopier;
  friend class Templates;
  friend class Transform;
  friend class World;

  template <class T>
  static T* As(Component* component) {
    if constexpr (std::is_same_v<T, Component>)
      return component;
    else
      return dynamic_cast<T*>(component);
  }
  Component& Attach(const ComponentType& type);
  void Remove(Component& component);
  void UpdateActive();
  void TellParentChanged();
  void TellChildrenChanged();
  static void Activate(std::span<Object* const> objects);  // all are created before any is enabled
  void Deactivate();
  void CollectActive(bool on);
  void CreateComponents();
  void EnableComponents();
  void Link(Object* newParent);
  void Unlink();
  std::vector<Object*>& Siblings() const;
  void TakeLooks(const Object& original);
  void SendGuestsHome();
  void MarkDestroyed();
  void BeginLife();
  void EndLife();

  std::string name;
  int id;
  int layer = 0, tag = 0;
  mutable int place = 0;  // near its index among its siblings
  bool active = true, activeInScene = false, destroyed = false, isTemplate = false;
  bool kept = false;   // over scene changes
  bool taken = false;  // from a pool
  Object* parent = nullptr;
  Ref<PoolHome::Anchor> home;
  mutable Object* twin = nullptr;  // its copy, while that is being made
  std::vector<Object*> children;
  std::vector<std::unique_ptr<Component>> components;
};

template <class T>
T* Component::Get() const {
  return object.Get<T>();
}

}  // namespace engine
