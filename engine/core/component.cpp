/*
 * Switches components on and off, logs what their callbacks throw, and keeps the registry that
 * finds a class by its name. `enabled` is the wish, `running` whether the world has been told;
 * BeginRunning and EndRunning change the latter and do nothing when it already fits.
 */
#include "engine/core/component.h"

#include <map>

#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/core/world.h"

namespace engine {

namespace {

// Registered objects are constructed before main, in no fixed order between .cpp files, so the map
// is made at its first use.
std::map<std::string_view, const ComponentType*>& Types() {
  static std::map<std::string_view, const ComponentType*> types;
  return types;
}

}  // namespace

Object* Component::maker = nullptr;

// make() passes nothing along, so maker must point at the owner before the constructor runs.
Component::Component() : object(*maker), transform(maker->transform) {}

Component::~Component() = default;

void Component::ListAll(FieldList& f) {
  f("enabled", enabled)("SetEnabled", &Component::SetEnabled)("SetActive", &Component::SetActive);
  f("DestroyObject", &Component::DestroyObject);
  Fields(f);
}

Listed Component::All() const {
  return {const_cast<Component*>(this),
          [](void* component, FieldList& f) { static_cast<Component*>(component)->ListAll(f); }};
}

void Component::SetActive(bool on) { object.SetActive(on); }

void Component::DestroyObject() { object.Destroy(); }

bool Component::IsRunning() const { return enabled && object.IsActiveInScene(); }

void Component::SetEnabled(bool on) {
  if (enabled == on) return;
  enabled = on;
  // Before it is created, or under an inactive object, switching on changes the flag alone.
  if (on && created && object.IsActiveInScene())
    BeginRunning();
  else if (!on)
    EndRunning();
}

void Component::BeginRunning() {
  if (running) return;
  // Set before the callback, so that an OnEnabled that switches the component off again finds it
  // running and gets its OnDisabled.
  running = true;
  object.world.BeginRunning(*this);
  Call(*this, &Component::OnEnabled);
}

void Component::EndRunning() {
  if (!running) return;
  running = false;
  object.world.EndRunning(*this);
  Call(*this, &Component::OnDisabled);
}

void Component::Destroy() { object.Remove(*this); }

void LogException(const Component& component) {
  std::string where = component.object.Path() + ":" + std::string(component.Type().name);
  try {
    // Throws the current exception again to learn its type, which works only while one is being
    // handled.
    throw;
  } catch (const MissingError& missing) {
    // Adds the field whose reference was missing, as in "path:Class.field"; without a match the
    // class has to do.
    if (std::string_view field = NameOfField(component.All(), missing.reference); !field.empty())
      (where += '.') += field;
    LogException(where.c_str());
  } catch (...) {
    LogException(where.c_str());
  }
}

void RegisterComponent(const ComponentType& type) {
  // The same type may register twice, as TypeOf gives one address for each class. Of two classes
  // with one name, the first stays.
  if (!Types().emplace(type.name, &type).second && Types()[type.name] != &type)
    LogError("two component classes are called " + std::string(type.name));
}

const ComponentType* FindComponent(std::string_view name) {
  auto found = Types().find(name);
  return found == Types().end() ? nullptr : found->second;
}

std::vector<std::string_view> ComponentNames() {
  std::vector<std::string_view> names;
  for (const auto& [name, type] : Types()) names.push_back(name);
  return names;
}

namespace detail {

Data TemplatePath(const Object* object) {
  while (object && object->Parent()) object = object->Parent();
  // The topmost parent decides; an object outside a template, or none, gives empty Data.
  return object && object->IsTemplate() ? Data(object->world.PathOf(*object)) : Data();
}

const Object* ObjectOf(const Component* component) { return component ? &component->object : nullptr; }

Component* ComponentIf(Object& object, bool (*fits)(Component& component)) {
  for (const auto& component : object.Components())
    if (fits(*component)) return component.get();
  return nullptr;
}

}  // namespace detail

}  // namespace engine
