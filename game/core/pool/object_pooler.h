// Keeps used objects for whoever needs one like them: bullets, effects, enemies, list cells. One stands in every
// scene that spawns; its objects last as long as it does.
#pragma once

#include <deque>
#include <unordered_map>

#include "engine/core/object.h"
#include "game/core/sole.h"

namespace ZD {

class ObjectPooler : public engine::Component, public engine::PoolHome {
 public:
  static inline Sole<ObjectPooler> Instance;

  // An active object like the template, placed, and below the parent when there is one. Pools grow without limit.
  engine::Object& Spawn(const engine::Object& original, const engine::Vec3& position, float angle = 0,
                        engine::Object* parent = nullptr);
  // Gives one back. What no pool has made is destroyed; one that is free already stays so.
  void Despawn(engine::Object& instance);
  void DespawnAll();  // destroys all, free ones too

  void OnCreated() override { Instance = this; }
  void OnDisabled() override;

 private:
  struct Pool {
    std::deque<engine::Ref<engine::Object>> free;  // the one given back longest ago comes first
  };

  // A pool that has ended takes nothing back: what it made ends with what it hangs on.
  void GiveBack(engine::Object& instance) override {
    if (!object.IsDestroyed()) Despawn(instance);
  }

  std::unordered_map<int, Pool> pools;                                           // by the template's id
  std::unordered_map<int, std::pair<Pool*, engine::Ref<engine::Object>>> owned;  // by the instance's id
};

}  // namespace ZD
