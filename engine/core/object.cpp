/*
 * Runs the lives of objects: switching, hanging on parents, adding and removing components,
 * destroying, lending to pools. Callbacks may do any of this again in the middle of it, so flags
 * change before the callbacks are told, switching starts its search anew after each one, and what
 * is removed or destroyed waits in the world's lists of the dead instead of being freed on the
 * spot. A component is created once, runs while it is enabled and its object is active in the
 * scene, and hears of its destruction only if it was created.
 */
#include "engine/core/object.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/layers.h"
#include "engine/core/log.h"
#include "engine/core/world.h"

namespace engine {

namespace {
int lastId = 0;
}

Object::Object(World& world, std::string_view name) : world(world), transform(*this), name(name), id(++lastId) {}

Object::~Object() {
  // An object owns its children. Destroy therefore hands only the topmost object to the world, and
  // what hangs below is freed here.
  for (Object* child : children) delete child;
}

std::string Object::Path() const { return parent ? parent->Path() + "/" + name : name; }

void Object::SetLayer(int number) {
  if (layer == number) return;
  layer = number;
  transform.Changed();  // for physics, which follows what changes
}

bool Object::HasTag(std::string_view text) const { return TagNumber(text) == tag; }

void Object::SetTag(std::string_view text) {
  int number = TagNumber(text);
  if (number < 0) return LogError(Path() + ": there is no tag '" + std::string(text) + "'");
  tag = number;
}

// --- Switches

void Object::SetActive(bool on) {
  if (active == on) return;
  active = on;
  UpdateActive();
  if (parent) parent->TellChildrenChanged();
}

void Object::UpdateActive() {
  // A child follows its parent's state in the scene, not the parent's own switch, so one switch
  // far above turns off the whole branch.
  bool now = active && !destroyed && !isTemplate && (!parent || parent->activeInScene);
  if (now == activeInScene) return;
  if (!now) return Deactivate();
  Object* const self = this;
  Activate({&self, 1});
}

// The objects being switched stand on one growing stack, because callbacks switch others. They also add and remove
// components, so the search for the next one begins anew after each.
void Object::CollectActive(bool on) {
  // The flags of the whole branch change before the first callback, which thus sees the final
  // state. Switching on skips children whose own switch is off; switching off takes those that
  // were on.
  activeInScene = on;
  if (on) transform.Jump();
  world.switching.push_back(this);
  for (Object* child : children)
    if (on ? child->active && !child->destroyed && !child->isTemplate : child->activeInScene) child->CollectActive(on);
}

void Object::Activate(std::span<Object* const> objects) {
  if (objects.empty()) return;
  // A reference to the vector and indices into it, since a nested switch may make it grow and
  // move. That one cuts it back to where it began, so the entries from first to end stay.
  auto& all = objects[0]->world.switching;
  size_t first = all.size();
  for (Object* object : objects)
    if (object->active) object->CollectActive(true);
  size_t end = all.size();
  // Two passes, so that OnEnabled can rely on the other objects having been created. An object
  // that a callback switches off in between is passed over by both.
  for (size_t i = first; i < end; ++i) all[i]->CreateComponents();
  for (size_t i = first; i < end; ++i) all[i]->EnableComponents();
  all.resize(first);
}

void Object::Deactivate() {
  auto& all = world.switching;
  size_t first = all.size();
  CollectActive(false);
  size_t end = all.size();
  // Routines end throughout the branch before the first OnDisabled runs.
  for (size_t i = first; i < end; ++i)
    for (const auto& component : all[i]->components)
      if (component->routines) component->StopRoutines();
  for (size_t i = first; i < end; ++i) {
    const Object& object = *all[i];
    // Stops when a callback switches the object on again.
    for (size_t c = 0; !object.activeInScene && c < object.components.size(); ++c) {
      if (!object.components[c]->running) continue;
      object.components[c]->EndRunning();
      // The greatest number, which the loop's increment wraps to 0: the search starts over, as the
      // callback may have shifted the components.
      c = static_cast<size_t>(-1);
    }
  }
  all.resize(first);
}

void Object::CreateComponents() {
  for (size_t i = 0; activeInScene && i < components.size(); ++i) {
    Component& component = *components[i];
    if (component.created) continue;
    // Set before the call, so neither the new search nor a nested activation creates it twice.
    component.created = true;
    Call(component, &Component::OnCreated);
    i = static_cast<size_t>(-1);
  }
}

void Object::EnableComponents() {
  for (size_t i = 0; activeInScene && i < components.size(); ++i) {
    Component& component = *components[i];
    // Disabled components are passed over here, though CreateComponents has created them all the
    // same.
    if (!component.enabled || component.running) continue;
    component.BeginRunning();
    i = static_cast<size_t>(-1);
  }
}

// --- Components

Component& Object::Attach(const ComponentType& type) {
  // The maker is set only while make runs, which takes no arguments. The former one comes back
  // even when make throws, so that making can nest.
  Object* before = std::exchange(Component::maker, this);
  std::unique_ptr<Component> made;
  try {
    made.reset(type.make());
  } catch (...) {
    Component::maker = before;
    throw;
  }
  Component::maker = before;
  made->type = &type;
  return *components.emplace_back(std::move(made));
}

Component& Object::Add(const ComponentType& type) {
  Component& component = Attach(type);
  // On an inactive object the component waits for CreateComponents at the next activation.
  if (!activeInScene) return component;
  component.created = true;
  Call(component, &Component::OnCreated);
  // OnCreated may have removed the component, disabled it or switched the object off. The
  // reference still holds then, because Remove keeps the memory with the world.
  if (component.created && component.enabled && activeInScene) component.BeginRunning();
  return component;
}

void Object::Remove(Component& component) {
  if (destroyed) return;  // all its components go with it
  auto found = std::find_if(components.begin(), components.end(), [&](const auto& c) { return c.get() == &component; });
  if (found == components.end()) return;  // destroyed already
  // The world owns it before the callbacks run, so a component may remove itself in one of its
  // own. A second Remove from there no longer finds it.
  world.deadComponents.push_back(std::move(*found));
  components.erase(found);
  const bool wasCreated = std::exchange(component.created, false);  // nobody can switch it on any more
  if (component.routines) component.StopRoutines();
  component.EndRunning();
  if (wasCreated) Call(component, &Component::OnDestroyed);
  component.EndReferences();
}

// --- Hierarchy

std::vector<Object*>& Object::Siblings() const { return parent ? parent->children : world.roots; }

// Goes on to the next child of the same name when the rest of the path fails: of two children Body
// where only the second has a Gun, "Body/Gun" finds that one.
Object* Object::Child(std::string_view path) const {
  size_t slash = path.find('/');
  std::string_view first = path.substr(0, slash);
  for (Object* child : children) {
    if (child->name != first) continue;
    if (slash == std::string_view::npos) return child;
    if (Object* found = child->Child(path.substr(slash + 1))) return found;
  }
  return nullptr;
}

bool Object::IsBelow(const Object& ancestor) const {
  for (const Object* above = parent; above; above = above->parent)
    if (above == &ancestor) return true;
  return false;
}

// Siblings that left shift the others to the front, so the search goes there first.
int Object::SiblingIndex() const {
  const auto& siblings = Siblings();
  int count = static_cast<int>(siblings.size());
  // With place 5 and two earlier siblings gone, it looks at 5, 4, 3 and finds it. In an empty list
  // start is -1, neither loop runs and the result is -1.
  int start = std::min(place, count - 1);
  for (int i = start; i >= 0; --i)
    if (siblings[i] == this) return place = i;
  for (int i = start + 1; i < count; ++i)
    if (siblings[i] == this) return place = i;
  return -1;
}

void Object::SetSiblingIndex(int index) {
  auto& siblings = Siblings();
  // An index out of range goes to the nearer end: among three siblings, 9 becomes 2.
  index = std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
  int now = SiblingIndex();
  auto begin = siblings.begin();
  // Only the stretch between both indices moves: in A B C D, taking B from 1 to 3 gives A C D B.
  if (now < index)
    std::rotate(begin + now, begin + now + 1, begin + index + 1);
  else
    std::rotate(begin + index, begin + now, begin + now + 1);
  place = index;
  if (parent && now != index) parent->TellChildrenChanged();
}

void Object::Link(Object* newParent) {
  parent = newParent;
  auto& siblings = Siblings();
  place = static_cast<int>(siblings.size());
  siblings.push_back(this);
  transform.Changed();  // also one without a place of its own lies where its parent does
}

void Object::Unlink() {
  int index = SiblingIndex();
  // Already in no list, as after Destroy.
  if (index < 0) return;
  auto& siblings = Siblings();
  siblings.erase(siblings.begin() + index);
}

void Object::SetParent(Object* newParent, bool keepPlace) {
  if (newParent == parent || destroyed) return;
  // A ring of parents would make Path and IsBelow go on without end.
  if (newParent && (newParent == this || newParent->IsBelow(*this) || newParent->destroyed))
    throw std::logic_error(Path() + " cannot hang on " + newParent->Path());
  // Read before the move, since the place in the world depends on the old parent.
  Vec3 position = transform.Position(), scale = transform.Scale();
  float angle = transform.Angle();
  Object* before = parent;
  Unlink();
  Link(newParent);
  const bool leavesPool = GetLife()->isFree && !home && !(newParent && newParent->GetLife()->isFree);
  if (leavesPool) BeginLife();  // a part that is taken off what was just given back
  if (keepPlace) {
    transform.SetPosition(position);
    transform.SetAngle(angle);
    const Vec3 above = newParent ? newParent->transform.Scale() : Vec3(1, 1, 1);
    // A size of 6 under a parent of 2 becomes 3 locally. Under a parent of size 0 nothing can
    // restore it, so the size is kept undivided.
    auto within = [](float size, float by) { return by == 0 ? size : size / by; };
    transform.SetLocalScale({within(scale.x, above.x), within(scale.y, above.y), within(scale.z, above.z)});
  }
  transform.Jump();
  // Activity follows the new parent before the change is told, so those callbacks meet the object
  // in its new state.
  UpdateActive();
  TellParentChanged();
  if (before) before->TellChildrenChanged();
  if (newParent) newParent->TellChildrenChanged();
}

void Object::TellParentChanged() {
  // The size is read anew in each turn, because a callback may add or remove components. The
  // overrides spare the call where a type does not handle it.
  for (size_t i = 0; i < components.size(); ++i)
    if (components[i]->created && components[i]->type->overrides.parentChanged)
      Call(*components[i], &Component::OnParentChanged);
  for (size_t i = 0; i < children.size(); ++i) children[i]->TellParentChanged();
}

void Object::TellChildrenChanged() {
  for (size_t i = 0; i < components.size(); ++i)
    if (components[i]->created && components[i]->type->overrides.childrenChanged)
      Call(*components[i], &Component::OnChildrenChanged);
}

// --- The end

void Object::Destroy() {
  if (destroyed) return;
  if (isTemplate) throw std::logic_error(Path() + " is a template: templates are not destroyed");
  // Otherwise pooled objects below would be destroyed along with this one. Their callbacks may
  // destroy it, hence the second check.
  SendGuestsHome();
  if (destroyed) return;  // by what they did
  // Set before Deactivate, so that a callback can neither switch the object on again nor move it.
  destroyed = true;
  if (activeInScene) Deactivate();
  MarkDestroyed();
  Unlink();
  if (parent && !parent->destroyed) parent->TellChildrenChanged();
  world.deadObjects.emplace_back(this);
}

void Object::MarkDestroyed() {
  destroyed = true;
  taken = false;
  for (size_t i = 0; i < components.size(); ++i) {
    components[i]->EndRunning();  // when it happens while the object is being switched off
    // The exchange makes sure that OnDestroyed comes once, however the calls nest.
    if (std::exchange(components[i]->created, false)) Call(*components[i], &Component::OnDestroyed);
  }
  for (size_t i = 0; i < children.size(); ++i) children[i]->MarkDestroyed();
  // References end after OnDestroyed has run here and below, so those callbacks can still follow
  // them to this object.
  for (const auto& component : components) component->EndReferences();
  EndReferences();
}

void Object::DestroyAfter(float seconds) { world.DestroyAfter(*this, seconds); }

// --- Pools

void Object::TakeFromPool(PoolHome& newHome, const Object& original, const Vec3& position, float angle,
                          Object* newParent) {
  home = newHome.anchor;
  taken = true;
  // The new life begins before the object is moved, and activation comes last, so OnEnabled finds
  // place and looks complete.
  BeginLife();
  SetParent(newParent, false);
  TakeLooks(original);
  transform.SetPosition(position);
  transform.SetAngle(angle);
  SetActive(true);
}

// Parts are matched by name: some may have been destroyed, and guests have come.
void Object::TakeLooks(const Object& original) {
  transform.TakeLocal(original.transform);
  // Compared index by index: where the types differ, because components came or went, that one is
  // left as it is.
  for (size_t i = 0; i < components.size() && i < original.components.size(); ++i)
    if (components[i]->type->overrides.taken && components[i]->type == original.components[i]->type)
      Call(*components[i], &Component::OnTaken, *original.components[i]);
  // Parts with the same name are used in turn. With originals A, B, A and two children A, the
  // first takes index 0, next becomes 1, and the second skips B and takes index 2.
  size_t next = 0;
  for (Object* child : children) {
    for (size_t tried = 0; tried < original.children.size(); ++tried) {
      const Object& part = *original.children[(next + tried) % original.children.size()];
      if (part.name != child->name) continue;
      child->TakeLooks(part);
      next += tried + 1;
      break;
    }
  }
}

void Object::GiveToPool() {
  if (!taken || destroyed) return;
  // Cleared first, so a callback that gives the object back again ends at the check above.
  taken = false;
  // Guests leave before EndLife goes through the branch, which would end their lives too.
  SendGuestsHome();
  SetActive(false);
  EndLife();
}

void Object::BeginLife() {
  BeginLifeReferences();
  for (const auto& component : components) component->BeginLifeReferences();
  for (Object* child : children) child->BeginLife();
}

void Object::EndLife() {
  EndLifeReferences();
  for (const auto& component : components) component->EndLifeReferences();
  for (Object* child : children) child->EndLife();
}

// Pooled objects below this one go back to their pools. That moves them away, so the search begins anew.
void Object::SendGuestsHome() {
  for (size_t i = 0; i < children.size(); ++i) {
    Object* child = children[i];
    // When the pool is gone, home reads as none, and the child is searched like an ordinary part.
    if (child->taken && child->home) {
      child->home->home.GiveBack(*child);
      // If another child has moved up to this index, it is looked at next; at 0 the index wraps
      // and comes back to 0. A child that stayed is not tried again, so the loop ends.
      if (i < children.size() && children[i] != child) --i;
    } else {
      child->SendGuestsHome();
    }
  }
}

}  // namespace engine
