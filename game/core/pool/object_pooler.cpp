/*
 * Lends out copies of templates and takes them back for reuse, with one queue of free objects for
 * each template.
 */
#include "game/core/pool/object_pooler.h"

#include "engine/core/world.h"

namespace ZD {

using engine::Object;

static const engine::Registered<ObjectPooler> registered;

Object& ObjectPooler::Spawn(const Object& original, const engine::Vec3& position, float angle, Object* parent) {
  Pool& pool = pools[original.Id()];
  Object* instance = nullptr;
  while (!instance && !pool.free.empty()) {
    instance = pool.free.front().Get();  // none when somebody destroyed it
    pool.free.pop_front();
  }
  if (!instance) {
    instance = &object.world.CopyAsleep(original);
    // The plain pointer to the pool stays good while other pools are added, as an unordered_map
    // never moves its elements.
    owned.insert_or_assign(instance->Id(), std::pair(&pool, engine::Ref(instance)));
  }
  instance->TakeFromPool(*this, original, position, angle, parent);
  return *instance;
}

void ObjectPooler::Despawn(Object& instance) {
  auto found = owned.find(instance.Id());
  if (found == owned.end()) {
    instance.Destroy();
    return;
  }
  // Without this an object given back twice would stand in the queue twice, and go to two users at
  // once.
  if (!instance.IsTaken()) return;
  // Fetched before GiveToPool, because a spawn in there may add to the owned objects and make the
  // iterator invalid.
  Pool& pool = *found->second.first;
  instance.GiveToPool();  // which may take others
  instance.SetParent(&object);
  pool.free.emplace_back(instance);
}

void ObjectPooler::DespawnAll() {
  auto all = std::move(owned);
  owned.clear();
  pools.clear();
  for (auto& [id, entry] : all)
    if (Object* instance = entry.second.Get()) instance->Destroy();
}

void ObjectPooler::OnDisabled() {
  // Another pool may have taken the place already, and must keep it.
  if (Instance == this) Instance = nullptr;
}

}  // namespace ZD
