/*
 * Passes calls on to the scene's current pool. Giving back tolerates a pool that has already
 * ended, as happens while a scene closes; spawning needs one.
 */
#include "game/core/pool/spawn.h"

#include "game/core/pool/object_pooler.h"

namespace ZD::Utils {

engine::Object& Spawn(const engine::Object& original, const engine::Vec3& position, float angle,
                      engine::Object* parent) {
  return ObjectPooler::Instance->Spawn(original, position, angle, parent);
}

void Despawn(engine::Object* instance) {
  if (instance && ObjectPooler::Instance) ObjectPooler::Instance->Despawn(*instance);
}

void DespawnAll() {
  if (ObjectPooler::Instance) ObjectPooler::Instance->DespawnAll();
}

}  // namespace ZD::Utils
