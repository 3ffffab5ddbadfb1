// Taking objects from the scene's pool and giving them back.
#pragma once

#include "engine/core/object.h"

namespace ZD::Utils {

// An active copy of the template at that place. Throws when the scene has no pool: every scene that spawns has one.
engine::Object& Spawn(const engine::Object& original, const engine::Vec3& position, float angle = 0,
                      engine::Object* parent = nullptr);

// The same for a template known by one of its components: Spawn(*bulletTemplate, muzzle, angle).
template <class T>
T& Spawn(const T& original, const engine::Vec3& position, float angle = 0, engine::Object* parent = nullptr) {
  return Spawn(original.object, position, angle, parent).template Need<T>();
}

// Gives it back; does nothing without an object or a pool.
void Despawn(engine::Object* instance);
inline void Despawn(engine::Object& instance) { Despawn(&instance); }
void DespawnAll();

}  // namespace ZD::Utils
