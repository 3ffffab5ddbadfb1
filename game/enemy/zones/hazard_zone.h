// A patch of ground that hurts who stands on it, at even times, for a while. It begins by itself; whoever makes one
// may say its numbers right after that.
#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/layers.h"
#include "engine/core/math.h"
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
  void OnTaken(const engine::Component& original) override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;

 protected:
  using Placed = std::vector<engine::LifeRef<engine::Object>>;

  virtual engine::Routine ShowEffect() = 0;
  virtual engine::Routine GoOut();
  virtual float Reach() const { return Radius; }
  virtual bool Reaches(engine::Vec2 /*place*/) const { return true; }
  virtual float DamageFor(const GameUnit& /*unit*/) const { return Damage; }
  virtual void PutOut(engine::Object& effect);  // it shrinks and goes
  engine::Object& PlaceEffect(engine::Vec2 place);
  bool FillsAFrame(int count) const { return MaxEffectsPerTime > 0 && count % MaxEffectsPerTime == 0; }

  struct Burning {
    Placed effects;
    float time = 0, totalTime = 0;  // since the last tick, and up to it
    bool hasTicked = false, isEnding = false, endTakeDame = false;
  };
  Burning burning;

 private:
  void HurtAll();
  engine::Routine End();
};

}  // namespace ZD
