// Ground that hurts. Weapons drop it from the pool and say how much.
#pragma once

#include <vector>

#include "engine/time/routine.h"
#include "game/units/set_pieces/obstacle.h"

namespace ZD {

class DamageZone : public Obstacle {
 public:
  float damage = 0;  // the table's unless the template says it

  void Init() override;
  virtual void SetDame(float value) { damage = value; }
  void Fields(engine::FieldList& f) override;
};

// Burns for a while, with flames scattered over it, and hurts the vehicle again and again.
class FlameZone : public DamageZone {
 public:
  float damgeRate = 0;  // seconds between two hits
  float aliveTime = 0;
  std::vector<engine::Ref<engine::Object>> FxTemplates;  // of the flames
  engine::Ref<engine::Object> Parent;
  bool CanBeDestroy = true;  // the flames end with it
  engine::Vec2 Offset;
  engine::Vec3 Scale{1, 1, 1};
  float radius = 1;
  int Min = 1, Max = 2;  // how many flames

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;
  void OnEnter(engine::Collider& other) override;

 private:
  void Scatter();
  engine::Routine Burn();
  std::vector<engine::LifeRef<engine::Object>> fxs;
};

}  // namespace ZD
