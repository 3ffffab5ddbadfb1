// Copies an object with all below it, from a template or a living one. Components get the original's fields, and
// references into the original's own tree lead into the copy's.
#pragma once

#include <vector>

#include "engine/core/field_types.h"

namespace engine {

class ObjectCopier final : FieldCopier {
 public:
  ~ObjectCopier();
  // The copy hangs on the parent and has not been activated yet.
  Object& Copy(const Object& original, Object* parent);

 private:
  Object& Make(const Object& original, Object* parent);
  Object* Copied(Object* original) override;
  Component* Copied(Component* original) override;

  size_t first = originals.size();
  static std::vector<const Object*> originals;  // those being copied, with their copies as twins
};

}  // namespace engine
