// A patch of ground that hurts who stands on it, at even times, for a while. Whoever makes one may say how much.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/math.h"
#include "engine/physics/layers.h"
#include "engine/time/routine.h"

namespace ZD {

class GameUnit;

class HazardZone : public engine::Component {
 public:
  float Damage = 1, Radius = 1;
  float Time = 3, Interval = 1;
  engine::LayerMask DamageableLayers;
  std::vector<engine::Ref<engine::Object>> EffectPrefabs;  // what burns; each place takes one of them
  int MaxEffectsPerTime = 5;                               // in a frame
  float DespawnSpeed = 1;                                  // with which they shrink in the end, in sizes a second

  void SetDamage(float value) { Damage = value; }
  void Despawn();  // before its time

  void Fields(engine::FieldList& f) override;
  void OnEnabled() override;

 protected:
  virtual engine::Routine ShowEffect() = 0;
  virtual bool Reaches(engine::Vec2 /*place*/) const { return true; }
  virtual float DamageFor(const GameUnit& /*unit*/) const { return Damage; }
  engine::Object& PlaceEffect(engine::Vec2 place);
  std::vector<engine::LifeRef<engine::Object>> effects;

 private:
  engine::Routine Burn();
  engine::Routine End();
  void HurtAll();
  bool ending = false;
};

}  // namespace ZD
