/*
 * Copies a tree of objects in two passes: Make builds the objects with bare components and notes
 * each copy as its original's twin, then Copy fills in the fields. While CopyFields runs, the
 * Copied overrides use the twins to redirect references. All copiers share one list of originals,
 * and each owns the part from `first` on, so a copier made while another lives has to be destroyed
 * before it.
 */
#include "engine/core/object_copier.h"

#include <stdexcept>

#include "engine/core/object.h"
#include "engine/core/world.h"

namespace engine {

std::vector<const Object*> ObjectCopier::originals;

ObjectCopier::~ObjectCopier() {
  for (size_t i = first; i < originals.size(); ++i) originals[i]->twin = nullptr;
  originals.resize(first);
}

Object& ObjectCopier::Copy(const Object& original, Object* parent) {
  for (const Object* above = parent; above; above = above->Parent())
    if (above == &original) throw std::invalid_argument(original.Path() + " can't be copied into itself");
  Object& copy = Make(original, parent);
  // Fields wait until the whole tree stands, since a reference may lead to an object or component
  // that comes later in it.
  for (size_t i = first; i < originals.size(); ++i) {
    const auto& from = originals[i]->components;
    const auto& to = originals[i]->twin->components;
    for (size_t c = 0; c < from.size(); ++c) CopyFields(to[c]->All(), from[c]->All(), *this);
  }
  return copy;
}

Object& ObjectCopier::Make(const Object& original, Object* parent) {
  auto* copy = new Object(original.world, original.name);
  copy->Link(parent);
  copy->layer = original.layer;
  copy->tag = original.tag;
  copy->active = original.active;
  copy->isTemplate = parent && parent->isTemplate;
  copy->transform.TakeLocal(original.transform);
  copy->components.reserve(original.components.size());
  copy->children.reserve(original.children.size());
  originals.push_back(&original);
  original.twin = copy;
  // The order has to match the original's, for Copy and Copied pair components by index.
  for (const auto& component : original.components) copy->Attach(*component->type);
  for (const Object* child : original.children) Make(*child, copy);
  return *copy;
}

Object* ObjectCopier::Copied(Object* original) { return original->twin ? original->twin : original; }

Component* ObjectCopier::Copied(Component* original) {
  const Object& object = original->object;
  if (!object.twin) return original;
  for (size_t i = 0; i < object.components.size(); ++i)
    if (object.components[i].get() == original) return object.twin->components[i].get();
  return original;
}

}  // namespace engine
